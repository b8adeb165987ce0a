#include "game/battle/player/OverHeatUIControl.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// By `LevelOverHeat`.
constexpr std::array HeatColours{Colour::FromBytes(45, 188, 62), Colour::FromBytes(255, 235, 4),
                                 Colour::FromBytes(255, 128, 0), Colour::FromBytes(255, 0, 0)};

Colour ColourOfHeat(LevelOverHeat level) { return HeatColours.at(static_cast<std::size_t>(level)); }

Row<UpgradeWeaponRecord> RecordAtPlayersLevel(int gunId) {
    return ConfigManager::instance()->configUpgradeItem()->GetConfigByIdLevel(gunId, ZUtil::GetLevelItem(gunId));
}

/// Below 0 once the gun has cooled. A text that is no number counts as cool.
std::int64_t SecondsUntilCool(int gunId) {
    const std::string* stored = ZSystem::instance()->userData->inventoryOverHeat.Find(gunId);
    const std::int64_t coolAt = stored ? ParseWhole<std::int64_t>(*stored).value_or(0) : 0;
    return Add(coolAt, -ZUtil::GetNumberOfSecondsFromMilestone());
}

void StoreCoolIn(int gunId, std::int64_t seconds) {
    ZSystem::instance()->userData->inventoryOverHeat[gunId] =
        ToText(ZUtil::GetNumberOfSecondsFromMilestone() + seconds);
}

/// 0 is cool and 1 full heat. A gun that needs no time to cool is always cool.
float HeatOf(Row<UpgradeWeaponRecord> gun, std::int64_t secondsUntilCool) {
    if (!gun || gun->coolDownSecondsFullHeat < 1 || secondsUntilCool < 1) return 0;
    return static_cast<float>(secondsUntilCool) / static_cast<float>(gun->coolDownSecondsFullHeat);
}

void Write(Ref<Label> label, std::string_view text) {
    if (label) label->SetText(text);
}

}  // namespace

void OverHeatUIControl::Describe(ClassList<OverHeatUIControl>& it) {
    FIELDS(progressOH, progressOHEff, myProgress, timeLB, priceCD, goCD, backBtnCoolDown, picSprite, nameItem,
           lbPercentDecr);
    METHODS(OnCoolDownGunClick);
}

void OverHeatUIControl::OnCreate() { Write(lbPercentDecr, ""); }

void OverHeatUIControl::OnEnable() {
    if (idGunOH != 0) ForceRefreshView();
}

void OverHeatUIControl::OnPause(bool paused) {
    if (!paused) OnEnable();
}

void OverHeatUIControl::OnFrame() {
    if (isUpdateUI) RefreshView();
}

// ---- On the map

void OverHeatUIControl::SetData(int gunId) {
    idGunOH = gunId;
    upgradeWeaponRecord = RecordAtPlayersLevel(gunId);
    timeRemainCoolDown = SecondsUntilCool(gunId);
    // A clock that was set back must not leave the gun hot for longer than a full cooling.
    if (upgradeWeaponRecord && timeRemainCoolDown > upgradeWeaponRecord->coolDownSecondsFullHeat) {
        timeRemainCoolDown = upgradeWeaponRecord->coolDownSecondsFullHeat;
        StoreCoolIn(gunId, timeRemainCoolDown);
    }
    isUpdateUI = true;
    lastTimeRemain = -1;
    RefreshView();
    if (picSprite) ShowGun();
}

void OverHeatUIControl::ShowGun() {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(idGunOH);
    picSprite->SetSpriteName(gun ? gun->picName : "Empty");
    if (!gun) return;
    ZUtil::CheckAtlatHaveSprite(picSprite);
    picSprite->NaturalSize();
    Write(nameItem, ZUtil::GetString(gun->idName));
}

void OverHeatUIControl::RefreshView() {
    if (!upgradeWeaponRecord) {
        if (progressOH) progressOH->Object().SetLocalScale(1);
        return;
    }
    timePast += Clock::FrameTime();
    if (timePast > 1) {
        --timePast;
        --timeRemainCoolDown;
    }
    timeRemainCoolDown = std::max<std::int64_t>(timeRemainCoolDown, 0);
    isUpdateUI = timeRemainCoolDown > 0;
    if (std::exchange(lastTimeRemain, timeRemainCoolDown) == timeRemainCoolDown) return;

    const float heat = HeatOf(upgradeWeaponRecord, timeRemainCoolDown);
    coolDownPrice = RepairPrice(heat, upgradeWeaponRecord->coolDownPriceFullHeat);
    Write(lbPercentDecr, "");
    Write(timeLB, isUpdateUI ? ZUtil::TimeToString(Saturated<int>(timeRemainCoolDown)) : "");
    Write(priceCD, ZUtil::GetStringFormatNum(coolDownPrice));
    if (myProgress) {
        myProgress->SetValue(heat);
    } else if (progressOH) {
        ShowBar(heat);
    }
}

