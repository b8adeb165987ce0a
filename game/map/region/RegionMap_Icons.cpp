#include "engine/scene/Scenes.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigMapIcon.hpp"
#include "game/config/map/ConfigRegionMap.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/seasons/MapIcon.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/UnlockManager.hpp"

namespace game {
namespace {

using Story = TutorialManager::STORIES;

constexpr int MainMissionThatOpensTrials = 13;

/// Lets a story lead the player to the icon.
void BindTap(Ref<SceneObject> icon, Story story, std::string_view controlId, std::string_view message = "") {
    TutorialManager::CreateINodeComponent(icon, TutorialManager::INODES::UI_INTERACTIVE, story, controlId, false, true,
                                          false, message);
}

bool IsPlaying(Story story) { return TutorialManager::IsTutorialPlay(story, TutorialManager::SPECSTEP::NONE); }

/// Answers whether the tutorial lets the player see the icon yet.
bool BindToTutorial(Ref<SceneObject> icon, RegionMissionType type) {
    switch (type) {
    case RegionMissionType::Main:
        if (IsPlaying(Story::FIRSTSTORY)) BindTap(icon, Story::FIRSTSTORY, "ONCLICK_MAIN_MISSION");
        if (IsPlaying(Story::FARM_MISSION))
            BindTap(icon, Story::FARM_MISSION, "ONCLICK_MAIN_MISSION_FARM", "CheckHaveRiffleGun");
        return !UnlockManager::CreateUnlockObjComponent(icon, "RG_MAIN_MISSION", UNLOCKINDEX::RG_MAIN_MISSION);
    case RegionMissionType::Special:
        BindTap(icon, Story::SPPECIAL_MISSION, "ONCLICK_SPEC_OPS");
        return !UnlockManager::CreateUnlockObjComponent(icon, "RG_SPEC_OPS", UNLOCKINDEX::RG_SPEC_OPS);
    case RegionMissionType::Farm:
        BindTap(icon, Story::FARM_MISSION, "ONCLICK_FARM_MISSION", "CheckHaveShotGun");
        return !UnlockManager::CreateUnlockObjComponent(icon, "RG_FARM_MISSION", UNLOCKINDEX::RG_FARM_MISSION);
    case RegionMissionType::Trial:
        BindTap(icon, Story::DAILY_MISSION, "ONCLICK_DM");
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
    if (!BindToTutorial(icon, type)) icon->SetOn(false);
}

Ref<MapIcon> RegionMap::GetIcon(RegionMissionType type) const {
    for (const Ref<MapIcon> icon : iconList->AllBelow<MapIcon>(Which::Any))
        if (icon->missionType == type) return icon;
    return nullptr;
}

}  // namespace game
