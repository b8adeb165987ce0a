#pragma once

#include "game/battle/zombies/StateMachine.hpp"
#include "game/battle/zombies/ZombieBase.hpp"

namespace game {

class ZombieWalkingBase;

// What bosses do alike.

/// The share of its speed at which ice leaves a boss and what it has thrown.
inline constexpr float PaceOfFrozenBoss = 0.01f;

/// What every armoured boss does when its action starts: it gets its row's armour, has no weak part yet, and shows its
/// bar. `indicator` marks the weak parts to come, and may be none.
void StartBossFight(ZombieBase& boss, bool armourRegeneratesAlone, Ref<SceneObject> indicator);
/// The boss's bar takes the place of the mission's progress.
void ShowBossBar();
/// Puts it where it was asked to start, with that point's heading.
void TakeStartPlace(ZombieBase& boss);

/// The camera follows its fall and its template's `SC_EF_LoadEF_01`, if any, plays. After `blastDelay` seconds the last
/// blast wins the battle; after `removalDelay` the boss is despawned.
void PlayBossDeath(ZombieBase& boss, float blastDelay, float removalDelay);

/// From the boss to the point that zombies gather at.
Vec3 WayToPlayer(const ZombieBase& boss);
/// The slow turn of a boss that leaves the ground: it also tilts towards a player who is below it.
void SwingTowardsPlayer(ZombieBase& boss, float deltaTime);
/// The state of a walking boss whose armour has broken: it is driven this far back, still facing the player.
void StaggerBack(ZombieWalkingBase& boss, StateMachine::Phase phase, float distance);
/// The ground shakes under a landing, after so many seconds.
Routine AppearCamEffect(float delay);

}  // namespace game
