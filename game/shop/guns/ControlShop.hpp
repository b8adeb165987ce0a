#pragma once

#include <array>
#include <vector>

#include "engine/core/Routine.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/NewGunType.hpp"
#include "game/shop/guns/ShopRules.hpp"

namespace engine {
class Button;
class Grid;
class Label;
class ScrollView;
class Sprite;
class Tween;
class TweenPosition;
class Widget;
}  // namespace engine

namespace game {

class ControlInfoItemShop;
class ControlItemEquiped;
class ControlItemShop;
class ControlItemUpgrade;
class OverHeatUIControl;

/// The gun shop: a tab for each class of guns, with a list of cards. `ctrInfoItemShop` shows and sells the chosen gun,
/// and `ctrItemUpgrade` is the page of its parts. It is made once, and keeps its selection between openings.
class ControlShop : public Component {
public:
    static constexpr int NoGun = -1;

    /// The bonus note of a family of guns, which the skin viewer hides while it is open; may be none.
    static inline Static<Ref<SceneObject>> infoBonusOBTemp;

    Ref<ControlInfoItemShop> ctrInfoItemShop;
    Ref<ControlItemUpgrade> ctrItemUpgrade;
    Ref<SceneObject> goSkin, goSkinDetail;  ///< the skin viewer, and its page of details
    int recommendGunId = NoGun;
    bool showRecommendGunText = false;  ///< that gun's card is marked

    // ---- ControlShop.cpp: opening, closing, and what lies over the gun page -----------------------------------------

    /// Makes it at the first call.
    static Ref<ControlShop> instance();
    /// For those that only tell it of a change: none until it is made.
    static Ref<ControlShop> IfMade() { return *made; }

    /// Opens it on the gun that was looked at last.
    static void ShowShop() { ShowShop(NoGun, false, false); }
    static void ShowShop(int idGunRecommend, bool showRecommendText, bool showRequirementInfo);
    /// Does nothing while a part is being fitted.
    void HideShop();
    /// For the way to another mode, of which a gun tells. A battle's briefing and GEAR UP also lead to the shop, and would
    /// come up again over the other mode's battle.
    void LeaveForOtherMode();

    void Init();
    void RefreshAllItem();
    Routine RefreshAllItem(float delay);
    void RefreshItemLastClick();

    void ShowUpgradePart(bool closeShopWhenGoBack, const Requirements& requirements, GunPartType partType);
    void CloseUpgradePart();

    /// Asks into which slot an owned gun goes.
    void EquipItem(int itemID);
    void EquipItemRefresh();
    void OnOKDialogEqui();
    bool IsEquipDialogOpen() const { return obDialogEquip->IsOn(); }

    /// The note on the gun that the region asks for. Getting such a gun takes it away.
    void ShowRecommendInfo(bool show);
    void CheckRecommendInfo(const ItemConfig& itemConfig);

    /// The pocket of gold is offered once in a run, until it is bought.
    void CheckPocketOfGoldPopup();
    void PocKetOfGoldPopup_Close_OnClick() { goPocketOfGoldPopup->SetOn(false); }
    void PocKetOfGoldPopup_GetIt_OnClick();

    /// The skin viewer hides the gun page.
    void SetDisplayMainInfo(bool visible) { mainInfo->SetOn(visible); }
    void ShowUpgradeInfo() { goUpgradeInfo->SetOn(true); }
    void HideUpgradeInfo() { goUpgradeInfo->SetOn(false); }
    void ShowEff();
    void OnExitClick();

    static void Describe(ClassList<ControlShop>& it);

    // ---- ControlShop_Lists.cpp: tabs, cards and the selection -------------------------------------------------------

    /// Another tab selects its equipped gun, else its best one within the player's reach.
    void SetGunTab(NewGunType tab, bool forceSet);
    void HandgunTab_OnClick() { SetGunTab(NewGunType::HandGun, false); }
    void RifleTab_OnClick() { SetGunTab(NewGunType::Riffle, false); }
    void ShotgunTab_OnClick() { SetGunTab(NewGunType::ShotGun, false); }

