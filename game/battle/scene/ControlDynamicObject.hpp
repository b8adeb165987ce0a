#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/player/GunType.hpp"

namespace game {

/// An object of the scene that bursts after some hits.
class ControlDynamicObject : public Component {
public:
    int currentHeath = 0;  ///< hits left

    void BeHit(const Vec3& /*pointHit*/, GunType /*typeGun*/) { PENDING("shows and counts the hit"); }
    bool Destroyed() const { return currentHeath < 1; }

    static void Describe(ClassList<ControlDynamicObject>&) {}
};

}  // namespace game
