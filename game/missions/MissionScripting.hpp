#pragma once

namespace game {

/// Gives scripts `do boost DoubleXP`, which adds one to the stock, and the value `boosts`: how many are chosen.
void NameBoostsForScripts();

/// Gives scripts `do rank 7`, `do region 3`, `do mainMission 13`, `do gun 9` and `do spendEnergy 5`, which stand for so
/// much play, `do gold 50`, `do cash 500` and `do medals 5`, which pay so much, and `do quest 1`, which completes that
/// main quest. `do tokens 30` pays tokens of the live event, and `do itemEvent {...}` announces an item-drop event in
/// the words of `EventData`. The values `region`, `specialMission` and `sniperMission` are the farthest region and the
/// next special op and sniper mission to be won.
void NameProgressForScripts();

}  // namespace game
