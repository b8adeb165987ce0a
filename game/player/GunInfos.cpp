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

std::string_view GunInfos::GetCorrectGunName(std::string_view name) {
    if (name == "McMilanCS5") return "Mc Milan CS5";
    return name == "SonicGun" ? "Zuruz Uzuzodu" : name;
}

bool GunInfos::IsValidGunName(std::string_view name) {
    return static_cast<bool>(ConfigManager::instance()->configItem()->GetConfigByName(name));
}

}  // namespace game
