#include "game/seasons/Season.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/seasons/ConfigPvP.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/SeasonServerController.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/tiers/TierLadder.hpp"

namespace game {
namespace {

Static<Season> worldOps{[] { return Season{.type = RegionMissionType::WorldOps}; }};
Static<Season> pvp{[] { return Season{.type = RegionMissionType::PvP}; }};

std::string& SettledCodeOf(RegionMissionType type) {
    UserData& player = Profile();
    return type == RegionMissionType::PvP ? player.pvpEventCode : player.worldOpsEventCode;
}

}  // namespace

Season& Season::Of(RegionMissionType type) { return type == RegionMissionType::PvP ? *pvp : *worldOps; }

std::int64_t Season::RemainingTimeInSeconds() const {
    return lRemainingTime - static_cast<std::int64_t>(Clock::RealTime() - timeGetInfoFromServer);
}

std::optional<int> Season::IdIn(std::string_view eventCode) {
    return ParseWhole<int>(eventCode.substr(eventCode.rfind('_') + 1));
}

void Season::GetInfoFromServer(std::string_view eventCode, std::int64_t remainingMs) {
    const std::optional<int> named = IdIn(eventCode);
    curEventCode = named ? eventCode : NoSeason;
    isValidFromServer = named && remainingMs > 0;
    lRemainingTime = remainingMs / 1000;
    timeGetInfoFromServer = Clock::RealTime();
    if (named) id = *named;

    status = named && IsPlayable() ? SeasonStatus::Active : SeasonStatus::Comingsoon;
    if (status == SeasonStatus::Active) BuildManager();

    if (IsOtherThanSettled(curEventCode)) return LeaveLastSeason();
    // A season that has just run out keeps its code: without it, nobody would ask for the player's reward.
    if (isActive() || SettledCode() != curEventCode) Settle();
    SaveOnDevice(*ZSystem::instance());
}

void Season::UpdateTime(std::int64_t remainingMs, std::string_view eventCode) {
    lRemainingTime = remainingMs / 1000;
    timeGetInfoFromServer = Clock::RealTime();
    // The settled code may still be an older one, while the reward of that season waits for its player.
    const std::string& known = curEventCode.empty() ? SettledCode() : curEventCode;
    if (IdIn(eventCode) && !known.empty() && known != eventCode) lRemainingTime = 0;
}

const std::string& Season::SettledCode() const { return SettledCodeOf(type); }

bool Season::IsToBeAskedFor() const {
    return status == SeasonStatus::Offline || status == SeasonStatus::CheckingStatus ||
           (lastEventRank < 1 && !IsSettled());
}

void Season::Settle() { SettledCodeOf(type) = isActive() ? curEventCode : ""; }

void Season::ResetAllStaticMembers() { *this = {.type = type, .status = status}; }

bool Season::IsOtherThanSettled(std::string_view eventCode) const {
    return !SettledCode().empty() && SettledCode() != NoSeason && SettledCode() != eventCode;
}

bool Season::IsPlayable() const {
    if (type == RegionMissionType::WorldOps) return !WorldOpsManager::DifficultiesOf(id).empty();
    return static_cast<bool>(ConfigManager::instance()->configPvP()->GetConfigById(id));
}

void Season::BuildManager() const {
    ZSystem& hub = *ZSystem::instance();
    if (type == RegionMissionType::PvP) return hub.pvpManager().Init();
    hub.worldOpsManager().Init();
}

void Season::LeaveLastSeason() {
    const Ref<ZSystem> hub = ZSystem::instance();
    TierLadder(type).Restart();
    if (type == RegionMissionType::WorldOps) hub->userData->curWorldOpsDiff = hub->worldOpsManager().curDiffIndex = 0;
    SeasonServerController::Of(type).GetCustomEventRank(SettledCode());

    const Ref<RegionMap> regionMap = RegionMap::instance();
    if (!regionMap || hub->subMapState() != SubMapState::MAP_STATE_REGION) return;
    if (type == RegionMissionType::PvP) return regionMap->CheckPvPRewards();
    regionMap->CheckWorldOpsRewards();
}

}  // namespace game
