/*
 * Copies state that lives outside the profile's fields into a plain snapshot, and hands the mod
 * texts back to the one ModManager.
 */
#include "game/profile/ProfileRow.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {

// Needs `hub.userData` set; the mods come from the singleton, not from `hub`.
BesideProfile BesideProfile::Gather(const ZSystem& hub) {
    return {.lastPlayingTime = hub.lastplayinglocaltime,
            .curPromo = hub.userData->curPromo(),
            .abTests = hub.userData->abTestingManager.GetContentData(),
            .modSlots = ModManager::Instance().SlotToString(),
            .modInventory = ModManager::Instance().ModInventoryToString()};
}

// Parses both texts and drops the results, so only a throw tells.
void BesideProfile::CheckMods() const {
    ModManager::SlotFromString(modSlots);
    ModManager::InventoryFromString(modInventory);
}

void BesideProfile::ApplyMods() const {
    ModManager::Instance().InitSlot(modSlots);
    ModManager::Instance().ModInventoryFromString(modInventory);
}

}  // namespace game
