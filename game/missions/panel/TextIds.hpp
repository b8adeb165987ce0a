#pragma once

/// The texts of the mission panel, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int GunTrialBriefing = 5163;
constexpr int EndlessRewardsNeedInternet = 5207;
constexpr int EndlessRewardsRenew = 5247;
constexpr int ModeUnlocksAtRank = 5248;
constexpr int HowToRankUp = 5249;
constexpr int SceneNeedsDownload = 5515;
constexpr int AnotherSceneIsDownloading = 5574;

}  // namespace game::TextId
