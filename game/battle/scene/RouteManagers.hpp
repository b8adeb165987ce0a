#pragma once

#include "game/battle/scene/ZRoute.hpp"
#include "game/framework/SingletonMono.hpp"

namespace game {

/// Holds the routes at and below its object, for one kind of zombie.
template <class T>
class RouteManager : public SingletonMono<T> {
public:
    /// Gathers and samples the routes.
    void Init() { PENDING("gathers the scene's routes"); }

    /// Route 0 for an index that has none; none in a scene without routes.
    Ref<ZRoute> GetRoute(int /*index*/) const {
        PENDING("hands out a route");
        return nullptr;
    }
};

class FlyRouteManager : public RouteManager<FlyRouteManager> {};
class CrawlRouteManager : public RouteManager<CrawlRouteManager> {};
class TrollRouteManager : public RouteManager<TrollRouteManager> {};

}  // namespace game
