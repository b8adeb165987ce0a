#pragma once

// Tells the quests, the achievements and the hub's counts of wins and losses how a battle went.

namespace game {

class Gameplay;
struct BattleConfig;

void TallyMission(Gameplay& battle, const BattleConfig& row, bool isWon);

/// World Ops moves no quest.
void TallyWorldOps(Gameplay& battle, bool isWon);

}  // namespace game
