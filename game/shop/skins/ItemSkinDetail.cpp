#include "game/shop/skins/ItemSkinDetail.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/ControlItemSkin.hpp"
#include "game/shop/skins/SkinBundles.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {

void ItemSkinDetail::Describe(ClassList<ItemSkinDetail>& it) {
    FIELDS(Title, Hint, Detail, GunPic, GunPicEffect, BtnUse, BtnGo);
    METHODS(BtnUseClick, BtnGoClick, BtnCloseClick);
}

void ItemSkinDetail::SetData(Row<ItemConfig> gun, Row<WeaponSkinRecord> skin, bool viewOnly) {
    look = {gun, skin};
    Title->SetText(look.Name());
    Hint->SetText(look.Hint());
    Detail->SetText(look.Effects());

    GunPic->Show(gun->idItem, look.Index());
    const auto showEffect = [this] { ControlItemSkin::ShowEffect(GunPicEffect, look); };
    showEffect();
    if (skin) FetchSkin(SkinName(*skin), On(this, showEffect));

    BtnUse->Object().SetOn(!viewOnly && look.IsUnlocked());
    SwitchButton(*BtnUse, !look.IsWorn());
    BtnGo->Object().SetOn(!viewOnly && !look.IsUnlocked());
    SwitchButton(*BtnGo, look.CanBeGot());
}

void ItemSkinDetail::BtnUseClick() { ControlItemSkin::Use(look); }

}  // namespace game
