#pragma once

namespace game {

/// Makes the table classes known by name, which is how `ConfigManager` makes them.
void ListConfigClasses();

// One for each folder.
void ListGunTables();
void ListGearTables();
void ListBattleTables();
void ListValueTables();
void ListMapTables();
void ListProgressTables();
void ListOfferTables();
void ListEventTables();
void ListSeasonTables();
void ListTextTables();

}  // namespace game
