#pragma once

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {

/// The shipped guns that the shop's tests use.
namespace ShopGun {
constexpr int Warden = 2, Hornet = 1, Doorman = 9, Tempest = 4, Jackal = 10, Dragon = 5, Whisper = 18;
}

inline Ref<SceneObject> InShop(std::string_view name) { return ControlShop::instance()->Object().Descendant(name); }

inline InfoGun& OwnedGun(int gunId) {
    ZSystem::instance()->InventoryUpdate(gunId, 0);
    return *Profile().GetInfoGunById(gunId);
}

inline void OpenShopOn(int gunId) {
    ControlShop::ShowShop(gunId, false, false);
    RunSeconds(0.4);
}

/// Gives the gun, with that part at this level and no delivery, and opens the part.
inline void OpenPart(int gunId, GunPartType part, int level) {
    OwnedGun(gunId).LevelOf(part) = level;
    Profile().upgradeDeliveryTime.Remove(gunId);
    ControlShop::ShowShop(gunId, false, false);
    ControlShop::instance()->ShowUpgradePart(false, std::nullopt, part);
    RunFrames(2);
}

}  // namespace game
