#include "game/shop/skins/ItemSkin.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/ItemSkinDetail.hpp"
#include "game/shop/skins/SkinCarousel.hpp"

namespace game {

void ItemSkin::Describe(ClassList<ItemSkin>& it) {
    FIELDS(Name, Image, Blur, Lock, BtnUse, BtnGet);
    METHODS(OnOpenSkinDetailClick);
}

void ItemSkin::SetData(Row<ItemConfig> gun, Row<WeaponSkinRecord> skin) {
    look = {gun, skin};
    Name->SetText(look.Name());
    Image->Show(gun->idItem, look.Index());

    const bool isUnlocked = look.IsUnlocked();
    Blur->SetDepth(Image->Get<ScreenModel>()->sortOrder + (isUnlocked ? -1 : 1));
    Lock->SetOn(!isUnlocked);
    BtnGet->SetOn(!isUnlocked);
    BtnUse->SetOn(isUnlocked);
    LabelUseButton(*BtnUse, look.IsWorn());
}

void ItemSkin::SetChosen(bool isChosen) { Get<Sprite>()->SetSpriteName(isChosen ? "chosen" : "card"); }

void ItemSkin::OnOpenSkinDetailClick() {
    if (!look.gun) return;
    const Ref<SceneObject> details = ControlShop::instance()->goSkinDetail;
    details->Get<ItemSkinDetail>()->SetData(look.gun, look.skin, false);
    details->SetOn(true);
}

}  // namespace game
