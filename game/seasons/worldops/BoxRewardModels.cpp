#include "game/seasons/worldops/BoxRewardModels.hpp"

#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Static.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigDroneData.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/config/offers/KLootBoxItemRateConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/shop/guns/GunModel.hpp"

namespace game {
namespace {

/// The guns and drones that are at hand, by their ids.
Static<OrderedMap<int, bool>> knownGuns, knownDrones;

std::vector<int> GunsInBoxes() {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    std::vector<int> guns;
    for (const Row<KLootBoxItemRateConfig> rates :
         {KLootBoxConfig::OfRunningEvent() ? tables->configKLootboxItemRate_Event() : nullptr,
          tables->configKLootboxItemRate()}) {
        if (!rates) continue;
        for (const Row<KLootBoxItemRateRecord> reward : *rates)
            if (reward->itemType == GameReward::GameRewardType::GUN) guns.push_back(reward->itemid);
    }
    return guns;
}

// Both answer whether the model is at hand, and else ask for it.

bool BringGun(int gunId) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    if (!gun || FindGunModel(*gun)) return true;
    ZSystem::instance()->RequestDownloadGunAnimDataFromCDN(gun->animName, {}, {});
    return false;
}

bool BringDrone(int modId) {
    const auto drone = ConfigManager::instance()->configDroneData()->GetDroneDataConfigById(modId);
    if (!drone || BundleUtil::LoadDroneObject(modId, drone->uiPrefabPath)) return true;
    ZSystem::instance()->RequestDownloadDroneDataFromCDN(modId, {}, {});
    return false;
}

}  // namespace

Routine FetchBoxRewardModels() {
    const std::vector<int> guns = GunsInBoxes();
    for (const int gunId : guns) {
        if (knownGuns->Has(gunId)) continue;
        co_await NextFrame();
        if (BringGun(gunId)) knownGuns->Set(gunId, true);
    }
    const Rows<ModRecord> drones = ConfigManager::instance()->configMod()->GetModConfigByType(ModType::Companion);
    for (const Row<ModRecord> mod : drones) {
        if (knownDrones->Has(mod->Id)) continue;
        co_await NextFrame();
        if (BringDrone(mod->Id)) knownDrones->Set(mod->Id, true);
    }
}

}  // namespace game
