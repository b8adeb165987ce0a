// What the registry works out from the rows of its own tables.

#include "game/config/ConfigManager.hpp"
#include "game/config/TableSource.hpp"

namespace game {

std::string WorldOpsTierFile() {
    PENDING("names the file by the season's row");
    return {};
}

std::string PvPTierFile() {
    PENDING("names the file by the season's row");
    return {};
}

void ConfigManager::LoadConstSpecialCashPack() { PENDING("reads the special cash pack's life time"); }

void ConfigManager::ResetRankingSystemConst() { PENDING("copies the rank system's constants"); }

void ConfigManager::ResetStarterPackConst() { PENDING("chooses the starter promotion's scheme"); }

}  // namespace game
