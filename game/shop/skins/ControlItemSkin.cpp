#include "game/shop/skins/ControlItemSkin.hpp"

#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlItemShopUpgradeEffect.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/shop/skins/ItemSkin.hpp"
#include "game/shop/skins/SkinBundles.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr std::array<std::string_view, 4> LargeEffects = {"AC12_effect_1", "MGL_effect_1", "Zuruz Uzuzodu_effect_1",
                                                          "Zuruz Uzuzodu_effect_4"};
constexpr float LargeEffectScale = 1.25f;

bool IsAtHand(const GunLook& look) { return !look.skin || ZSystem::IsSkinInCache(SkinName(*look.skin)); }

}  // namespace

void ControlItemSkin::Describe(ClassList<ControlItemSkin>& it) {
    FIELDS(list, Container, OriginalSkin, Pic, Pic_Effect);
    METHODS(BtnUse_OnClick, BtnGet_OnClick, BtnGet_Cheat_OnClick, BtnDel_Cheat_OnClick);
}

// ---- Opening and closing

void ControlItemSkin::OnEnable() {
    if (!itemConfig) return Object().SetOn(false);
    SkinList = GunLook::ListedSkinsOf(*itemConfig);
    SkinList.insert(SkinList.begin(), nullptr);
    const int count = static_cast<int>(SkinList.size());
    SetPageCount(count);
    FillWithCopies(*Container, OriginalSkin->Object(), count);

    int wornPosition = 0;
    int position = 0;
    for (const Ref<SceneObject> cell : Container->Cells()) {
        const GunLook look{itemConfig, At(SkinList, position)};
        cell->Get<ItemSkin>()->SetData(look.gun, look.skin);
        if (look.IsWorn()) wornPosition = position;
        ++position;
    }
    SetSkinInfo(TargetShopIndex >= 0 && TargetShopIndex < count ? TargetShopIndex : wornPosition);
    list->Reset();
    ControlShop::instance()->SetDisplayMainInfo(false);
}

void ControlItemSkin::OnDisable() {
    TargetShopIndex = NoTarget;
    if (const Ref<ControlShop> shop = ControlShop::IfMade()) shop->SetDisplayMainInfo(true);
}

// ---- The entry on show

void ControlItemSkin::ShowPage() {
    const GunLook look = Shown();
    Name->SetText(Upper(look.Name()));
    Hint->SetText(look.Hint());
    Detail->SetText(look.Effects());
    ShowButtons(
        {.isOwned = look.IsUnlocked(), .isWorn = look.IsWorn(), .canBeGot = look.CanBeGot(), .isPlain = !look.skin});
    for (const Ref<ItemSkin> cell : Container->Object().AllBelow<ItemSkin>(Which::Any))
        cell->SetChosen(cell->GetSkinRecord() == look.skin);
    ShowPicture();
    if (!IsAtHand(look)) AwaitDownload(SkinName(*look.skin));
}

void ControlItemSkin::ShowPicture() {
    const GunLook look = Shown();
    Pic->Object().SetOn(IsAtHand(look));
    if (IsAtHand(look)) Pic->Show(itemConfig->idItem, look.Index());
    ShowEffect(Pic_Effect, look);
}

bool ControlItemSkin::IsSkinSpecificSize(std::string_view effectName) { return IsAmong(effectName, LargeEffects); }

void ControlItemSkin::ShowEffect(Ref<Sprite> effect, const GunLook& look) {
    const std::string name = Fill("{0}_effect_{1}", look.gun->picName, look.Index());
    const Ref<Atlas> atlas = ZSystem::GetAtlasFromCDN(name);
    effect->Object().SetOn(static_cast<bool>(atlas));
    if (!atlas) return;
    effect->SetAtlas(atlas);
    effect->SetSpriteName(name);
    effect->NaturalSize();
    effect->Object().SetLocalScale(IsSkinSpecificSize(name) ? LargeEffectScale : GunSkinManager::SkinEffectScale);
}

// ---- The buttons

void ControlItemSkin::Use(const GunLook& look) {
    look.Wear();
    GuiManager::instance()->battleEquip()->RefreshShow();
    const Ref<ControlShop> shop = ControlShop::instance();
    shop->ctrInfoItemShop->OnCloseSkinDetailClick();
    shop->ctrInfoItemShop->OnCloseSkinClick();
    shop->RefreshAllItem();
    shop->ctrInfoItemShop->upgradeeffect->UpgradeFinish->Play();
}

void ControlItemSkin::BtnGet_Cheat_OnClick() {
    Shown().GiveParts(true);
    ShowPage();
}

void ControlItemSkin::BtnDel_Cheat_OnClick() {
    Shown().GiveParts(false);
    ShowPage();
    if (Shown().IsWorn()) Use({itemConfig, nullptr});
}

}  // namespace game
