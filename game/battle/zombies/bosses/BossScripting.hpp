#pragma once

namespace game {

/// Gives scripts what a boss fight needs:
/// - `do rifle DAMAGE` hands the player a rifle of just that damage, or the least above it; on the map.
/// - `bestTarget` is the point that a player who understands the fight aims at, and `hasTarget` whether there is one.
/// - `bossHealth` is in percent; -1 before a boss has come on. `marks` counts the marks of weak points in sight.
void NameBossFightsForScripts();

}  // namespace game
