#pragma once

#include "game/battle/zombies/ZombiePart.hpp"

/// The arithmetic of hits on a zombie. No result wraps round, whatever the tables hold.
namespace game::DamageRules {

/// Hit points of a row in a battle. What comes out below 1 cannot be destroyed: it gets the largest number.
int BiasedHitPoints(int configured, float biasHealth);
/// Cut toward zero.
int Multiplied(int amount, float factor);
/// Never below 0.
int LeftAfter(int hitPoints, int amount);
/// The same for a part under gunfire; one that `staysOn` keeps its last point.
int PartLeftAfter(int hitPoints, int amount, bool staysOn);

/// What a hit on the head takes off the total: one and a half times the damage, and in a region's mission the percent
/// that the zombie's row has in its head column.
int HeadHitOnTotal(int amount);
int HeadHitOnTotal(int amount, int percent);

/// The damage of each tick of a fire that a hit of this strength lit.
int BurnTick(int amount);

/// Units a second at which a lost part flies off, by the gun's rating; 0 when the shot is too weak for that distance.
float FlyingPartSpeed(int gunRating, float distance);

/// Both halves of the arm or leg that `part` belongs to; any other part stands for itself.
ZombiePart LimbOf(ZombiePart part);

}  // namespace game::DamageRules
