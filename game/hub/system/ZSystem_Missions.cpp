#include <algorithm>

#include "engine/core/Text.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/map/ConfigIconOnMapUI.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/dev/FastPlay.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr int FirstBattle = 1;  // also the ground of the endless and augmented-reality modes
constexpr int FirstStand = 1;
constexpr int MostCachedBattles = 10;
constexpr std::uint8_t StartedIcon = 255;
constexpr std::array BattlesThatAskForRating{7, 12, 18};
constexpr std::array BattlesThatProposeSync{4, 30, 60};

constexpr int PositionsPerArea = 10;
/// The battles never run out, so a map without a free area would be tried for ever.
constexpr std::size_t MostWaitingBattles = 20;

/// Whether this kind keeps its own choice of battle, instead of playing a point of the world map.
bool HasOwnChoice(MissionType kind) {
    using enum MissionType;
    return kind != None && kind != Normal && kind != Endless && kind != AR;
}

Row<BattleConfig> ChosenChallengeBattle(const ZSystem& hub) {
    const Row<ConfigChallengeModeRecord> challenge = hub.GetCurChallenge();
    if (!challenge) return nullptr;
    return ConfigManager::instance()->configBattleChallengeMode()->GetConfigByID(challenge->battleid);
}

Row<BattleConfig> ChosenRegionBattle(ZSystem& hub) {
    const RegionMissionType kind = hub.GetCurRegionMissionType();
    return ConfigManager::instance()->configBattleRegion(kind)->GetConfigByID(hub.curRegionBattleId);
}

Row<BattleConfig> ChosenBossChallengeBattle(const ZSystem& hub) {
    const Row<ConfigBattle> battles = hub.lazyEventController->configBattleFrankenstein();
    return battles ? battles->GetConfigByID(hub.userData->frankensteinBattelId) : nullptr;
}

std::optional<int> AreaOf(int idPosition) {
    const Row<PositionConfig> position = ConfigManager::instance()->configPosition()->GetConfigByID(idPosition);
    return position ? std::optional(position->Pos / PositionsPerArea) : std::nullopt;
}

bool IsAreaFree(int idPosition, const ZSystem& hub) {
    const std::optional<int> area = AreaOf(idPosition);
    return area && std::ranges::none_of(hub.userData->dicMission,
                                        [area](const auto& entry) { return AreaOf(entry.value.idPosition) == area; });
}

/// Answers whether the battle is on the map now: its area has to be free.
bool PlaceBattle(int battleId, ZSystem& hub) {
    const Row<BattleConfig> battle = ZSystem::GetMainMissionBattleConfigById(battleId);
    if (!battle || (hub.isEasyPriority && battle->difficultInfo != BattleConfig::Easy)) return false;
    const int icon = ConfigManager::instance()->configIconOnMapUI()->IconOfDifficulty(battle->difficultInfo);
    if (icon == 0 || !IsAreaFree(battle->idPosition, hub)) return false;
    hub.AddMissionToData(battleId, icon, battle->idPosition);
    return true;
}

bool PlaceWaitingBattle(ZSystem& hub) {
    std::vector<int>& waiting = hub.userData->listBattleWaitInit;
    const auto placed = std::ranges::find_if(waiting, [&hub](int battle) { return PlaceBattle(battle, hub); });
    if (placed == waiting.end()) return false;
    waiting.erase(placed);
    return true;
}

bool PlaceNextBattle(ZSystem& hub) {
    UserData& profile = *hub.userData;
    for (;;) {
        const int next = Add(profile.curIndexMission, 1);
        if (!ZSystem::GetMainMissionBattleConfigById(next)) return false;
        const bool isPlaced = PlaceBattle(next, hub);
        if (!isPlaced && profile.listBattleWaitInit.size() >= MostWaitingBattles) return false;
        profile.curIndexMission = next;
        if (isPlaced) return true;
        profile.listBattleWaitInit.push_back(next);
    }
}

/// A field that is missing or no such number leaves `value` as it is.
template <class Stored, class Field>
void ReadField(const std::vector<std::string>& fields, std::size_t index, Field& value) {
    if (index >= fields.size()) return;
    if (const std::optional<Stored> number = ParseWhole<Stored>(fields[index])) value = *number;
}

}  // namespace

