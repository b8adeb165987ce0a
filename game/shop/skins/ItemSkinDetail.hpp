#pragma once

#include "engine/scene/Component.hpp"
#include "game/shop/skins/GunLook.hpp"

namespace engine {
class Button;
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GunPicture;

/// The page of details of one skin: in the shop, and among an event's prizes.
class ItemSkinDetail : public Component {
public:
    /// Without a skin it shows the gun's own look. With `viewOnly` it can only be closed.
    void SetData(Row<ItemConfig> gun, Row<WeaponSkinRecord> skin, bool viewOnly);

    void BtnUseClick();
    void BtnGoClick() { look.GoWhereItIsGot(); }
    void BtnCloseClick() { Object().SetOn(false); }

    static void Describe(ClassList<ItemSkinDetail>& it);

private:
    Ref<Label> Title, Hint, Detail;
    Ref<GunPicture> GunPic;
    Ref<Sprite> GunPicEffect;
    Ref<Button> BtnUse, BtnGo;

    GunLook look;
};

}  // namespace game