    /// Selects a card and scrolls to it. A place outside the lists is ignored.
    void ShowItem(NewGunType tab, int gunIndex);
    void OnClickItemShop(Ref<ControlItemShop> card, bool useFlyEffect);
    /// Scrolls a step when the card is near an end of the view.
    void AdjustBarSliderByItem(Ref<ControlItemShop> card);

    /// A swipe over the big picture goes to the neighbouring gun.
    void OnDrag(Vec2 delta);
    void BackShopItem() { StepSelection(-1); }
    void NextShopItem() { StepSelection(1); }
    void MoveDone() { isCanDrag = true; }

    /// With false, only the first card of each list can be touched.
    void LockItemShopOnTutorial(bool isLock);
    /// Holds the list of each tab at its beginning, or lets it be moved again.
    void HoldLists(bool hold);

private:
    static constexpr std::size_t TabCount = static_cast<std::size_t>(NewGunType::Total);
    using Cards = std::vector<Ref<ControlItemShop>>;

    // ControlShop.cpp
    void Open(int idGunRecommend, bool showRecommendText, bool showRequirementInfo);
    void ShowGunPage(bool isShown);
    void AskToLeaveSale();
    void InventoryChange() { RefreshAllItem(); }
    void ShowPrices();
    void ComputeIphoneX();

    static inline Static<Ref<ControlShop>> made;
    Ref<SceneObject> obBtnClose, mainInfo, goButtons;
    Ref<SceneObject> obDialogEquip;
    Ref<ControlItemEquiped> controlItemEquiped1, controlItemEquiped2;
    Ref<SceneObject> goUpgradeInfo, goRequirementInfo, goPocketOfGoldPopup;
    Ref<Label> pocketOfGoldPrice;
    Ref<OverHeatUIControl> overHeatUIControl;  ///< may be none
    bool wasShowingPocketOfGold = false;
    bool needToCloseShop = false;  ///< leaving the parts leaves the shop

    // ControlShop_Lists.cpp
    void OnLateFrame() override { UpdateDraggablePanel(); }
    void InitShopAllItem();
    void AddItemToShop(Row<ItemConfig> gun);
    void ShowGun(int gunId);
    void ShowBestGunOfTab();
    void StepSelection(int step);
    int IndexInTab(Ref<ControlItemShop> card) const;
    float BarValueOf(int gunIndex) const;
    void ScrollTo(float barValue);
    void UpdateDraggablePanel();
    const Cards& CardsOfTab() const { return listControlItemShop.at(static_cast<std::size_t>(curTabIndex)); }
    ScrollView& ListOfTab() const;

    Ref<Grid> goTabs;
    std::array<Ref<Button>, TabCount> gunTabs;
    std::array<Ref<Sprite>, TabCount> gunTabIcons;
    std::array<Ref<Label>, TabCount> gunTabNames;
    Ref<Widget> listArea;  ///< holds the lists, and is as wide as they may show
    std::array<Ref<ScrollView>, TabCount> dragablePanel;
    Ref<SceneObject> goLeftAutoMove, goRightAutoMove;  ///< a tapped card beyond them scrolls the list
    Ref<SceneObject> spOverSelect;                     ///< the frame of the selected card
    Ref<TweenPosition> tweenPosPic;                    ///< slides the big picture in
    float mL = 221.5f;                                 ///< from card to card

    std::array<Cards, TabCount> listControlItemShop;
    NewGunType curTabIndex = NewGunType::HandGun;
    Ref<ControlItemShop> ctrItmShopLastClick;  ///< the selected card
    Ref<Tween> scrolling;
    bool isCanDrag = true;
    Vec2 lastDragPos;  ///< how far swipes have gone since the last step
};

}  // namespace game