MisssionInfo ZSystem::GetCurMissionSelect() {
    if (HasOwnChoice(missiontype)) {
        if (const Row<BattleConfig> battle = GetConfigByID(0)) return MisssionInfo(battle->battleInfoID);
        Log::Once("The chosen {} battle has no record", NameOf(missiontype));
        return {};
    }
    const Ref<FastPlay> cheats = Scenes::Existing<FastPlay>();
    if (const int typed = cheats ? cheats->missionID() : 0; typed != 0 && GetConfigByID(typed))
        return MisssionInfo(typed);
    const MisssionInfo* point = userData->dicMission.Find(curMissionSelect);
    return point ? *point : MisssionInfo(FirstBattle);
}

int ZSystem::GetPlayerPosIndex() {
    if (missiontype == MissionType::Endless || missiontype == MissionType::AR) return FirstStand;
    const Row<BattleConfig> battle = GetConfigByID(GetCurMissionSelect().battleInfoID);
    return battle ? battle->PlayerPos : FirstStand;
}

RegionMissionType ZSystem::GetCurRegionMissionType() {
    const Region* region = regionManager().curRegion.get();
    return region ? region->curMissionType : RegionMissionType::None;
}

Row<BattleConfig> ZSystem::GetConfigByID(int battleId, MissionType kind) {
    using enum MissionType;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    if (kind == None) kind = missiontype;
    if (kind == Challenge) return ChosenChallengeBattle(*this);
    if (kind == Endless) return GetMainMissionBattleConfigById(FirstBattle);
    if (kind == Trial) return tables->configGunTrainBattle()->GetConfigByID(userData->MissionTrialId);

    // Only those three can be asked for from outside their mode.
    switch (missiontype) {
    case Sniper: return tables->configBattleSniper()->GetConfigByID(userData->CurMissionSniper);
    case AR: return GetMainMissionBattleConfigById(FirstBattle);
    case Frankenstein: return ChosenBossChallengeBattle(*this);
    case CrossbowEventTrialTarget:
        return tables->configBattleCrossbowTrialTarget()->GetConfigByID(curBattleCrossbowTrial1);
    case CrossbowEventTrialZombie:
        return tables->configBattleCrossbowTrialZombie()->GetConfigByID(curBattleCrossbowTrial2);
    case CrossbowEventTrialBullseye:
        return tables->configBattleCrossbowTrialBullseye()->GetConfigByID(curBattleCrossbowTrial4);
    case RegionMission: return ChosenRegionBattle(*this);
    default: return CachedMainBattle(battleId);
    }
}

Row<BattleConfig> ZSystem::CachedMainBattle(int battleId) {
    if (dicBattleConfig.Count() > MostCachedBattles) dicBattleConfig.Clear();
    if (const Row<BattleConfig>* known = dicBattleConfig.Find(battleId)) return *known;
    return dicBattleConfig.Set(battleId, GetMainMissionBattleConfigById(battleId));
}

Row<BattleConfig> ZSystem::GetMainMissionBattleConfigById(int battleid) {
    return ConfigManager::instance()->configBattle()->GetConfigByID(battleid);
}

Row<ConfigZombie> ZSystem::GetConfigZombie() const {
    if (missiontype == MissionType::RegionMission) return ConfigManager::instance()->configZombieRegion();
    const bool isBossChallenge = missiontype == MissionType::Frankenstein;
    if (const auto zombies = isBossChallenge ? lazyEventController->configZombieFrankenstein() : nullptr)
        return zombies;
    return ConfigManager::instance()->configZombie();
}

std::string ZSystem::GetMissionType() const {
    using enum MissionType;
    switch (missiontype) {
    case Endless:
    case Challenge:
    case Trial:
    case Sniper:
    case Frankenstein:
    case AR: return std::string(NameOf(missiontype));
    case CrossbowEventTrialZombie: return "EventGunTrial";
    default: return "Main";
    }
}

bool ZSystem::IsBossMission(MisssionInfo mission) {
    const Row<BattleConfig> battle = GetMainMissionBattleConfigById(mission.battleInfoID);
    return battle && (battle->type == "B" || battle->bossID != 0);
}

bool ZSystem::IsBossMissionCur() { return IsBossMission(GetCurMissionSelect()); }

