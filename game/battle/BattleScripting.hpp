#pragma once

namespace game {

/// From the map into the region battle of this id, with no price or screen before it. For developers.
/// It is played as the shown region's mission that has this battle, if there is one.
/// The bundles of a later region's scene and bosses are downloaded first.
void EnterBattleById(int battleId);

/// Gives scripts `do battle ID`, and values of the running battle; outside a battle each is none:
/// wave (from 1), waves, zombies (alive), kills, health, clip, victimHealth, replayStep, outcome (fighting, won or
/// lost), and the points nearestHead and nearestChest to aim at.
void NameBattleForScripts();

}  // namespace game
