#pragma once

/// The texts of the events, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int EventDownloadFailed = 5579;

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

}  // namespace game::TextId
