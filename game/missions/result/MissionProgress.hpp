#pragma once

// What the end of a battle means for the mission that it belongs to.

#include "game/missions/MissionType.hpp"

namespace game {

class Gameplay;
struct BattleConfig;

/// Moves the mission's mode on, and adds the mission's own rewards to the battle's lists.
void BookMissionAsWon(MissionType kind, Gameplay& battle, const BattleConfig& row);
void BookMissionAsLost(MissionType kind);

/// Notes the first-time bonuses that an endless run has earned, and the run itself if it is the player's best.
void BookEndlessRun(const Gameplay& battle);

}  // namespace game
