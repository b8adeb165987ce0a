#include "game/shop/boxes/BoxRewards.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {

Row<ModRecord> ModOf(const GameReward& reward) {
    return reward.type == GameReward::GameRewardType::MOD ? ModManager::RecordOf(reward.rewardId) : nullptr;
}

Row<ItemConfig> GunOf(const GameReward& reward) {
    if (reward.type != GameReward::GameRewardType::GUN) return nullptr;
    return ConfigManager::instance()->configItem()->GetConfigByID(reward.rewardId);
}

}  // namespace game
