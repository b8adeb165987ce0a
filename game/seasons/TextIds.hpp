#pragma once

/// The texts of World Ops and PvP, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int NeedsServerConnection = 5171;
constexpr int SeasonTimeLeft = 10217;
constexpr int FinalRank = 10261;
constexpr int WorldOpsEnded = 10264;
constexpr int SeasonOffline = 10265;
constexpr int SeasonComingSoon = 10266;
constexpr int TierReached = 10267;
constexpr int ScoreNotSent = 10268;
constexpr int WorldOpsIntroTitle = 10328;
constexpr int WorldOpsIntroLine = 10329;
constexpr int PvPEnded = 10626;
constexpr int PvPIntroTitle = 10627;
constexpr int PvPIntroLine = 10628;

}  // namespace game::TextId
