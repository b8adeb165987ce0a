#include "game/shop/Classes.hpp"

#include "game/shop/guns/BoostSaleUI.hpp"
#include "game/shop/guns/BoostSaleUIController.hpp"
#include "game/shop/guns/BuyArrowUI.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlItemEquiped.hpp"
#include "game/shop/guns/ControlItemShop.hpp"
#include "game/shop/guns/ControlItemShopUpgradeEffect.hpp"
#include "game/shop/guns/ControlItemUpgrade.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/ControlWeaponStarLevel.hpp"
#include "game/shop/guns/ControlWeaponStats.hpp"
#include "game/shop/guns/CtrProgressItemShop.hpp"
#include "game/shop/guns/FreeGoldController.hpp"
#include "game/shop/guns/FullyUpgradeGun.hpp"
#include "game/shop/guns/GunPicture.hpp"

namespace game {

void ListShopClasses() {
    Class::List<ControlShop, ControlInfoItemShop, ControlItemShop, ControlItemEquiped, ControlItemUpgrade,
                ControlItemShopUpgradeEffect>();
    Class::List<ControlWeaponStats, GunStatRows, ControlWeaponStarLevel, CtrProgressItemShop, GunPicture>();
    Class::List<BoostSaleUI, BoostSaleUIController, BoostHint, BoostItemID, BuyArrowUI, FreeGoldController,
                FullyUpgradeGun>();
}

}  // namespace game
