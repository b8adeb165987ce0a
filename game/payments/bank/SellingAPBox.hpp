#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/hub/enums/ActionPointType.hpp"
#include "game/payments/SellingAPType.hpp"

namespace engine {
class Button;
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// Refills an energy pool: to the brim for gold, or by one point for a video.
class SellingAPBox : public Component {
public:
    /// Makes it at the first call.
    static Ref<SellingAPBox> instance();

    void Show(SellingAPType type);
    void Hide();
    void Init() { Hide(); }

    /// With a short purse the box stays open, behind the not-enough dialog.
    void OnRefillByGoldClick();
    void OnIncreaseAPByVideoAdsClick();

    static void Describe(ClassList<SellingAPBox>& it);

private:
    void ComputeGoldForFullFill(ActionPointType mainPool);
    void CheckAdsButtonStatus();

    Ref<Sprite> iconEnergyPanelBuy, iconEnergyPanelAds;
    Ref<Label> goldPrice, goldRefillNumAP, lbDesAds;
    Ref<Button> btnGold, btnAds;

    int reqGolds = 0;  ///< the price shown, which is the price taken
    SellingAPType currentType = SellingAPType::OFFLINE;
};

}  // namespace game
