#pragma once

#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

constexpr int FirstSlot = DataPlayerDefault::Default_SlotEqui1;   ///< its gun fights
constexpr int SecondSlot = DataPlayerDefault::Default_SlotEqui2;  ///< its gun can be swapped in before a battle
constexpr int EmptySlot = -1;

/// The id of the gun that the player has equipped there, or `EmptySlot`.
inline int GunInSlot(int slot) {
    const int* gunId = Profile().equipedItems.Find(slot);
    return gunId && *gunId >= 0 ? *gunId : EmptySlot;
}

/// Whoever has a gun goes into no battle with empty hands.
inline void EquipFirstGun() {
    const OrderedMap<int, int>& owned = Profile().inventory;
    if (GunInSlot(FirstSlot) <= 0 && !owned.IsEmpty())
        ZSystem::instance()->EquipedItems(FirstSlot, owned.Keys().front());
}

inline bool IsGunEquipped(int gunId) { return gunId == GunInSlot(FirstSlot); }

}  // namespace game
