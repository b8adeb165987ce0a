#include "game/config/Classes.hpp"

namespace game {

void ListConfigClasses() {
    ListGunTables();
    ListGearTables();
    ListBattleTables();
    ListValueTables();
    ListMapTables();
    ListProgressTables();
    ListOfferTables();
    ListEventTables();
    ListSeasonTables();
    ListTextTables();
}

}  // namespace game
