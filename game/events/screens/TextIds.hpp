#pragma once

/// The texts of the events' screens, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int ChallengeNeedsGun = 5332;
constexpr int ChallengeNeedsStars = 5333;
constexpr int ChallengeLost = 5347;
constexpr int ChallengeRules = 5348;

}  // namespace game::TextId
