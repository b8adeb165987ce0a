#pragma once

#include <optional>

#include "engine/core/Date.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/payments/PurchaseItems.hpp"
#include "game/shop/mods/ModInventory.hpp"

namespace engine {
class Grid;
class Label;
class Slider;
class Sprite;
}  // namespace engine

namespace game {

class ModInventoryControl;
struct ModSlot;

/// The mod screen's popup. One panel tells of a mod and equips or unequips it; the other sells a locked slot.
class ModInventoryPopup : public Component {
public:
    /// Asks for a save too.
    void HidePopup();

    static void Describe(ClassList<ModInventoryPopup>& it);

    // ---- ModInventoryPopup.cpp: a mod.

    void ShowPopupModInventory(const ModInventory& entry);
    void ShowPopupModInSlot(const ModSlot& slot);
    void OnClickEquip();
    void OnClickUnEquip();

    // ---- ModInventoryPopup_Unlock.cpp: a locked slot.

    void ShowPopupUnlockSlot(const ModSlot& slot);
    void OnClickUnlockGold();
    void OnClickConfirmUnlock();
    void OnClickCancelConfirm();
    void OnClickUnlockMoney();
    void OnClickPVP();

    /// After the purchase has opened the slot that is sold as this product; the screen may be closed.
    static void OnFinishUnlockSlotByPaying(PurchaseItems purItem);

private:
    enum class status { none, unlockGold };

    void OnFrame() override;
    ModSlot& modslot() const;
    void ShowMod(const ModInventory& mod, std::optional<int> inSlot);
    void UpdateModInfo();
    void ShowProgress();
    void ShowTimeLeft();
    void UnEquip();
    void CloseAfterChange();
    void CheatUpLevel() { CheatLevel(1); }
    void CheatDownLevel() { CheatLevel(-1); }
    void CheatLevel(float step);
    void ShowTerms(status state);

    Ref<ModInventoryControl> modInventoryControl;
    std::optional<int> slotId;  ///< none for a mod of the inventory

    Ref<SceneObject> equip, btnEquip, btnUnEquip, goRemainingTime, goCheat;
    Ref<Label> modName, modCategoryDes, modInfo, modLevel, modUpgradeProgress, remainingTime, limitedTimeDes;
    Ref<Sprite> modBG, modBGEff, modIcon;
    Ref<Slider> modProgress;
    Colour colorUpgradeable, colorLimitedTime;
    ModInventory modinventory;  ///< a copy of the mod shown
    std::optional<Duration> shownTime;

    Ref<SceneObject> unlock, btnCloseUL, btnUnlockGold, btnUnlockPay, btnPVP, btnCancel, btnCancelConfirm, btnConfirm;
    Ref<Grid> unlockButtons;
    Ref<Label> unlockTitle, unlockInfo, lbPriceGold, lbPricePaying, unlockGoldPrice;
    status stUnlockConfirm = status::none;
};

}  // namespace game
