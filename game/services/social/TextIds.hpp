#pragma once

/// The texts of the social network's boxes and posts, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int AchievementPost1 = 5235;  ///< {0}: what was achieved
constexpr int AchievementPost2 = 5236;  ///< {0}: what was achieved
constexpr int BossPost1 = 5237;
constexpr int BossPost2 = 5238;
constexpr int LogInToInvite = 5241;
constexpr int FriendsNeeded = 5350;  ///< {0}: how many
constexpr int FriendsDidNotArrive = 5354;
constexpr int LogInToSeeFriends = 5388;
constexpr int PostingRefused = 5526;

}  // namespace game::TextId
