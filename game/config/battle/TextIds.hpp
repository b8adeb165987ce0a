#pragma once

/// The texts of a battle's objectives, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int KillAnyZombies = 2101;
constexpr int ClearTheMap = 5317;
constexpr int ChallengeSurvive = 5318;
constexpr int ChallengeKill = 5322;
constexpr int KillCount = 5328;
constexpr int SurviveFor = 5329;
constexpr int ProtectVictim = 5500;
constexpr int FindAndKill = 5501;
constexpr int KillAsManyAsPossible = 5604;
constexpr int EscapesThatLose = 5921;

}  // namespace game::TextId
