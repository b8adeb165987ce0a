#include "game/shop/guns/ControlItemUpgrade.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/config/map/ConfigMapIcon.hpp"
#include "game/config/map/ConfigRegionMap.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/GunRecords.hpp"
#include "game/hub/TextIds.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/requirements/BattleRequireWarning.hpp"
#include "game/shop/guns/ControlItemShopUpgradeEffect.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/ControlWeaponStats.hpp"
#include "game/shop/guns/TextIds.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {
namespace {

constexpr std::uint16_t EffectOfAllGuns = 0;
constexpr float GapBetweenParts = 8;

/// `Total` while the equipped gun will do for the mission that the region map has selected.
GunPartType PartThatTheMissionNeeds() {
    const Ref<RegionMap> map = RegionMap::instance();
    if (!map || map->CheckRequirementForStartBattle()) return GunPartType::Total;
    return map->battleRequireWarning->GetBestPartToUpgrade(GunInSlot(FirstSlot));
}

int PriceOfLevel(GunPart& level, PriceType currency, bool isOnItsWay) {
    if (currency == PriceType::PriceTypeGame) return level.cash;
    if (currency == PriceType::PriceTypeMedal) return level.medal;
    return isOnItsWay ? level.skip_cost_by_time() : level.gold;
}

}  // namespace

void ControlItemUpgrade::Describe(ClassList<ControlItemUpgrade>& it) {
    FIELDS(controlShop, upgradeEffect, cu_BtnBack, cu_PartList, highLight, parts, grid, upgradeDoneBtn, upgradeTimerBtn,
           upgradeCashBtn, upgradeGoldBtn, upgradeMedalBtn, upgradePiecesBtn, upgradePiecesBtn_Price,
           upgradeTimerBtn_Text, upgradeCashBtn_Price, upgradeCashBtn_Delay, upgradeGoldBtn_Text, upgradeGoldBtn_Price,
           upgradeMedalBtn_Price, statInfo, missionIcon);
    METHODS(Part_OnClick, UpgradeByCash_OnClick, UpgradeByGold_OnClick, UpgradeByMedal_OnClick, UpgradeDone_OnClick);
}

void ControlItemUpgrade::ComputeIphoneX() { MoveClearOfNotch(*cu_BtnBack); }

Row<GunPart> ControlItemUpgrade::NextLevelOf(GunPartType part) const {
    return PartsOfGun(itemConfig->idItem)->GetGunPartByLevel(part, PartLevelOf(itemConfig->idItem, part) + 1);
}

// ---- Showing

void ControlItemUpgrade::Show(const Requirements& requirements, GunPartType partType) {
    Object().SetOn(true);
    if (requirements) curRequirements = requirements;
    recPartType = requirements ? PartThatTheMissionNeeds() : GunPartType::Total;
    if (recPartType != GunPartType::Total) curPartType = recPartType;
    if (partType != GunPartType::Total) curPartType = partType;
    highLight->Object().PutUnder(ButtonOf(curPartType), Keep::Local);

    const Row<GunPart> next = NextLevelOf(curPartType);
    ShowOffer(next, next ? Delivery::Of(itemConfig->idItem, curPartType) : Delivery{});
    statInfo->Show(itemConfig->idItem, curRequirements, next ? curPartType : GunPartType::Total);
    for (int part = 0; part < NumberOf(GunPartType::Total); ++part) ShowPart(GunPartType{part});
    ShowMissionIcon();
}

void ControlItemUpgrade::Hide() {
    Object().SetOn(false);
    curRequirements.reset();
    controlShop->RefreshAllItem();
    ZSystem::instance()->CallGunUpgradesArrived();
}

