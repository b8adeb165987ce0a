#include "game/battle/player/OverHeatUIControl.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// By `LevelOverHeat`.
constexpr std::array HeatColours{Colour::FromBytes(45, 188, 62), Colour::FromBytes(255, 235, 4),
                                 Colour::FromBytes(255, 128, 0), Colour::FromBytes(255, 0, 0)};

Colour ColourOfHeat(LevelOverHeat level) { return HeatColours.at(static_cast<std::size_t>(level)); }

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
    heat = GunHeat::Of(gunId);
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
    if (!heat.gun) {
        if (progressOH) progressOH->Object().SetLocalScale(1);
        return;
    }
    timePast += Clock::FrameTime();
    if (timePast > 1) {
        --timePast;
        --heat.secondsUntilCool;
    }
    heat.secondsUntilCool = std::max<std::int64_t>(heat.secondsUntilCool, 0);
    isUpdateUI = heat.secondsUntilCool > 0;
    if (std::exchange(lastTimeRemain, heat.secondsUntilCool) == heat.secondsUntilCool) return;

    coolDownPrice = heat.RepairPrice();
    Write(lbPercentDecr, "");
    Write(timeLB, isUpdateUI ? ZUtil::TimeToString(Saturated<int>(heat.secondsUntilCool)) : "");
    Write(priceCD, ZUtil::GetStringFormatNum(coolDownPrice));
    if (myProgress) {
        myProgress->SetValue(heat.Share());
    } else if (progressOH) {
        ShowBar(heat.Share());
    }
}

void OverHeatUIControl::ShowBar(float share) {
    int percentLeft = 0;
    const Colour tint = ColourOfHeat(ZSystem::instance()->GetOverHeatLevel(idGunOH, percentLeft));
    progressOH->SetColour(tint);
    for (const Ref<Sprite> bar : {progressOH, progressOHEff})
        if (bar) bar->Object().SetLocalScale({Clamp01(1 - share), 1, 1});
    if (backBtnCoolDown) backBtnCoolDown->SetColour(tint.WithAlpha(backBtnCoolDown->Alpha()));

    ShowDamageLoss(percentLeft);
    if (lbPercentDecr && goCD) goCD->SetLocalEuler({0, percentLeft == 100 ? 90 : 0, 0});
}

void OverHeatUIControl::ShowDamageLoss(int percentLeft) {
    Write(lbPercentDecr, percentLeft == 100 ? "" : "-" + ToText(100 - percentLeft) + "% " + ZUtil::GetString("DMG"));
}

void OverHeatUIControl::OnCoolDownGunClick() {
    if (heat.secondsUntilCool <= 0) return;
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
    ZMessageBox::instance()->Hide();
    if (!GunHeat::Repair(idGunOH, coolDownPrice)) return;
    ForceRefreshView();
    if (const Ref<ControlShop> shop = ControlShop::IfMade()) shop->RefreshItemLastClick();
}

// ---- In a battle

void OverHeatUIControl::GetDataIngame() {
    for (const auto& [slot, gunId] : Profile().equipedItems) dicPercentProgress[gunId] = GunHeat::Of(gunId).Share();
}

float OverHeatUIControl::HeatInBattle(int gunId) const {
    const float* share = dicPercentProgress.Find(gunId);
    return share ? *share : 0;
}

float OverHeatUIControl::GetPercentDamageIngame(int gunId) const {
    int percentLeft = 0;
    ZSystem::GetOverHeatLevel(gunId, percentLeft, Whole(HeatInBattle(gunId) * 100));
    return static_cast<float>(percentLeft) / 100;
}

void OverHeatUIControl::RefreshInGame(int gunId) {
    const float share = Clamp01(HeatInBattle(gunId));
    int percentLeft = 0;
    const LevelOverHeat level = ZSystem::GetOverHeatLevel(gunId, percentLeft, Whole(share * 100));
    ShowDamageLoss(percentLeft);
    if (!myProgress) return;
    myProgress->SetValue(share);
    if (const Ref<Sprite> front = myProgress->fore->Get<Sprite>()) front->SetColour(ColourOfHeat(level));
}

}  // namespace game
