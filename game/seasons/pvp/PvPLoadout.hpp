#pragma once

#include "game/battle/player/NewGunType.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/profile/UserData.hpp"

// The two guns that the player takes into PvP: a shotgun and a rifle, each in a slot of its own.

namespace game {

constexpr int ShotgunSlot = FirstSlot;
constexpr int RifleSlot = SecondSlot;

constexpr int SlotFor(NewGunType type) { return type == NewGunType::ShotGun ? ShotgunSlot : RifleSlot; }

/// The id of the gun there, or `EmptySlot`.
inline int GunInPvPSlot(int slot) {
    const int* gunId = Profile().equipedPVPItems.Find(slot);
    return gunId && *gunId >= 0 ? *gunId : EmptySlot;
}

/// None for an empty slot, and for a gun that the table does not have.
inline Row<ItemConfig> PvPGunRow(int slot) {
    return ConfigManager::instance()->configItem()->GetConfigByID(GunInPvPSlot(slot));
}

}  // namespace game
