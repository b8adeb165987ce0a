#pragma once

#include <string_view>
#include <vector>

#include "engine/core/At.hpp"
#include "game/shop/skins/GunLook.hpp"
#include "game/shop/skins/SkinCarousel.hpp"

namespace engine {
class ScrollView;
class Sprite;
}  // namespace engine

namespace game {

class GunPicture;
class ItemSkin;

/// The shop's viewer of one gun's skins. It builds its list when its object is switched on.
class ControlItemSkin : public SkinCarousel {
public:
    void SetItemConfig(Row<ItemConfig> gun) { itemConfig = gun; }
    /// The next opening shows this entry in place of the worn one.
    void SetTargetShopIndex(int position) { TargetShopIndex = position; }

    /// A position outside the list is ignored.
    void SetSkinInfo(int position) { GoToPage(position); }
    int CurrentShopIndex() const { return Page(); }

    void BtnUse_OnClick() { Use(Shown()); }
    void BtnGet_OnClick() { Shown().GoWhereItIsGot(); }
    void BtnGet_Cheat_OnClick();
    void BtnDel_Cheat_OnClick();

    // These serve the page of details too.
    /// Wears it, and returns to the shop's gun page.
    static void Use(const GunLook& look);
    /// Shows the effect picture of a skin that is at hand, and hides the sprite for any other.
    static void ShowEffect(Ref<Sprite> effect, const GunLook& look);
    /// Whether this effect picture is shown larger than the others.
    static bool IsSkinSpecificSize(std::string_view effectName);

    static void Describe(ClassList<ControlItemSkin>& it);

private:
    static constexpr int NoTarget = -1;

    void OnEnable() override;
    void OnDisable() override;
    void ShowPage() override;
    void ShowPicture() override;
    GunLook Shown() const { return {itemConfig, At(SkinList, Page())}; }

    Ref<ScrollView> list;
    Ref<Grid> Container;
    Ref<ItemSkin> OriginalSkin;  ///< the first cell
    Ref<GunPicture> Pic;
    Ref<Sprite> Pic_Effect;

    Row<ItemConfig> itemConfig;
    int TargetShopIndex = NoTarget;
    std::vector<Row<WeaponSkinRecord>> SkinList;  ///< the first is none: the gun's own look
};

}  // namespace game
