#include "game/config/ConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {

void BundleUtil::LoadConfigForMiniEvent() {
    if (!*masterConfigs) return;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    tables->SetConfigMissionCrossbowTrialTarget(nullptr);
    tables->SetConfigBattleCrossbowTrialTarget(nullptr);
    tables->SetConfigCrossbowObject(nullptr);
    tables->SetConfigMissionCrossbowTrialZombie(nullptr);
    tables->SetConfigBattleCrossbowTrialZombie(nullptr);
    tables->SetConfigCrossbowZombieScore(nullptr);
    tables->SetConfigEventGunTrialReward(nullptr);
    tables->SetConfigEventGunTrialItemRequired(nullptr);
    tables->SetConfigForm3GachaBox(nullptr);
    tables->SetConfigForm3GachaReward(nullptr);
    tables->SetConfigBattleCrossbowTrialBullseye(nullptr);
    tables->SetConfigMissionCrossbowTrialBullseye(nullptr);
    tables->SetConfigCrossbowBullseyeRewardInfo(nullptr);
}

void BundleUtil::LoadResourceString() {
    if (*firstBundle) ConfigManager::instance()->SetConfigResourceString_CDN(nullptr);
}

void BundleUtil::LoadDefaultConfig() { PENDING("drops the event's offers and quests, and loads its decoration"); }

}  // namespace game
