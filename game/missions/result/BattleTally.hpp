#pragma once

// Tells the quests, the achievements and the hub's counts of wins and losses how a battle went.

namespace game {

class Gameplay;
struct BattleConfig;

/// A run that could not be won leaves the row of wins as it is.
void TallyMission(Gameplay& battle, const BattleConfig& row, bool isWon, bool couldBeWon);

/// World Ops moves no quest.
void TallyWorldOps(Gameplay& battle, bool isWon);

}  // namespace game