void OverHeatUIControl::ShowBar(float heat) {
    int percentLeft = 0;
    const Colour tint = ColourOfHeat(ZSystem::instance()->GetOverHeatLevel(idGunOH, percentLeft));
    progressOH->SetColour(tint);
    for (const Ref<Sprite> bar : {progressOH, progressOHEff})
        if (bar) bar->Object().SetLocalScale({Clamp01(1 - heat), 1, 1});
    if (backBtnCoolDown) backBtnCoolDown->SetColour(tint.WithAlpha(backBtnCoolDown->Alpha()));

    ShowDamageLoss(percentLeft);
    if (lbPercentDecr && goCD) goCD->SetLocalEuler({0, percentLeft == 100 ? 90 : 0, 0});
}

void OverHeatUIControl::ShowDamageLoss(int percentLeft) {
    Write(lbPercentDecr, percentLeft == 100 ? "" : "-" + ToText(100 - percentLeft) + "% " + ZUtil::GetString("DMG"));
}

int OverHeatUIControl::RepairPrice(float heat, std::uint32_t fullPrice) {
    const int tenths = std::clamp(Whole(heat * 100) / 10 + 1, 1, 10);
    return Saturated<int>(std::int64_t{fullPrice} * tenths / 10);
}

void OverHeatUIControl::OnCoolDownGunClick() {
    if (timeRemainCoolDown <= 0) return;
    ZMessageBox::instance()->Show({.type = ZMessageType::QuestionBuyWithPrice,
                                   .title = NoticeTitle(),
                                   .caption = "Do you want to repair",
                                   .yesAction = On(this, &OverHeatUIControl::Repair),
                                   .noAction = ZMessageBox::Closing(),
                                   .priceQuestion = coolDownPrice,
                                   .priceTypeQuestion = PriceType::PriceTypeGame,
                                   .idGun = idGunOH});
}

void OverHeatUIControl::Repair() {
    const Ref<ZSystem> hub = ZSystem::instance();
    ZMessageBox::instance()->Hide();
    const int price = coolDownPrice;
    // The gun may have cooled while the question stood.
    if (SecondsUntilCool(idGunOH) <= 0 || !hub->AddGameMoney(-price)) return;

    StoreCoolIn(idGunOH, 0);
    ForceRefreshView();
    if (const Ref<ControlShop> shop = ControlShop::IfMade()) shop->RefreshItemLastClick();
    DailyQuestManager::Counter(DailyQuestType::RepairGun);
    DeltaDNATrackingMng::Transaction_BuySomethings(
        DNATransactionBuy::REPAIR_WEAPON, hub->level(), "",
        {{DNAPackageType::VIRTUAL_ITEM, "RepairedWeapon", "GRIND", 1}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, "GAME_CASH", "PREMIUM", price}}, -1);
    hub->SaveChange();
}

// ---- In a battle

void OverHeatUIControl::GetDataIngame() {
    for (const auto& [slot, gunId] : ZSystem::instance()->userData->equipedItems)
        dicPercentProgress[gunId] = HeatOf(RecordAtPlayersLevel(gunId), SecondsUntilCool(gunId));
}

float OverHeatUIControl::HeatInBattle(int gunId) const {
    const float* heat = dicPercentProgress.Find(gunId);
    return heat ? *heat : 0;
}

float OverHeatUIControl::GetPercentDamageIngame(int gunId) const {
    int percentLeft = 0;
    ZSystem::GetOverHeatLevel(gunId, percentLeft, Whole(HeatInBattle(gunId) * 100));
    return static_cast<float>(percentLeft) / 100;
}

void OverHeatUIControl::RefreshInGame(int gunId) {
    const float heat = Clamp01(HeatInBattle(gunId));
    int percentLeft = 0;
    const LevelOverHeat level = ZSystem::GetOverHeatLevel(gunId, percentLeft, Whole(heat * 100));
    ShowDamageLoss(percentLeft);
    if (!myProgress) return;
    myProgress->SetValue(heat);
    if (const Ref<Sprite> front = myProgress->fore->Get<Sprite>()) front->SetColour(ColourOfHeat(level));
}

}  // namespace game