void ControlItemUpgrade::ShowOffer(Row<GunPart> next, Delivery delivery) {
    const bool isRunning = delivery.state == Delivery::State::Running;
    const bool isForSale = next && delivery.state == Delivery::State::None;
    const GunPieces pieces = GunPieces::Of(itemConfig->idItem);
    const bool isForMoney = isForSale && pieces.perLevel == 0;
    upgradeDoneBtn->SetOn(delivery.state == Delivery::State::Arrived);
    upgradeTimerBtn->SetOn(isRunning);
    upgradeCashBtn->SetOn(isForMoney && next->cash > 0);
    upgradeGoldBtn->SetOn(isRunning || (isForMoney && next->gold > 0));
    upgradeMedalBtn->SetOn(isForMoney && next->medal > 0);
    upgradePiecesBtn->SetOn(isForSale && !isForMoney);
    upgradePiecesBtn_Price->SetText(Fill("{0}/{1}", pieces.held, pieces.perLevel));
    grid->LayOut();

    upgradeGoldBtn_Text->SetText(isRunning ? "UPGRADE NOW" : "UPGRADE");
    timer = delivery.end;
    gunPart = isRunning ? next : nullptr;
    if (isRunning) ShowCountdown();
    if (isForMoney) ShowMoneyPrices(*next);
}

void ControlItemUpgrade::ShowMoneyPrices(const GunPart& next) {
    const bool isDelivered = next.delivery_time > 0;
    upgradeCashBtn->Get<Button>()->SetNormalSprite(isDelivered ? "button-orange" : "button-green");
    upgradeCashBtn_Delay->Object().SetOn(isDelivered);
    upgradeCashBtn_Delay->SetText(
        Fill(ZUtil::GetString("Delivery in {0}"), ZUtil::SecondToShortString(next.delivery_time)));
    upgradeCashBtn_Price->SetText(ZUtil::GetStringFormatNum(next.cash));
    upgradeGoldBtn_Price->SetText(ZUtil::GetStringFormatNum(next.gold));
    upgradeMedalBtn_Price->SetText(ZUtil::GetStringFormatNum(next.medal));
}

void ControlItemUpgrade::OnFrame() {
    if (!gunPart || upgradeEffect->IsPlaying()) return;
    // The hub marks an arrival, and brings it nearer when the clock was put back.
    if (Delivery::Of(itemConfig->idItem, curPartType).end != timer) return Refresh();
    if ((Date{timer} - Clock::Utc()).WholeSeconds() != secondsShown) ShowCountdown();
}

/// Spreads the parts over the window, whose width may change at any time.
void ControlItemUpgrade::OnLateFrame() {
    const float step = (cu_PartList->Width() + GapBetweenParts) / static_cast<float>(parts.size());
    const float width = step - GapBetweenParts;
    if (highLight->Width() == width) return;
    highLight->SetWidth(width);
    float x = (width - cu_PartList->Width()) / 2;
    for (const Ref<SceneObject> button : parts) {
        button->Get<Widget>()->SetWidth(width);
        button->SetLocalPosition({std::exchange(x, x + step), 0, 0});
    }
}

void ControlItemUpgrade::ShowCountdown() {
    const Duration left = Date{timer} - Clock::Utc();
    secondsShown = left.WholeSeconds();
    upgradeTimerBtn_Text->SetText(ZUtil::TimeToString(left));
    upgradeGoldBtn_Price->SetText(ZUtil::GetString("Skip") + " " +
                                  ZUtil::GetStringFormatNum(gunPart->skip_cost_by_time()));
}

void ControlItemUpgrade::ShowPart(GunPartType part) {
    const int gunId = itemConfig->idItem;
    const SceneObject& button = ButtonOf(part);
    button.Child("Level")->Get<Label>()->SetText(LevelTextOf(part));
    const int highest = std::max(PartsOfGun(gunId)->NumPartLevels(part), 1);
    button.Child("Bar/Front")
        ->Get<Sprite>()
        ->SetFill(static_cast<float>(PartLevelOf(gunId, part)) / static_cast<float>(highest));

    const bool hasArrived = Delivery::Of(gunId, part).state == Delivery::State::Arrived;
    button.Child("Warning")->SetOn(hasArrived || part == recPartType);
    button.Child("Warning/Text")->Get<Label>()->SetText(ZUtil::GetString(hasArrived ? "Arrived" : "Recommended"));
}

