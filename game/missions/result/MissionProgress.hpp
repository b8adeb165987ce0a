#pragma once

// What the end of a battle means for the mission that it belongs to, by the hub's `missiontype`.

namespace game {

class Gameplay;
struct BattleConfig;

/// Moves the mission's mode on, and adds the mission's own rewards to the battle's lists. The kind goes back to
/// `Normal`, unless it is endless or AR.
void BookMissionAsWon(Gameplay& battle, const BattleConfig& row);

/// Notes the first-time bonuses that an endless run has earned, and the run itself if it is the player's best.
void BookEndlessRun(const Gameplay& battle, int kills);

/// The kind goes back to `Normal`.
void BookMissionAsLost();

}  // namespace game
