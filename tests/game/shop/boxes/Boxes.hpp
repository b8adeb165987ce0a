/*
 * Names the shipped boxes, mods and guns that the tests of loot boxes refer to, and finds a box's
 * row in the configured table by its id.
 */
#pragma once

#include "game/config/ConfigManager.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "tests/support/Testing.hpp"

/// The shipped rows that the tests of loot boxes use.
namespace game::Shipped {

constexpr int TinBox = 1, FieldBox = 2, SilverBox = 3, GoldBox = 4, DiamondBox = 6;
// Mods and guns are numbered apart: 11 is Wasp here and Stormcaller below.
constexpr int DeepMagazine = 1, Wasp = 11, Kestrel = 12, DrumFeed = 21;
constexpr int Warden = 2, Dragon = 5, Stormcaller = 11;

inline Row<KLootBox> Box(int id) { return ConfigManager::instance()->configKLootBox()->GetLootBox(id); }

}  // namespace game::Shipped
