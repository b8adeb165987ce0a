#pragma once

#include "game/missions/result/RewardRules.hpp"

namespace game {

struct WeaponSkinRecord;

/// Gives the player the whole amount of one reward of a battle, without a floating number. It does not save.
void GrantReward(const Reward& reward, MissionType earnedIn);

/// The skin that a challenge's pieces go to; none when the skin on show is not one of the challenge's gun.
Row<WeaponSkinRecord> SkinOfChallenge();

}  // namespace game
