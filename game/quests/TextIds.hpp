#pragma once

/// The texts of this folder, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int QuestComplete = 1;
constexpr int AchievementComplete = 2;
constexpr int EventQuestComplete = 100007;

}  // namespace game::TextId
