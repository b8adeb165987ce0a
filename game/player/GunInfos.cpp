#include "game/player/GunInfos.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"

namespace game {

const std::vector<int>& GunInfos::mapGunIds() {
    static Static<std::vector<int>> ids;
    if (ids->empty())
        for (const Row<ItemConfig> gun : *ConfigManager::instance()->configItem()) ids->push_back(gun->idItem);
    return *ids;
}

}  // namespace game
