#include "game/seasons/PvPManager.hpp"

#include "game/seasons/tiers/TierLadder.hpp"

namespace game {

void PvPManager::Init() {
    if (season().isActive()) TierLadder(RegionMissionType::PvP).Build();
}

void PvPManager::InitBots() { PENDING("reads the rules of the opponents"); }

bool PvPManager::GenerateBots4Battle() {
    PENDING("draws the opponents");
    return false;
}

PvPBot PvPManager::GetBot(int index) const {
    if (index >= 0 && index < GetBotSize()) return (*listBots)[static_cast<std::size_t>(index)];
    return {.aliasName = listBots ? "OutOfBot" : "NullBot", .country = "US"};
}

std::vector<int> PvPManager::GetBotGunIDList() const {
    PENDING("lists the opponents' guns");
    return {};
}

void PvPManager::StartPvPMission() {
    ++missionCounter;
    PENDING("shows the matching");
}

}  // namespace game
