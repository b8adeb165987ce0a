#include <algorithm>
#include <utility>

#include "game/map/region/Region.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/seasons/MapIcon.hpp"
#include "game/tutorial/UnlockManager.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {

int RegionMap::GetLastestPassedMissionOnCurRegion(RegionMissionType type) {
    return ShownRegion().GetCurPassedMission(type);
}

int RegionMap::GetMaxMissionIdOnCurRegion(RegionMissionType type) { return ShownRegion().GetMaxMission(type); }

int RegionMap::GetLastestUnlockedMissionOnCurRegion(RegionMissionType type) {
    return ShownRegion().GetCurActiveMission(type);
}

RegionMissionType RegionMap::GetCurMissionType() const {
    const auto chosen = curMissionType.find(GetCurRegionId());
    return chosen == curMissionType.end() ? RegionMissionType::Main : chosen->second;
}

int RegionMap::GetCurMissionId() const {
    const auto ofRegion = curMissionId.find(GetCurRegionId());
    if (ofRegion == curMissionId.end()) return 1;
    const auto chosen = ofRegion->second.find(GetCurMissionType());
    return chosen == ofRegion->second.end() ? 1 : chosen->second;
}

/// Not on a locked page, and not when the day's trial is won or the region has none.
bool RegionMap::HasMissionToPlay() const {
    if (IsRegionLock()) return false;
    return GetCurMissionType() != RegionMissionType::Trial || ShownRegion().GetCurDailyMissionId() != Region::NoTrial;
}

/// Nothing of the kind is left but replays, which pay a tenth.
bool RegionMap::IsWonOut(RegionMissionType type) {
    return GetLastestPassedMissionOnCurRegion(type) > GetMaxMissionIdOnCurRegion(type);
}

RegionMissionType RegionMap::GetPossibleMissionType() {
    constexpr std::pair<RegionMissionType, UNLOCKINDEX> missionOrderMap[] = {
        {RegionMissionType::Special, UNLOCKINDEX::RG_SPEC_OPS},
        {RegionMissionType::Main, UNLOCKINDEX::RG_MAIN_MISSION},
        {RegionMissionType::Farm, UNLOCKINDEX::RG_FARM_MISSION},
    };
    // Before the tutorial has come to special ops, their icon does not show.
    const bool isTaught = !UnlockManager::instance() || UnlockManager::IsUnlocked(UNLOCKINDEX::RG_SPEC_OPS);
    // The one kind that is left comes up whatever it asks of the gun: its panel then says what to improve.
    const bool isMainWon = IsWonOut(RegionMissionType::Main), isSpecialWon = IsWonOut(RegionMissionType::Special);
    if (isMainWon != isSpecialWon) return isMainWon ? RegionMissionType::Special : RegionMissionType::Main;
    for (const auto& [type, bit] : missionOrderMap) {
        if (!isTaught && !UnlockManager::IsUnlocked(bit)) continue;
        const auto asked = ShownRegion().GetRequirement(GetLastestUnlockedMissionOnCurRegion(type), type);
        if (std::ranges::count(asked, BattleRequirementStatus::Retricted, &BattleRequirement::status) == 0) return type;
    }
    return isTaught ? RegionMissionType::Special : RegionMissionType::Main;
}

void RegionMap::SelectInShownRegion(bool choosesAnew) {
    const bool hasKind = curMissionType.contains(GetCurRegionId());
    const RegionMissionType type = hasKind && !choosesAnew ? GetCurMissionType() : GetPossibleMissionType();
    ChangeMissionType(type, true, !hasKind || type != GetCurMissionType());
}

void RegionMap::ChangeMissionType(RegionMissionType missionType, bool forceChange, bool forceChangeMissionIndex) {
    if (IsRegionLock()) return;
    if (!forceChange && curMissionType.contains(GetCurRegionId()) && missionType == GetCurMissionType()) return;

    curMissionType[GetCurRegionId()] = missionType;
    for (const Ref<MapIcon> icon : iconList->AllBelow<MapIcon>(Which::Any))
        icon->ShowSelected(icon->missionType == missionType);

    const bool hasMission =
        curMissionId[GetCurRegionId()].contains(missionType) && GetCurMissionId() != Region::NoTrial;
    const bool keepsMission = hasMission && !forceChangeMissionIndex;
    ChangeMissionId(keepsMission ? GetCurMissionId() : GetLastestUnlockedMissionOnCurRegion(missionType), true);
}

void RegionMap::ChangeMissionId(int missionId, bool forceChange) {
    if (IsRegionLock()) return;
    const auto [chosen, isFirst] = curMissionId[GetCurRegionId()].try_emplace(GetCurMissionType(), missionId);
    if (!isFirst && chosen->second == missionId && !forceChange) return;
    chosen->second = missionId;
    ShowMission();
    UpdateMissionArrows();
}

void RegionMap::UpdateMissionArrows() {
    SwitchButton(*btnPrevMission, Region::CanPreMission(GetCurMissionId()));
    SwitchButton(*btnNextMission, ShownRegion().CanNextMission(GetCurMissionId(), GetCurMissionType()));
}

void RegionMap::PrevMission() {
    if (Region::CanPreMission(GetCurMissionId())) ChangeMissionId(GetCurMissionId() - 1, false);
}

void RegionMap::NextMission() {
    if (ShownRegion().CanNextMission(GetCurMissionId(), GetCurMissionType()))
        ChangeMissionId(GetCurMissionId() + 1, false);
}

void RegionMap::ResetCurMisionIndex(int regionId, RegionMissionType missionType) {
    curMissionId[regionId].erase(missionType);
}

void RegionMap::RefreshDailyMission() {
    if (GetCurMissionType() == RegionMissionType::Trial) ChangeMissionType(RegionMissionType::Trial, true, false);
}

}  // namespace game
