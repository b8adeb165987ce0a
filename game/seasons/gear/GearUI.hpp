#pragma once

#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/payments/PriceType.hpp"
#include "game/seasons/gear/GearType.hpp"

namespace engine {
class Button;
class Grid;
class Label;
class Particles;
class Sprite;
}  // namespace engine

namespace game {

class GearItem;
class Player3DUI;
class RankIconControl;
class TabControl;

/// The screen where the player buys, improves and puts on PvP gear: a tab for each place, the pieces for it as cards,
/// and a figure that wears the selection. It asks for the PvP bundle, which has the figure and the pictures.
class GearUI : public Component {
public:
    void Show();
    void Hide();

    /// The card of a piece; none for an unknown one.
    Ref<GearItem> GetGearById(int id) const;
    /// Selects a card, which does not put the piece on.
    void OnGearClick(Ref<GearItem> item);

    static void Describe(ClassList<GearUI>& it);

private:
    void Init();
    void MakeFigure();
    void Refresh();

    void OnTabSelect();
    void OnTabChange(int tabindex);
    void Select(Ref<GearItem> item);
    Ref<GearItem> SelectedItem() const;

    void RefreshItemInfo(const GearItem& item);
    void ShowPoints(const GearItem& item);
    void ShowOffer(const GearItem& item);
    void ShowOwned(const GearItem& item);

    void OnBtnBuyMedal();
    void OnBtnBuyGold();
    void OnBtnUpgrade();
    void OnBtnEquip();
    void AskToBuy(PriceType currency, int price);
    void Buy(PriceType currency, int price);
    void Upgrade(int price);

    Ref<GearItem> gearItemTemplate;
    Ref<Grid> gridItems;
    Ref<Label> Name, gearPoint;
    Ref<Sprite> pointBar, pointGain;  ///< filled up to the share of what the best piece for that place can reach
    Ref<Label> lbLevel;
    Ref<Sprite> levelBar;
    Ref<SceneObject> lockBtnMedal;  ///< tells from which level medals buy the piece
    Ref<Button> btnBuyMedal, btnBuyGold, btnUpgrade, btnEquip;
    Ref<Label> lbPriceMedal, lbPriceGold, lbPriceUpgrade, lbEquip, lbUnlockAtLevel;
    Ref<RankIconControl> rankIconControl;
    Ref<Grid> gridButtons;
    Ref<SceneObject> player3DRoot;
    Ref<Player3DUI> player3D;
    Ref<TabControl> Tabs;
    Ref<Particles> upgradeEffect;

    bool init = false;
    std::vector<Ref<GearItem>> items;  ///< in table order
    OrderedMap<int, Ref<GearItem>> gearSelectByTab;
    GearType curTabSelect = GearType::Head;
};

}  // namespace game
