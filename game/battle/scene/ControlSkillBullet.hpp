#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class PlayerController;
class SpAb;

/// The fire ability's bullet, on an object of its own.
class ControlSkillBullet : public Component {
public:
    void FireSpAb(Ref<SpAb> /*spAb*/, Ref<PlayerController> /*player*/) { PENDING("flies the fire bullet"); }
};

}  // namespace game
