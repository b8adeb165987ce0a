#include "game/missions/panel/ControlMission.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/ControlWeaponStarLevel.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {

void ControlMission::Describe(ClassList<ControlMission>& it) {
    FIELDS(title, descript, GunTrialTitle, txtMissionDiff, lbgoldReward, lbcashReward, lbBonus, lbNameZB, lbGunRecom,
           lbRecommend, picScene, picZB, picZB2, picGunRecommend, goReward, goRecommend, dailyBonusOB, goWarning,
           goEquiped, arrStarA, _rightObj, separator, unlockEndLess, btnStart, btnBuy, startBattleBtnExit, lineWidth);
    FIELDS(goRewardEndless, goRewardEndlessGrid, goEndlessHighScore, lbWave, lbZombieKilled, gunUsed1, gunUsed2,
           goEndlessStatus, lbRemainTimesOfPlay, lbTimeResetReward, btnFreshTimeOfPlay, lockEndLessTxt1,
           lockEndLessTxt2);
    FIELDS(downloadDescriptionSniper, progressDownloadSniper, progressDownloadValueSniper,
           progressDownloadSizeDetailSniper, btnDownloadSniper, downloadDescriptionEndless, progressDownloadEndless,
           progressDownloadValueEndless, progressDownloadSizeDetailEndless, btnDownloadEndless);
    METHODS(Init, AutoScaleIphoneX, AutoScale34, LineWidthUpdate, OnStartClick, OnBuyClick, OnShopClick, OnCloseClick,
            OnDownloadEndlessClick, OnDownloadSniperClick, RefreshTimesOfPlay);
}

void ControlMission::Init() {
    LoadingManager::instance()->LoadingSceneStart.Add(this, &ControlMission::LoadingSceneStart);
    ZSystem::instance()->EquipedItemsChange.Add(this, &ControlMission::EquipedItemsChange);
    Object().SetTreeOn(false);
}

void ControlMission::AutoScaleIphoneX() { MoveClearOfNotch(*startBattleBtnExit); }

void ControlMission::LineWidthUpdate() { descript->SetWidth(lineWidth); }

// ---- Opening and closing

void ControlMission::ShowMissionInfo(int idMark) {
    const Ref<ZSystem> hub = ZSystem::instance();
    btnStart->SetOn(true);
    switch (hub->missiontype) {
    case MissionType::Trial: return ShowGunTrialMissionInfo();
    case MissionType::Endless: return ShowEndlessMissionInfo();
    case MissionType::Sniper: return ShowMissionSniperInfo(hub->userData->CurMissionSniper);
    case MissionType::AR: return ShowARMissionInfo(idMark);
    default: return ShowMapMissionInfo(idMark);
    }
}

bool ControlMission::IsModeLocked() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->missiontype == MissionType::Endless) return hub->level() < *ZDefine::MIN_LEVEL_UNLOCK_ENLESS_MISSION;
    return hub->missiontype == MissionType::Sniper && hub->level() < ZDefine::MIN_LEVEL_UNLOCK_SNIPER_MISSION_DISABLE;
}

void ControlMission::ShowMe() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() == SubMapState::MAP_STATE_NONE) hub->SetSubMapState(SubMapState::MAP_STATE_BATLE);
    GuiManager::instance()->ShowShow(Object());
    Object().SetTreeOn(true);

    const bool isLocked = IsModeLocked();
    unlockEndLess->SetOn(isLocked);
    if (!isLocked) return;
    HideModeWidgets();
    btnStart->Object().SetOn(false);
    _rightObj->SetOn(false);
    separator->SetOn(false);
}

void ControlMission::HideMe() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() == SubMapState::MAP_STATE_BATLE) hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
    GuiManager::instance()->HideHide(Object());
    curMissionSelect = 0;
}

/// The map itself is loaded over an open panel when the battle could not be loaded.
void ControlMission::LoadingSceneStart() {
    // First, since closing the screen that covers the panel brings the panel back.
    if (const Ref<GuiManager> gui = GuiManager::instance(); gui->IsScreenActive(ScreenId::battleEquip))
        gui->battleEquip()->Close();
    HideMe();
}

// ---- The buttons

void ControlMission::OnCloseClick() {
    ZSystem::instance()->missiontype = MissionType::Normal;
    HideMe();
}

void ControlMission::OnShopClick() { ControlShop::ShowShop(); }

void ControlMission::OnStartClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->FixedWrongEquipWeapon();
    hub->boostUsedInBattle.clear();

    const MissionType kind = hub->missiontype;
    if (kind != MissionType::Endless && kind != MissionType::Sniper) {
        if (curMissionSelect == 0) return;
        hub->curMissionSelect = curMissionSelect;
    }
    if (kind == MissionType::Sniper || kind == MissionType::Trial) return GunTrainManager::OnPlayClick();
    GuiManager::instance()->battleEquip()->ShowMe();
}

void ControlMission::RefreshBtnRecommend() {
    const bool isOwned = ZSystem::instance()->CheckHaveGun(idGunRecommend);
    const bool isEquipped = isOwned && IsGunEquipped(idGunRecommend);
    const bool isReady = isEquipped && ZUtil::GetLevelItem(idGunRecommend) >= lvGunRecommend;
    btnBuy->SetLocalScale(isReady ? 0.f : 1.f);
    goEquiped->SetLocalScale(isReady ? 1.f : 0.f);
    if (!isOwned || isReady) return lbGunRecom->SetText("CHECK IT");
    lbGunRecom->SetText(isEquipped ? "UPGRADE" : "EQUIP");
}

void ControlMission::OnBuyClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const auto openShop = [this] { ControlShop::ShowShop(idGunRecommend, false, false); };
    if (!hub->CheckHaveGun(idGunRecommend)) return openShop();

    if (IsGunEquipped(idGunRecommend)) {
        if (ZUtil::GetLevelItem(idGunRecommend) < lvGunRecommend) {
            openShop();
            ControlShop::instance()->ctrInfoItemShop->UpgradeThisItem();
        }
        return RefreshBtnRecommend();
    }
    hub->EquipedItems(FirstSlot, idGunRecommend);
}

}  // namespace game
