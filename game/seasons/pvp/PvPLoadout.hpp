#pragma once

#include "game/missions/EquipSlots.hpp"
#include "game/player/NewGunType.hpp"

// The two guns that the player takes into PvP: a shotgun and a rifle, each in a slot of its own.

namespace game {

constexpr int ShotgunSlot = FirstSlot;
constexpr int RifleSlot = SecondSlot;

constexpr int SlotFor(NewGunType type) { return type == NewGunType::ShotGun ? ShotgunSlot : RifleSlot; }

/// The id of the gun there, or `EmptySlot`.
inline int GunInPvPSlot(int slot) {
    const int* gunId = ZSystem::instance()->userData->equipedPVPItems.Find(slot);
    return gunId && *gunId >= 0 ? *gunId : EmptySlot;
}

}  // namespace game
