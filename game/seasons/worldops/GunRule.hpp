#pragma once

#include "game/missions/BattleRequirement.hpp"

namespace game {

struct ItemConfig;
struct WorldOpsDifficulty;

/// Whether the difficulty is open to every class of guns.
bool IsOpenToAllGuns(const WorldOpsDifficulty& difficulty);
/// Whether it names this gun.
bool IsGunListed(const WorldOpsDifficulty& difficulty, const ItemConfig& gun);
/// Whether the gun may be taken into its battles, as far as its class and name go. A list decides alone.
bool IsGunAllowed(const WorldOpsDifficulty& difficulty, const ItemConfig& gun);

/// The class of guns that it asks for, and whether the gun is of it. Where it asks for none, it is the gun's own.
BattleRequirement ClassRequirement(const WorldOpsDifficulty& difficulty, const ItemConfig& gun);

/// Of the player's gun as it is upgraded, without skins and boosts; of a gun that is not owned, as it is sold.
int DamageOfGun(int gunId);

}  // namespace game
