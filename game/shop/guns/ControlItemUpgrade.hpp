#pragma once

#include <array>
#include <cstdint>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/shop/guns/ShopRules.hpp"

namespace engine {
class Button;
class Grid;
class Label;
class Sprite;
class Widget;
}  // namespace engine

namespace game {

class ControlItemShopUpgradeEffect;
class ControlShop;
class GunStatRows;
struct GunPart;

/// The shop's page on which the six parts of an owned gun are raised, a level at a time. A level that is paid in cash
/// may have to be delivered: gold skips that wait, and after it the part is collected for nothing. A gun that only
/// pieces make is raised for pieces alone.
/// The money and the deliveries are those of `ZSystem::UpgradeGun`.
class ControlItemUpgrade : public Component {
public:
    void SetDataView(Row<ItemConfig> gun) { itemConfig = gun; }

    /// None keeps the requirements, and `Total` the selected part. While the gun fails the region map's mission,
    /// requirements select and mark the part that helps most.
    void Show(const Requirements& requirements, GunPartType partType);
    void Refresh() { Show(curRequirements, GunPartType::Total); }
    void Hide();

    /// Asks before it pays; `Unknown` collects a part that has arrived.
    void UpgradePart(PriceType priceType);

    void Part_OnClick(GunPartType part) { Show(curRequirements, part); }
    void UpgradeByCash_OnClick() { UpgradePart(PriceType::PriceTypeGame); }
    void UpgradeByGold_OnClick() { UpgradePart(PriceType::PriceTypePay); }
    void UpgradeByMedal_OnClick() { UpgradePart(PriceType::PriceTypeMedal); }
    void UpgradeDone_OnClick() { UpgradePart(PriceType::Unknown); }

    void ComputeIphoneX();

    static void Describe(ClassList<ControlItemUpgrade>& it);

private:
    void OnFrame() override;
    void OnLateFrame() override;

    /// None for a part at its highest level.
    Row<GunPart> NextLevelOf(GunPartType part) const;
    SceneObject& ButtonOf(GunPartType part) const { return *parts.at(static_cast<std::size_t>(part)); }
    Ref<SceneObject> ButtonOf(PriceType priceType) const;

    void ShowOffer(Row<GunPart> next, Delivery delivery);
    void ShowMoneyPrices(const GunPart& next);
    void SayWhatIsMissing(GunPart& next, PriceType priceType) const;
    void ShowCountdown();
    void ShowPart(GunPartType part);
    std::string LevelTextOf(GunPartType part) const;
    void ShowMissionIcon();
    void Upgrade(GunPartType part, int level, PriceType priceType);

    Ref<ControlShop> controlShop;
    Ref<ControlItemShopUpgradeEffect> upgradeEffect;
    Ref<SceneObject> cu_BtnBack;
    Ref<Widget> cu_PartList;  ///< the parts share its width
    Ref<Widget> highLight;
    /// By `GunPartType`, each with the children "Name", "Level", "Bar/Front", "Warning" and "Warning/Text".
    std::array<Ref<SceneObject>, static_cast<std::size_t>(GunPartType::Total)> parts;
    Ref<Grid> grid;
    Ref<SceneObject> upgradeDoneBtn, upgradeTimerBtn, upgradeCashBtn, upgradeGoldBtn, upgradeMedalBtn, upgradePiecesBtn;
    Ref<Label> upgradeTimerBtn_Text, upgradeCashBtn_Price, upgradeCashBtn_Delay;
    Ref<Label> upgradeGoldBtn_Text, upgradeGoldBtn_Price, upgradeMedalBtn_Price, upgradePiecesBtn_Price;
    Ref<GunStatRows> statInfo;
    Ref<Sprite> missionIcon;

    Row<ItemConfig> itemConfig;
    Requirements curRequirements;
    GunPartType curPartType = GunPartType::Ammo;
    GunPartType recPartType = GunPartType::Total;  ///< the recommended one
    // While the selected part is on its way.
    std::int64_t timer = 0;  ///< the delivery's end; 0 for none
    Row<GunPart> gunPart;
    std::int64_t secondsShown = 0;
};

}  // namespace game
