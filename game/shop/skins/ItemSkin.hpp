#pragma once

#include "engine/scene/Component.hpp"
#include "game/shop/skins/GunLook.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GunPicture;

/// A cell of the skin viewer's list. A tap opens the page of details.
class ItemSkin : public Component {
public:
    /// Without a skin it shows the gun's own look.
    void SetData(Row<ItemConfig> gun, Row<WeaponSkinRecord> skin);
    Row<WeaponSkinRecord> GetSkinRecord() const { return look.skin; }
    /// Marks it as the entry that the viewer shows.
    void SetChosen(bool isChosen);

    void OnOpenSkinDetailClick();

    static void Describe(ClassList<ItemSkin>& it);

private:
    Ref<Label> Name;
    Ref<GunPicture> Image;
    Ref<Sprite> Blur;  ///< a shade: over a locked gun, under any other
    Ref<SceneObject> Lock;
    Ref<SceneObject> BtnUse, BtnGet;  ///< they only say what the page of details will offer

    GunLook look;
};

}  // namespace game
