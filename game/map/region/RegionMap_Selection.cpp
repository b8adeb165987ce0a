/*
 * Remembers which kind of mission is chosen in each region, and which mission for each kind. A
 * choice runs from SelectInShownRegion through ChangeMissionType to ChangeMissionId, which shows
 * the mission and sets the arrows. In both Change methods forceChange also tells who chose: an
 * unforced call counts as the player's and sets hasPlayerChosen, which later keeps that kind from
 * being replaced.
 */
#include "game/map/region/Region.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/seasons/MapIcon.hpp"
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
    // Uses find and stores nothing, so that contains() still tells a region without a choice from
    // one where Main was chosen.
    const auto chosen = curMissionType.find(GetCurRegionId());
    return chosen == curMissionType.end() ? RegionMissionType::Main : chosen->second;
}

int RegionMap::GetCurMissionId() const {
    const auto ofRegion = curMissionId.find(GetCurRegionId());
    if (ofRegion == curMissionId.end()) return 1;
    const auto chosen = ofRegion->second.find(GetCurMissionType());
    return chosen == ofRegion->second.end() ? 1 : chosen->second;
}

/// Not on a locked page either.
bool RegionMap::HasMissionToPlay() const { return !IsRegionLock() && ShownRegion().HasMission(GetCurMissionType()); }

RegionMissionType RegionMap::GetPossibleMissionType() { return ShownRegion().GetPossibleMissionType(); }

void RegionMap::SelectInShownRegion(bool offersAnew) {
    // On a first visit the region proposes a kind and its mission is picked afresh. On a return
    // both are kept. A forced change proposes again unless the player has chosen, and picks a new
    // mission only if the kind differs.
    const bool hasKind = curMissionType.contains(GetCurRegionId());
    const bool keepsKind = hasKind && (hasPlayerChosen || !offersAnew);
    const RegionMissionType type = keepsKind ? GetCurMissionType() : GetPossibleMissionType();
    ChangeMissionType(type, true, !hasKind || type != GetCurMissionType());
}

void RegionMap::ChangeMissionType(RegionMissionType missionType, bool forceChange, bool forceChangeMissionIndex) {
    if (IsRegionLock()) return;
    if (!forceChange) hasPlayerChosen = true;
    if (!forceChange && curMissionType.contains(GetCurRegionId()) && missionType == GetCurMissionType()) return;

    curMissionType[GetCurRegionId()] = missionType;
    for (const Ref<MapIcon> icon : iconList->AllBelow<MapIcon>(Which::Any))
        icon->ShowSelected(icon->missionType == missionType);

    // The kind has to be stored before this, because GetCurMissionId looks under the current kind.
    // A trial remembered as NoTrial counts as no mission.
    const bool hasMission =
        curMissionId[GetCurRegionId()].contains(missionType) && GetCurMissionId() != Region::NoTrial;
    const bool keepsMission = hasMission && !forceChangeMissionIndex;
    // Comes before the lookup below, which should find the new trial and not the outdated one.
    if (missionType == RegionMissionType::Trial && !keepsMission) Region::ReplaceOutdatedTrial();
    ChangeMissionId(keepsMission ? GetCurMissionId() : GetLastestUnlockedMissionOnCurRegion(missionType), true);
}

void RegionMap::ChangeMissionId(int missionId, bool forceChange) {
    if (IsRegionLock()) return;
    // The first id for a kind is inserted and always shown. After that, choosing 3 while 3 is
    // stored ends at the next line, unless forced, which redraws it.
    const auto [chosen, isFirst] = curMissionId[GetCurRegionId()].try_emplace(GetCurMissionType(), missionId);
    if (!isFirst && chosen->second == missionId && !forceChange) return;
    if (!forceChange) hasPlayerChosen = true;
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

// Erasing the entry, rather than storing a number, makes the next ChangeMissionType pick the
// lastest unlocked mission.
void RegionMap::ResetCurMisionIndex(int regionId, RegionMissionType missionType) {
    curMissionId[regionId].erase(missionType);
}

void RegionMap::RefreshDailyMission() {
    if (GetCurMissionType() == RegionMissionType::Trial) ChangeMissionType(RegionMissionType::Trial, true, false);
}

}  // namespace game
