#include "game/battle/player/GunInfos.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"

namespace game {
namespace {

struct NamedGun {
    std::string_view picName, skinFolder;
};

/// The guns that servers and events know by name.
constexpr NamedGun NamedGuns[] = {
    {"M1911", "M1911"},
    {"MP5", "MP5"},
    {"M3S90", "M3S90"},
    {"P90", "P90"},
    {"Magnum", "Magnum"},
    {"XM1014", "XM1014"},
    {"AK47", "AK47"},
    {"FlameThrower", "FlameThrower"},
    {"Mc Milan CS5", "MCMilanCS5"},
    {"M249", "M249"},
    {"Laser", "M73A2"},
    {"Minigun", "Minigun"},
    {"MGL", "MGL"},
    {"AC12", "AS50"},
    {"Zuruz Uzuzodu", "SonicGun"},
    {"Sniper", "Sniper"},
    {"Crossbow 001", "Crossbow001"},
};

}  // namespace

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

bool GunInfos::IsValidGunName(std::string_view name) { return !SkinFolder(name).empty(); }

std::string_view GunInfos::SkinFolder(std::string_view picName) {
    for (const NamedGun& gun : NamedGuns)
        if (gun.picName == picName) return gun.skinFolder;
    return {};
}

}  // namespace game
