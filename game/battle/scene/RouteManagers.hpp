#pragma once

#include <vector>

#include "engine/core/At.hpp"
#include "game/battle/scene/ZRoute.hpp"
#include "game/framework/SingletonMono.hpp"

namespace game {

/// Holds the routes at and below its object, for one kind of zombie.
template <class T>
class RouteManager : public SingletonMono<T> {
public:
    /// Gathers the routes, in the order of the tree, and samples them.
    void Init() {
        routes = this->Object().template AllBelow<ZRoute>(Which::Active);
        CalculateSegments();
    }

    void CalculateSegments() const {
        for (const Ref<ZRoute> route : routes) route->CalculateSegments();
    }

    const std::vector<Ref<ZRoute>>& GetRoutes() const { return routes; }

    /// Route 0 for an index that has none; none in a scene without routes.
    Ref<ZRoute> GetRoute(int index) const {
        if (routes.empty()) return nullptr;
        return index >= 0 && index < std::ssize(routes) ? At(routes, index) : routes.front();
    }

private:
    std::vector<Ref<ZRoute>> routes;
};

class FlyRouteManager : public RouteManager<FlyRouteManager> {
public:
    static void Describe(ClassList<FlyRouteManager>&) {}
};

class CrawlRouteManager : public RouteManager<CrawlRouteManager> {
public:
    static void Describe(ClassList<CrawlRouteManager>&) {}
};

class TrollRouteManager : public RouteManager<TrollRouteManager> {
public:
    static void Describe(ClassList<TrollRouteManager>&) {}
};

}  // namespace game
