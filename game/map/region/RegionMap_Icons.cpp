#include <algorithm>
#include <iterator>

#include "engine/scene/Scenes.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigMapIcon.hpp"
#include "game/config/map/ConfigRegionMap.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/StoryIcons.hpp"
#include "game/seasons/MapIcon.hpp"
#include "game/tutorial/UnlockManager.hpp"

namespace game {
namespace {

constexpr int MainMissionThatOpensTrials = 13;

void MarkForStory(Ref<SceneObject> icon, RegionMissionType type) {
    const auto* mark = std::ranges::find_if(StoryIcons, [type](const StoryIcon& one) {
        return one.type == type && !TutorialManager::IsTutorialEndByStory(one.story);
    });
    if (mark == std::end(StoryIcons)) return;
    TutorialManager::CreateINodeComponent(icon, TutorialManager::INODES::UI_INTERACTIVE, mark->story, mark->controlId,
                                          false, true, false, mark->message);
}

/// Whether the tutorial lets the player see the icon yet.
bool IsShownByTutorial(Ref<SceneObject> icon, RegionMissionType type) {
    switch (type) {
    case RegionMissionType::Main:
        return !UnlockManager::CreateUnlockObjComponent(icon, "RG_MAIN_MISSION", UNLOCKINDEX::RG_MAIN_MISSION);
    case RegionMissionType::Special:
        return !UnlockManager::CreateUnlockObjComponent(icon, "RG_SPEC_OPS", UNLOCKINDEX::RG_SPEC_OPS);
    case RegionMissionType::Farm:
        return !UnlockManager::CreateUnlockObjComponent(icon, "RG_FARM_MISSION", UNLOCKINDEX::RG_FARM_MISSION);
    case RegionMissionType::Trial:
        return TutorialManager::IsEndTutorialSpecOps() &&
               RegionMap::IsUnlockMissionByRegion(MainMissionThatOpensTrials, 1);
    default: return true;
    }
}

bool IsLockedSeason(RegionMissionType type) {
    if (type == RegionMissionType::WorldOps) return !RegionManager::IsWorldOpsUnlock();
    return type == RegionMissionType::PvP && !RegionManager::IsPvPUnlock();
}

}  // namespace

void RegionMap::BuildIcons() {
    for (const Ref<SceneObject> icon : iconList->Children()) icon->Destroy();
    if (IsRegionLock()) return;
    const Row<ConfigRegionMap> places = ConfigManager::instance()->configRegionMap();
    for (const Row<RegionMapRecord> place : places->GetRegionMapRecordsByRegionId(GetCurRegionId())) AddIcon(*place);
}

void RegionMap::AddIcon(const RegionMapRecord& place) {
    const Row<IconRecord> look = ConfigManager::instance()->configMapIcon()->GetIconRecord(place.iconId);
    const Ref<SceneObject> icon = Scenes::Copy(tempMapIcon, iconList);
    icon->SetLocalPosition({place.posX, place.posY, 0});

    const RegionMissionType type = look ? RegionMissionType{look->type} : RegionMissionType::None;
    if (type < RegionMissionType::Main || type > RegionMissionType::PvP) return;
    if (IsLockedSeason(type)) return icon->SetOn(false);
    icon->Get<MapIcon>()->Init(this, *look, GetLastestPassedMissionOnCurRegion(type), GetMaxMissionIdOnCurRegion(type));
    MarkForStory(icon, type);
    if (!IsShownByTutorial(icon, type)) icon->SetOn(false);
}

Ref<MapIcon> RegionMap::GetIcon(RegionMissionType type) const {
    for (const Ref<MapIcon> icon : iconList->AllBelow<MapIcon>(Which::Any))
        if (icon->missionType == type) return icon;
    return nullptr;
}

}  // namespace game
