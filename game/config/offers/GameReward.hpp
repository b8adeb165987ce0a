#pragma once

namespace game {

/// One prize out of a loot box.
struct GameReward {
    enum class GameRewardType { MOD, GUN };

    GameRewardType type = GameRewardType::MOD;
    int rewardId = 0;  ///< the id of the mod or gun
    int amount = 0;    ///< of a mod its level, of a gun 1
};

}  // namespace game
