#pragma once

#include <string_view>

#include "game/map/region/RegionMissionType.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {

/// An icon of the region map to which a story leads the player. An icon has one mark at a time: that of the first story
/// here which has not ended.
struct StoryIcon {
    RegionMissionType type;
    TutorialManager::STORIES story;
    std::string_view controlId;
    std::string_view message = {};  ///< see `INodeUIInteractive`
};

constexpr StoryIcon StoryIcons[] = {
    {RegionMissionType::Main, TutorialManager::STORIES::FIRSTSTORY, "ONCLICK_MAIN_MISSION"},
    {RegionMissionType::Main, TutorialManager::STORIES::FARM_MISSION, "ONCLICK_MAIN_MISSION_FARM",
     "CheckHaveRiffleGun"},
    {RegionMissionType::Special, TutorialManager::STORIES::SPPECIAL_MISSION, "ONCLICK_SPEC_OPS"},
    {RegionMissionType::Farm, TutorialManager::STORIES::FARM_MISSION, "ONCLICK_FARM_MISSION", "CheckHaveShotGun"},
    {RegionMissionType::Trial, TutorialManager::STORIES::DAILY_MISSION, "ONCLICK_DM"},
};

}  // namespace game
