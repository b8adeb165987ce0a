#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/shop/guns/GunPicture.hpp"

namespace game {

/// A gun with its name and the stars of its level.
class ControlWeaponStarLevel : public Component {
public:
    void SetWeapon(int gunId, int /*level*/, int skinIndex) {
        Object().Below<GunPicture>(Which::Any)->Show(gunId, skinIndex);
        PENDING("shows the gun's name and stars");
    }

    static void Describe(ClassList<ControlWeaponStarLevel>&) {}
};

}  // namespace game
