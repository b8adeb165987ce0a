#pragma once

#include <optional>

#include "game/battle/zombies/ZombieHealth.hpp"
#include "game/battle/zombies/ZombiePart.hpp"

/// What hits on a zombie leave. No result wraps round, whatever the tables hold.
namespace game::DamageRules {

constexpr int MostLimbsLostAlive = 2;
/// The total, the head or the body is used up, or too many limbs are lost.
bool IsFatal(const ZombieHealth& left);

/// A gun's hit on the body or a limb. A part that `staysOn` keeps its last point, here and below.
ZombieHealth AfterPartHit(ZombieHealth health, ZombiePart part, int amount, bool staysOn);
/// A gun's hit on the head, which costs the total half as much again. In a region's mission the head has no hit points
/// of its own: the total loses `headPercent` of the hit, and the head comes off at the kill.
ZombieHealth AfterHeadHit(ZombieHealth health, int amount, bool staysOn, std::optional<int> headPercent);
/// A skill's hit on the whole body.
ZombieHealth AfterSkillHit(ZombieHealth health, int amount, bool sparesHead, bool sparesLimbs);

/// The field that holds a part's hit points; null for what is no part of the body.
int ZombieHealth::*HitPointsOf(ZombiePart part);

/// Hit points of a row in a battle. What comes out below 1 cannot be destroyed: it gets the largest number.
int BiasedHitPoints(int configured, float biasHealth);
/// Cut toward zero.
int Multiplied(int amount, float factor);
/// Never below 0.
int LeftAfter(int hitPoints, int amount);
/// Cut toward zero; a negative percent counts as none.
int PercentOf(int amount, int percent);

/// The damage of each tick of a fire that a hit of this strength lit.
int BurnTick(int amount);

/// Units a second at which a lost part flies off, by the gun's rating; 0 when the shot is too weak for that distance.
float FlyingPartSpeed(int gunRating, float distance);

/// Both halves of the arm or leg that `part` belongs to; any other part stands for itself.
ZombiePart LimbOf(ZombiePart part);

}  // namespace game::DamageRules
