#pragma once

/// The texts of this folder, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int QuestComplete = 1;
constexpr int AchievementComplete = 2;
constexpr int FinishForBigReward = 5162;
constexpr int NewTasksOnline = 5175;
constexpr int NewTasksTomorrow = 5176;
constexpr int EventTasksFinished = 100098;
constexpr int EventQuestComplete = 100007;

}  // namespace game::TextId