std::string ControlItemUpgrade::LevelTextOf(GunPartType part) const {
    if (!NextLevelOf(part)) return "Level max";
    const int level = PartLevelOf(itemConfig->idItem, part);
    if (Delivery::Of(itemConfig->idItem, part).state == Delivery::State::Running)
        return Fill(ZUtil::GetString("Upgrading to level {0}"), level + 1);
    if (part == curPartType) return Fill(ZUtil::GetString("Upgrade to level {0}"), level + 1);
    return level > 0 ? Fill(ZUtil::GetString("Level {0}"), level) : "";
}

void ControlItemUpgrade::ShowMissionIcon() {
    missionIcon->Object().SetOn(false);
    const Ref<RegionMap> map = RegionMap::instance();
    if (!curRequirements || !map) return;

    const Ref<ConfigManager> tables = ConfigManager::instance();
    const auto points = tables->configRegionMap()->GetRegionMapRecordsByRegionId(RegionMap::GetCurRegionId());
    const auto place = static_cast<std::size_t>(map->GetCurMissionType());
    const Row<IconRecord> icon =
        place < points.size() ? tables->configMapIcon()->GetIconRecord(points[place]->iconId) : nullptr;
    if (!icon) return;
    missionIcon->SetSpriteName(icon->spriteName_Disable);
    missionIcon->Object().SetOn(true);
}

// ---- Buying

Ref<SceneObject> ControlItemUpgrade::ButtonOf(PriceType priceType) const {
    switch (priceType) {
    case PriceType::PriceTypeGame: return upgradeCashBtn;
    case PriceType::PriceTypePay: return upgradeGoldBtn;
    case PriceType::PriceTypeMedal: return upgradeMedalBtn;
    default: return nullptr;
    }
}

void ControlItemUpgrade::UpgradePart(PriceType priceType) {
    // The selection may move while the question stands: the answer is for the level that was asked about.
    const GunPartType part = curPartType;
    const int level = PartLevelOf(itemConfig->idItem, part) + 1;
    if (priceType == PriceType::Unknown) {
        if (Delivery::Of(itemConfig->idItem, part).state == Delivery::State::Arrived) Upgrade(part, level, priceType);
        return;
    }
    const Row<GunPart> next = NextLevelOf(part);
    if (!next) return;
    const bool isOnItsWay = Delivery::Of(itemConfig->idItem, part).state == Delivery::State::Running;
    const bool isForPieces = !isOnItsWay && GunPieces::Of(itemConfig->idItem).perLevel > 0;
    ShowPriceBox(ButtonOf(part).Child("Name")->Get<Label>()->Text(), TextId::UpgradeQuestion, priceType,
                 isForPieces ? 0 : PriceOfLevel(*next, priceType, isOnItsWay),
                 On(this, [this, part, level, priceType] { Upgrade(part, level, priceType); }));
}

void ControlItemUpgrade::SayWhatIsMissing(GunPart& next, PriceType priceType) const {
    const bool isOnItsWay = Delivery::Of(next.gun_id, GunPartType{next.type}).state == Delivery::State::Running;
    if (!isOnItsWay && GunPieces::Of(next.gun_id).perLevel > 0)
        return ShowOkBox(ZUtil::GetString(TextId::LevelNeedsPieces));
    CheckAffordable({priceType, PriceOfLevel(next, priceType, isOnItsWay)});
}

void ControlItemUpgrade::Upgrade(GunPartType part, int level, PriceType priceType) {
    ZSystem& hub = *ZSystem::instance();
    const Row<InfoGun> gun = hub.userData->GetInfoGunById(itemConfig->idItem);
    const Row<GunPart> next = NextLevelOf(part);
    if (!gun || !next || next->level != level) return;
    gun->LevelOf(part) = level - 1;  // differs only in a damaged profile

    if (!hub.UpgradeGun(gun, part, ButtonOf(priceType), priceType, false)) return SayWhatIsMissing(*next, priceType);
    if (gun->LevelOf(part) < level) return Show(curRequirements, part);

    upgradeEffect->UpgradeFinish->Stop();
    const Ref<Label> levelText = ButtonOf(part).Child("Level")->Get<Label>();
    if (!upgradeEffect->StartEffectUpgradeGun(EffectOfAllGuns, On(this, &ControlItemUpgrade::Refresh), levelText))
        Refresh();
}

}  // namespace game
