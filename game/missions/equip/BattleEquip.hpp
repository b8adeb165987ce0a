#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"

namespace engine {
class Button;
class Label;
class Sprite;
class WidgetTween;
}  // namespace engine

namespace game {

class ControlGloveSkin;
class EnterBattleWarning;
class EquippedBoostControl;
class GunSlotView;
class InventoryBoostControl;

/// The screen between choosing a mission and loading its battle. It is made once and kept; from `Init` on it follows
/// the hub's change events.
///
/// Each section below is headed by the source file that holds its rules.
class BattleEquip : public Component {
public:
    // ---- BattleEquip.cpp: opening, closing, and what the player takes along -----------------------------------------

    void Init();
    void ShowMe();
    /// Leaves the chosen boosts to the battle; `OnCloseClick` gives them back.
    void Close();

    void RefreshShow();
    void EquipedItemsChange();
    void AidKitCountChange();
    void GrenadesCountChange();
    void ArmorItemChange();
    void UpdateHandSkinBoost();

    /// Whether the player owns any gloves.
    static bool IsHandSkin();
    void ShowGloveSkin(bool isShow);
    /// Plays the tweens of the groups 1 and 1002 again.
    void ShowEff();

    void OnCloseClick();
    void OnUpgradeClick();
    void OnRepairClick();
    void OnChangeGunClick();
    void OnChangeGun1Click();
    void OnChangeGun2Click();
    void OnSwitchGunClick();
    void OnBuyGreClick();
    void OnBuyAidClick();
    void OnHandClick();
    void OnHintClick();

    void AutoScaleIphoneX();
    /// The template fits a narrow screen as it is.
    void AutoScale34() {}

    static void Describe(ClassList<BattleEquip>& it);

    // ---- BattleEquip_Boosts.cpp: choosing boosts --------------------------------------------------------------------

    // In both rows, cell i serves boost i.
    std::vector<Ref<InventoryBoostControl>> arrIBoostCtrl;
    std::vector<Ref<EquippedBoostControl>> arrEBoostCtrl;
    Ref<InventoryBoostControl> curInvtBoostControl;  ///< the one that was tapped last; may be none

    /// Chooses the cell's boost, or opens the bank on it when the player has none.
    void UpdateBoost(InventoryBoostControl& cell);
    /// Gives the cell's boost back to the stock.
    void UpdateBoost(EquippedBoostControl& cell);

    /// Takes the boost of `curInvtBoostControl` from the stock into its cell.
    void BoostEquip();
    /// None when the boost is chosen already, or the player has none.
    Ref<EquippedBoostControl> GetCellCanEquipBoost(BoostItems boost) const;
    /// After a purchase in the bank: chooses the boost, if its cell led there.
    void AutoUseBoost(int idItem);

    // These two give nothing back.
    void UnHighlightBoost(BoostItems boost);
    void ClearBoosts();

    void InventoryBoostItemChange();

    /// The id under which the bank sells a boost; 0 for what is none.
    static int GetIdItemByBoostID(BoostItems boost);
    /// Empty for a boost that the bank does not list.
    static std::string GetNameByBoostID(BoostItems boost);

    // ---- BattleEquip_Play.cpp: into the battle ----------------------------------------------------------------------

    /// Enters the battle, unless there is something to warn of.
    void OnPlayClick();
    /// Has the chosen battle loaded, and counts it. It takes no energy, and needs no screen.
    static void EnterBattle();
    /// Whether the gun that will fight is as strong as the one that the chosen map mission suggests.
    static bool HaveEnoughPowerForBattle();

private:
    // BattleEquip.cpp
    void Hide();
    void LoadingSceneStart();
    void ShowNoArmor();
    bool ShowGlovePicture();
    void ShowGloveStatus(bool isWaiting, bool hasFailed);
    Ref<SceneObject> btnExit, posShowItem, hintDialog;
    Ref<GunSlotView> posShowGun1, posShowGun2;
    Ref<Sprite> iconGre, iconAid;
    Ref<Label> numlbGre, numlbAid;
    Ref<SceneObject> armorLock;  ///< covers the armour until one is owned
    Ref<Sprite> iconArmor, iconUpgradePrice;
    Ref<Label> lbArmorLevel, lbArmorDurability, lbArmorUnlock, lbUpgradePrice, lbRepairPrice;
    Ref<Button> btnRepair;
    Ref<WidgetTween> promoUpgrade;
    Ref<ControlGloveSkin> gloveSkin;
    Ref<Sprite> iconHand;
    Ref<SceneObject> waitingObj, errorObj;  ///< the gloves' picture is being fetched, or cannot be

    // BattleEquip_Boosts.cpp
    friend class ChosenBoostsKeeper;
    void SetBoostsAside();
    void TakeBoostsUpAgain();
    void ShowBoostText(std::string_view name, std::string_view detail);
    Ref<Label> lbBoostName, lbBoostDetail;
    std::vector<Ref<InventoryBoostControl>> boostsSetAside;  ///< chosen when the program went to the background

    // BattleEquip_Play.cpp
    Ref<EnterBattleWarning> battleWarning;
};

}  // namespace game
