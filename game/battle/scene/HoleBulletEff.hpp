#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A bullet hole that is shot into a screen.
class HoleBulletEff : public Component {
public:
    /// Shows it somewhere at the distance `r` from `pos`, for `destroyTime` seconds.
    void ShowMe(const Vec3& /*pos*/, float /*r*/, float /*destroyTime*/) { PENDING("shows the bullet hole"); }

    static void Describe(ClassList<HoleBulletEff>&) {}
};

}  // namespace game
