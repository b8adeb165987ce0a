#pragma once

/// The texts of the events, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

// What the screen of an event with ranks explains.
constexpr int AboutRanks = 5392;
constexpr int AboutTopRanks = 5393;
constexpr int AboutEventsEnd = 5394;

constexpr int BossChallengeTitle = 100062;
constexpr int BossChallengeHint = 100063;

// What the score of a crossbow week counts; `YourScore` serves the first form.
constexpr int LastScore = 5593;
constexpr int ZombiesKilled = 5610;
constexpr int BullseyeScore = 100128;

// The games of the crossbow event, and how each is played.
constexpr int ShotTargetName = 100116;
constexpr int KillZombieName = 100117;
constexpr int KillBalloonName = 100118;
constexpr int BullseyeName = 100119;
constexpr int ShotTargetHint = 100120;
constexpr int KillZombieHint = 100121;
constexpr int KillBalloonHint = 100122;
constexpr int BullseyeHint = 100123;

// The live event. "{0}" is the time that is left.
constexpr int EventTitle = 100006;
constexpr int TimeLeft = 5273;

// Its crates. The hint counts the openings of a run: "{0}" is how many it has, "{1}" what the last one brings.
constexpr int SilverCrate = 100008;
constexpr int GoldCrate = 100009;
constexpr int BigWin = 100010;
constexpr int BigWinHint = 5276;
constexpr int HowToGetTokens = 5277;
constexpr int HowToGetTokensForCrates = 5860;
constexpr int AboutCrates = 5439;
constexpr int TokensEndWithEvent = 5862;
constexpr int AboutBigWins = 5440;
constexpr int AboutEventSkins = 5441;

// The box that shows a skin or a glove. "{0}" is its name.
constexpr int ItemReceived = 5323;

}  // namespace game::TextId