bool ZSystem::IsGunTrainMissionCur() { return GunTrainManager::IsGunTrainMission(GetCurMissionSelect()); }

int ZSystem::GetIDBattleTutorial() {
    const Row<ConfigIconOnMapUI> icons = ConfigManager::instance()->configIconOnMapUI();
    for (const std::string_view difficulty : {"E", "M", "H"}) {
        for (const auto& [position, mission] : userData->dicMission) {
            const Row<IconOnMapUIConfig> icon = icons->GetConfigByID(mission.iconID);
            if (!icon || icon->type != difficulty) continue;
            const Row<BattleConfig> battle = GetConfigByID(mission.battleInfoID);
            if (battle && battle->bossID == 0) return position;
        }
    }
    return userData->dicMission.IsEmpty() ? 0 : userData->dicMission.begin()->key;
}

int ZSystem::GetCrtHighestMainMissionID() const {
    int highest = 0;
    for (const auto& [position, mission] : userData->dicMission) highest = std::max(highest, mission.battleInfoID);
    return highest;
}

bool ZSystem::FillMapWithMissions() {
    const int wanted = userData->countBattleInit, present = userData->dicMission.Count();
    if (wanted <= 0 && present == 0) return false;
    if (present < wanted) AddMissions(wanted - present);
    return true;
}

void ZSystem::AddMissions(int count) {
    int missing = count;
    while (missing > 0 && PlaceWaitingBattle(*this)) --missing;
    while (missing > 0 && PlaceNextBattle(*this)) --missing;
    isEasyPriority = false;
}

std::vector<int> ZSystem::listCurPosMission() const { return userData->dicMission.Keys(); }

void ZSystem::AddMissionToData(int battleInfoID, int iconID, int idPosition) {
    if (battleInfoID == 0) return;
    const MisssionInfo mission(battleInfoID, Wrap<std::uint8_t>(iconID), Wrap<std::uint8_t>(idPosition));
    userData->dicMission.Set(mission.idPosition, mission);
}

void ZSystem::RemoveAfterEndMission(int keyRemove) {
    if (MisssionInfo* mission = userData->dicMission.Find(keyRemove)) mission->iconID = StartedIcon;
}

void ZSystem::RemoveMission(int keyRemove) {
    const MisssionInfo* mission = userData->dicMission.Find(keyRemove);
    if (!mission) return;

    if (IsAmong(mission->battleInfoID, BattlesThatAskForRating)) isShowRate = !userData->isRate5OK;
    if (IsAmong(mission->battleInfoID, BattlesThatProposeSync)) isAskToSyncCloud = !userData->isSynchonized;
    userData->dataPreviewZombie += userData->dataPreviewZombieTemp;
    if (IsBossMission(*mission)) userData->curLevelBossMission = Add(userData->curLevelBossMission, 1);
    userData->dicMission.Remove(keyRemove);
}

void ZSystem::ReloadConfigMissions() {
    dicBattleConfig.Clear();
    OrderedMap<int, MisssionInfo> placed;
    for (const auto& [position, stored] : userData->dicMission) {
        const MisssionInfo mission(stored.battleInfoID, stored.iconID, stored.idPosition);
        if (!placed.Has(mission.idPosition)) placed.Set(mission.idPosition, mission);
    }
    userData->dicMission = std::move(placed);
}

void ZSystem::FillDataMissionToDic(std::string_view listMission, OrderedMap<int, MisssionInfo>& dicMission) {
    if (listMission.empty()) return;
    dicMission.Clear();
    for (const std::string& piece : SplitNonEmpty(listMission, ';')) {
        const std::vector<std::string> fields = SplitNonEmpty(piece, ':');
        MisssionInfo mission(0);
        ReadField<std::uint16_t>(fields, 0, mission.battleInfoID);
        ReadField<std::uint8_t>(fields, 1, mission.iconID);
        ReadField<std::uint8_t>(fields, 2, mission.idPosition);
        dicMission.Set(mission.idPosition, mission);
    }
}

void ZSystem::FillDataMissionToString(std::string& listMission, const OrderedMap<int, MisssionInfo>& dicMission) {
    listMission.clear();
    for (const auto& [position, mission] : dicMission)
        listMission += Fill("{0}:{1}:{2};", mission.battleInfoID, mission.iconID, mission.idPosition);
}

}  // namespace game
