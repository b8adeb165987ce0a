#pragma once

/// The texts of World Ops and PvP, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int NeedsServerConnection = 5171;
constexpr int SeasonOffline = 10265;
constexpr int SeasonComingSoon = 10266;
constexpr int TierReached = 10267;
constexpr int ScoreNotSent = 10268;

}  // namespace game::TextId
