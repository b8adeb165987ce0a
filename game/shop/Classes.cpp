#include "game/shop/Classes.hpp"

#include "game/shop/guns/ControlWeaponStarLevel.hpp"
#include "game/shop/guns/FreeGoldController.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/ControlGloveSkin.hpp"

namespace game {

void ListShopClasses() { Class::List<ControlGloveSkin, ControlWeaponStarLevel, FreeGoldController, GunPicture>(); }

}  // namespace game
