#include <cmath>

#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/UILootBox.hpp"

namespace game {
namespace {

// What the free-gold button adds to the width of its text, and to half of it for its centre.
constexpr float FreeGoldMargins = 65;
constexpr float FreeGoldShift = 2.5f;

void ShowByScale(SceneObject& object, bool isShown) { object.SetLocalScale(isShown ? 1.f : 0.f); }

std::string RankText(int level) { return ZUtil::GetString("Rank") + " " + ZUtil::GetStringFormatNum(level); }

const ActionPoint& MainPool() { return *ZSystem::instance()->GetObjAP(ActionPointType::MAIN); }

std::string PointsText(const ActionPoint& pool) { return ToText(pool.curAP) + "/" + ToText(pool.maxAP); }

/// Answers whether the wait for the next point is shown.
bool ShowPool(const ActionPoint& pool, Label& points, Label& wait) {
    const bool isEmpty = pool.curAP < 1;
    points.SetText(PointsText(pool));
    ShowByScale(wait.Object(), isEmpty);
    return isEmpty;
}

}  // namespace

// ---- Currencies

void ControlMap2D::GameMoneyChange() {
    lbgold->SetText(ZUtil::GetStringFormatNum(ZSystem::instance()->gameMoney()));
    lbOfferWallGold->SetText("");
}

void ControlMap2D::PayMoneyChange() { lbcash->SetText(ZUtil::GetStringFormatNum(ZSystem::instance()->payMoney())); }

void ControlMap2D::PvPMedalChange() { lbmedal->SetText(ZUtil::GetStringFormatNum(ZSystem::instance()->pvpMedal())); }

void ControlMap2D::UpdateGoldAndCash() {
    lbgold->SetText(ZUtil::GetStringFormatNum(ZSystem::instance()->gameMoney()));
    PayMoneyChange();
}

// ---- Rank

void ControlMap2D::UpdateLevelProgessBar() {
    const std::optional<int> needed = ZSystem::instance()->XPForNextLevel();
    const auto xp = static_cast<float>(ZSystem::instance()->XP());
    levelProgressBar_FG->SetFill(needed ? xp / static_cast<float>(*needed) : 1);
}

void ControlMap2D::XPChange() { UpdateLevelProgessBar(); }

void ControlMap2D::ShowRank() {
    const int level = ZSystem::instance()->level();
    lblevel->SetText(RankText(level));
    rankIconController->InitIcon(level);
}

void ControlMap2D::LevelChange() {
    ShowRank();
    Refresh();
    Endlesshandler(ZSystem::instance()->level(), false);
    if (ZSystem::CM_IsActive()) AddChallengeIcon();
}

void ControlMap2D::LevelPvPChange() {
    const int level = ZSystem::instance()->level_pvp();
    lbPvPlevel->SetText(RankText(level));
    rankIconController_PvP->InitIcon(level);
}

void ControlMap2D::Endlesshandler(int level, bool isForceActive) {
    if (level == *ZDefine::MIN_LEVEL_UNLOCK_ENLESS_MISSION || isForceActive) AddEndlessIcon();
}

void ControlMap2D::EventEndlessChanger(bool isForce) {
    if (!haveEndlessIconOnMap) Endlesshandler(ZSystem::instance()->level(), isForce);
}

// ---- Energy

void ControlMap2D::InitAPBar() { ActiveAPBar(SellingAPType::OFFLINE); }

void ControlMap2D::ActiveAPBar(SellingAPType apType) {
    using enum SellingAPType;
    ShowByScale(*offlineAP, apType == OFFLINE);
    ShowByScale(*worldOpsAP, apType == WORLDOPS);
    ShowByScale(*PvPAP, apType == PVP);
    switch (apType) {
    case OFFLINE: APChange(); break;
    case WORLDOPS:
        ActiveWorldOpsRequestPopupWaiting(false);
        WorldOpsAPChange();
        break;
    case PVP:
        ActivePVPRequestPopupWaiting(false);
        PvPAPChange();
        break;
    }
}

void ControlMap2D::ActiveWorldOpsRequestPopupWaiting(bool isActive) { worldOpsApWaitingIcon->SetOn(isActive); }

void ControlMap2D::ActivePVPRequestPopupWaiting(bool isActive) { PvPApWaitingIcon->SetOn(isActive); }

void ControlMap2D::APChange() { requestUpdateTimeRefillAP = ShowPool(MainPool(), *lbEnergy, *AP_RefillNotify); }

void ControlMap2D::MaxAPChange() { lbEnergy->SetText(PointsText(MainPool())); }

void ControlMap2D::WorldOpsAPChange() {
    const std::optional<ActionPoint>& pool = ZSystem::instance()->worldOpsAp;
    requestUpdateTimeRefillWorldOpsAP = pool && ShowPool(*pool, *lbWorldOpsEnegy, *WorldOpsAP_RefillNotify);
}

void ControlMap2D::PvPAPChange() {
    const std::optional<ActionPoint>& pool = ZSystem::instance()->pvpAp;
    requestUpdateTimeRefillPVPAP = pool && ShowPool(*pool, *lbPvPEnegy, *PvPAP_RefillNotify);
}

void ControlMap2D::UpdateAP() {
    ZSystem& hub = *ZSystem::instance();
    hub.UpdateAP();
    hub.UpdateWorldOpsAP();
    hub.UpdatePvPAP();

    if (requestUpdateTimeRefillAP) AP_RefillNotify->SetText(MainPool().GetWaitingRefillTime());
    if (requestUpdateTimeRefillWorldOpsAP && hub.worldOpsAp) {
        WorldOpsAP_RefillNotify->SetText(hub.worldOpsAp->GetWaitingRefillTimeRemoteServer());
    }
    if (requestUpdateTimeRefillPVPAP && hub.pvpAp) {
        PvPAP_RefillNotify->SetText(hub.pvpAp->GetWaitingRefillTimeRemoteServer());
    }
}

// ---- The free-gold button and the loot boxes

void ControlMap2D::UpdateBgBtnFreeGold() {
    const float textWidth = std::trunc(lbFreeGold->PrintedSize().x);
    const float width = textWidth + FreeGoldMargins;
    const float centre = textWidth / 2 + FreeGoldShift;

    bcFreeGold->size.x = width;
    bcFreeGold->centre.x = centre;
    bgFreeGold->SetWidth(width);
    bgFreeGoldLoading->SetWidth(width);
    const Vec3 place = goFreeGoldLoading->LocalPosition();
    goFreeGoldLoading->SetLocalPosition({centre, place.y, place.z});
}

void ControlMap2D::MakeAllLootBoxBlack(bool istrue) {
    for (const Ref<UILootBox> view : lootboxs) view->Black->SetOn(istrue);
}

void ControlMap2D::UpdateLootBoxSlot() {
    lootboxdetail->Hide();
    for (int slot = 0; const Ref<UILootBox> view : lootboxs) view->SetLootBox(LootBoxManager::BoxIn(slot++));
}

}  // namespace game
