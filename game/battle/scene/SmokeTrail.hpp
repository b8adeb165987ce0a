#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class GunController;

/// The smoke behind a shotgun's pellet.
class SmokeTrail : public Component {
public:
    void Init(Ref<GunController> /*gun*/, const Vec3& /*des*/) { PENDING("flies the smoke trail"); }
};

}  // namespace game
