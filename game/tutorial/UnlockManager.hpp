#pragma once

#include <string_view>

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

/// Bits of the profile's mask of unlocked controls.
enum class UNLOCKINDEX { RG_MAIN_MISSION = 0x40, RG_SPEC_OPS = 0x80, RG_FARM_MISSION = 0x100 };

/// Keeps controls hidden until the tutorial has come to them.
class UnlockManager {
public:
    /// Ties an object to a bit, and answers whether that is still locked.
    static bool CreateUnlockObjComponent(Ref<SceneObject> /*object*/, std::string_view /*unlockId*/,
                                         UNLOCKINDEX /*bit*/) {
        PENDING("ties the object to its bit of the unlock mask");
        return false;
    }
};

}  // namespace game
