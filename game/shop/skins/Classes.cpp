#include "game/shop/skins/Classes.hpp"

#include "game/shop/skins/ControlGloveSkin.hpp"
#include "game/shop/skins/ControlItemSkin.hpp"
#include "game/shop/skins/ItemGloveDetail.hpp"
#include "game/shop/skins/ItemSkin.hpp"
#include "game/shop/skins/ItemSkinDetail.hpp"
#include "game/shop/skins/Player3DUI.hpp"

namespace game {

void ListSkinClasses() {
    Class::List<ControlGloveSkin, ControlItemSkin, ItemGloveDetail, ItemSkin, ItemSkinDetail, Player3DUI,
                SkinCarousel>();
}

}  // namespace game
