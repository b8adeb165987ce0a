#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/shop/guns/ShopRules.hpp"

namespace engine {
class Button;
class Grid;
class Label;
class Widget;
class WidgetTween;
}  // namespace engine

namespace game {

class ControlItemShopUpgradeEffect;
class ControlShop;
class CtrProgressItemShop;
class GunStatRows;
class TextChangeEffect;
class UIRotateObject;
class ZMiniLoading;
enum class DNATransactionBuy;

/// The shop's chosen gun: its turning model, its facts, and the buttons that buy, craft, equip and upgrade it.
class ControlInfoItemShop : public Component {
public:
    /// The entries of an upgrade row's `progressShow`.
    enum class GunAttribute { DMG, ACC, RATE, RELOAD, FATAL };

    Row<ItemConfig> itemConfig;  ///< the gun on show; may be none
    Ref<ControlItemShopUpgradeEffect> upgradeeffect;
    float wShit = 12;       ///< the width of a segment of a `CtrProgressItemShop`
    float wShitAdd = 0.5f;  ///< what its frame adds to that of all segments

    // ---- ControlInfoItemShop.cpp: showing ---------------------------------------------------------------------------

    void SetDataView(Row<ItemConfig> gun, bool useFlyEffect);
    /// Also fetches a model that is missing; until it is there, the gun has no buttons.
    void Refresh();
    void ShowShopPrice();
    /// Shows the pieces collected of a gun that is crafted.
    void UpdateStatusPiece();

    void OnOpenSkinClick();
    void OnCloseSkinClick();
    void OnCloseSkinDetailClick();

    static void Describe(ClassList<ControlInfoItemShop>& it);

    // ---- ControlInfoItemShop_Actions.cpp: each acts on the gun on show ----------------------------------------------

    /// For the shop's price, or for the unlock price. Each asks; its twin ending in "OK" pays and gives, or does
    /// neither.
    void BuyThisItem();
    void UnlockClick();
    // The price that was asked for holds, also when it has changed meanwhile.
    void BuyThisItemOK(GunPrice agreed);
    void UnlockThisItemOK(GunPrice agreed, bool isSalePrice);
    void CraftClick();
    void EquipThisItem();
    /// Opens the page of parts, on one that has arrived.
    void UpgradeThisItem();
    void BuySomeBullet();
    void GoWorldOPS();
    void CheatGetGunWorldOPS();

    static bool IsPlayerHaveThis(int id);
    static bool IsPlayerEquippedThis(int id);

    // ---- ControlInfoItemShop_Levels.cpp: prices, and the level of a whole gun ---------------------------------------

    /// Of the gun; once it is owned, of its next level.
    static int GetCurPrice(const ItemConfig& gun);
    static int GetCurTypePrice(const ItemConfig& gun);
    /// -1 for a gun that is not owned.
    static int GetCurAmmoPrice(const ItemConfig& gun);
    static int GetCurTypeAmmoPrice(const ItemConfig& gun);
    bool IsCanBuyMoreAmmo() const { return itemConfig && GetCurAmmoPrice(*itemConfig) >= 0; }

    /// With `buffStar`, the stars of the gun's skin count too.
    int GetLevelItem(bool buffStar) const;
    int GetMaxLevelItem() const;
    bool IsEquipMaxUpgrade() const { return GetLevelItem(false) >= GetMaxLevelItem(); }
    /// If not, `lbLevelLockUpgrade` shows the rank that it takes.
    bool IsCanUpgradeByRank(int idItem);
    /// Raises it by one. Nothing calls it.
    void UpgradeThisItemOK();

    /// The three numbers of an attribute's bar; one that the row lacks is 0.
    static int GetBaseProgress(const ItemConfig& gun, GunAttribute attribute);
    static int GetAddProgress(const ItemConfig& gun, GunAttribute attribute);
    static int GetRemainProgress(const ItemConfig& gun, GunAttribute attribute);
    void SetValueProgress(CtrProgressItemShop& bar, GunAttribute attribute) const;

private:
    /// The gun's own pieces, and how many make it.
    struct Pieces {
        int collected = 0;
        int needed = 0;
    };

    // ControlInfoItemShop.cpp
    void OnFrame() override;
    void OnLateFrame() override;
    void FetchModel();
    void UpdateGun3DDisplay();
    void HideAllGun();
    void ShowSale();
    void CountSaleDown();
    void ShowAmmo();
    void SetStatusBTN();
    void ShowPurchaseButtons(bool isOffered);

    // ControlInfoItemShop_Actions.cpp
    std::optional<Pieces> PiecesOfGun() const;
    void Sell(GunPrice price, bool isSalePrice);
    void GrantGun();
    void SayPiecesAreMissing();
    static void ReportPurchase(DNATransactionBuy kind, const std::string& itemId, std::string received, GunPrice price);

    Ref<ControlShop> controlShop;
    Ref<Label> gunName, region, description;
    Ref<GunStatRows> statInfo;

    // The model.
    Ref<Widget> stage;  ///< the room that it has
    Ref<SceneObject> gun3droot;
    Ref<UIRotateObject> rotateGun;
    Ref<WidgetTween> tweenPosGun;
    Ref<ZMiniLoading> downloadingStatus;
    Ref<SceneObject> errorObj;
    OrderedMap<int, Ref<SceneObject>> listgun3D;  ///< those made so far, by gun
    int lastGunShow = -1;
    std::vector<std::string> currentGunDownloading;  ///< bundle files

    // The buttons of an owned gun: left equips, right upgrades.
    Ref<Grid> buttonGrid;
    Ref<Button> btnLeft, btnRight;
    Ref<Label> lbLeft, lbLevelLockUpgrade;
    Ref<SceneObject> btnAmmo, iconCashOBAmmo, iconGoldOBAmmo;
    Ref<TextChangeEffect> priceAmmo;
    Ref<Label> curAmmolb;
    Ref<SceneObject> btnSkins;  ///< only for a gun that has any, owned or not

    // Those of a gun that is not owned.
    Ref<SceneObject> goWithCash, goLockWithCash;  ///< the lock covers the button before the gun's region
    Ref<Label> priceWithCash, tipLockWithCash;
    Ref<SceneObject> lockBuyGO, iconGameMoneyUnlock, iconPayMoneyUnlock, iconPieceGunUnlock;
    Ref<Label> priceUnlocklb, textUnlocklb;
    Ref<SceneObject> btnWorldOPS, btnWorldOPSCheatGun;
    Ref<Label> lbWQGunInfo;

    // A sale: the discount with its countdown, and the price before it.
    Ref<SceneObject> goSale_Left, goSale_Right, iconGameMoneyOld, iconPayMoneyOld;
    Ref<Label> saleText, remainTime, priceOld;
    std::int64_t saleSecondsShown = -1;
};

}  // namespace game
