#include "game/battle/hud/MainUIEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/hud/EndlessProcessUI.hpp"
#include "game/battle/hud/QuadRadianAnim.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/hud/WaveBonusDialog.hpp"
#include "game/battle/hud/ZoomSlider.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/OverHeatUIControl.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/shop/mods/ModItemInBattle.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"

namespace game {
namespace {

using enum MissionType;

constexpr std::array MissionsWithObjective{Challenge, Normal, Trial, Sniper, CrossbowEventTrialZombie, RegionMission};
constexpr std::array CrossbowTrials{CrossbowEventTrialTarget, CrossbowEventTrialZombie, CrossbowEventTrialBullseye};
constexpr std::array MissionsWithScore{CrossbowEventTrialTarget, CrossbowEventTrialZombie};
constexpr Vec3 RageClockWithObjective{0, -140, 0};
constexpr Vec3 ObjectiveInCrossbowTrial{0, 225, 0}, ScoreInCrossbowTrial{0, 160, 0};

}  // namespace

void MainUIEvent::Describe(ClassList<MainUIEvent>& it) {
    FIELDS(btnChangeGun, btnAidKit, btnGrenades, obSwitchDir, ChallengeObjective, endlessProcess, ARScore, overHeat,
           HudModGrid, modItemTemplate);
    FIELDS(UIPanelStatic_BTRightPanel, UIPanelStatic_BTRightPanel_BtnChangGun, UIPanelStatic_BTRightPanel_BtnReloadGun,
           UIPanelStatic_BTRightPanel_FireBtnPanel, _btnFire, _btnCapture, topLeftPanel, topLeftPanel2, topRightPanel,
           topRightPanel2, _hideObjsWhenCaptureUI);
    FIELDS(noticeEmpty, noticeEmptyLb, fireAbility, iceAbility, lightningAbility, btnGrenadeEffect, btnAidEffect,
           btnReloadEffect, aidCountEffect, grenadeCountEffect, tweealphRestoreHPOB, cheatPanel);
    FIELDS(powBar, thumbBarEffect, goPow, powPanel, minuteTimePow, secondTimePow, milisecondTimePow, powEffect,
           thumbEffect, powFireEffect);
    FIELDS(HP_Bar, armorBar, healthNum, bulletNum, txtAidKitCount, txtGrenadesCount, clipRounds, clipRoundsSpent,
           tweealphLowHPOB, tweenLowHPTip);
    FIELDS(missionProgress, missionProgressNum, boss, bossHP, bossAP, goSpecialWeaponChallengeScore,
           lbSpecialWeaponChallengeScore, SpecialWeaponChallengeScoreIcon, lbWorldOpsTime);
    FIELDS(alert, waveBonusDialog, effectBehitVenom, effectBehitToad);
    FIELDS(targetPanel, TargetAutoAim, gunPicIngame, sniperZoom, lsHideForSniperZoom, btnZoom, btnFireBG, zoomSlider,
           sendSlider);
    FIELDS(ScanningProgress, ScanningText, DetectPlaneCountdown, DetectPlaneCountdown_Minute,
           DetectPlaneCountdown_Second, ObjsToHideInARBattle, bulletIcon, bulletText, btnFireAR, btnResetAR,
           spForeProgress);
    METHODS(OnFireBtnPressEvent, BtnZoom, PvPMoveLeft, PvPMoveRight);
}

GunController& MainUIEvent::Gun() { return *Player().gun; }

void MainUIEvent::SetAllOn(const std::vector<Ref<SceneObject>>& objects, bool on) {
    for (const Ref<SceneObject> object : objects)
        if (object) object->SetOn(on);
}

// ---- Its start

void MainUIEvent::OnCreate() {
    for (const Ref<Button> button : Object().AllBelow<Button>(Which::Any))
        button->clicked.Add(this, &MainUIEvent::OnClick);
    sendSlider->changed.Add(this, &MainUIEvent::AskForZoom);
    SetUpButtonEffects();
    SetUpRage();
    SetUpAlerts();
}

void MainUIEvent::Show() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Gameplay> battle = Gameplay::instance();
    valueCurrentZombieDestroyed = battle ? static_cast<float>(battle->currentZombieDestroyed) : 0;
    valueCurrentZombieDestroyed_bak = valueCurrentZombieDestroyed;
    valueCurrentArmor = 0;

    endlessProcess->Object().SetOn(hub->missiontype == Endless);
    ARScore->SetOn(hub->missiontype == AR);
    const bool hasObjective = IsAmong(hub->missiontype, MissionsWithObjective);
    ChallengeObjective->Object().SetOn(hasObjective);
    if (hasObjective) powPanel->SetLocalPosition(RageClockWithObjective);
    hub->isHoldPauseButton = false;
}

void MainUIEvent::OnStart() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->player) return;
    CountingTimeGift = true;
    if (overHeat) overHeat->GetDataIngame();

    SetUpMode();
    SetUpCheatPanel();
    txtAidKitCount->SetText(ToText(Player().aidKitCount()));
    txtGrenadesCount->SetText(ToText(Player().grenadesCount()));
    _btnCapture->SetOn(false);
    ShowZoomSniperUI(false);
    ShowZoomControls();
    AutoScale34();
    ComputeIphoneX();
}

/// Which buttons and panels this kind of battle has.
void MainUIEvent::SetUpMode() {
    const Ref<ZSystem> hub = ZSystem::instance();
    isWorldOpsBattle = ModManager::IsWorldOpsBattle();
    goSpecialWeaponChallengeScore->SetOn(isWorldOpsBattle || IsAmong(hub->missiontype, MissionsWithScore));
    lbWorldOpsTime->Object().SetOn(isWorldOpsBattle);
    if (isWorldOpsBattle) SetUpWorldOps();
    if (IsAmong(hub->missiontype, CrossbowTrials)) SetUpCrossbowTrial();
    ResetScores();

    const Row<ConfigPlayerPositionRecord> stand = PlayersStand();
    if (stand && !Gameplay::isPvP()) obSwitchDir->SetOn(stand->SwitchL != stand->SwitchR);

    if (hub->missiontype == AR) {
        obSwitchDir->SetOn(false);
        btnFireAR->SetOn(true);
        UpdateScanningProgress(0, true);
        HideObjsForARBattle();
    }
    powBar->Object().SetOn(hub->regionManager().curActiveRegion >= ZDefine::REGION_UNLOCK_RAGE && !Gameplay::isPvP());
    btnChangeGun->SetOn(hub->GetCurRegionMissionType() == RegionMissionType::PvP);
}

void MainUIEvent::SetUpWorldOps() {
    constexpr int ModsInNarrowLine = 4;
    for (const ModSlot& slot : ModManager::Instance().modSlots) {
        if (slot.slotstatus != SlotStatus::Equip) continue;
        const Row<ModRecord> mod = ConfigManager::instance()->configMod()->GetModConfigById(slot.modid);
        if (!mod) continue;
        const Ref<SceneObject> icon = Scenes::Copy(Ref(&modItemTemplate->Object()), HudModGrid->Object());
        icon->SetOn(true);
        icon->Get<ModItemInBattle>()->SetData(mod);
        moditemdic[static_cast<ModType>(mod->Type)] = icon->Get<ModItemInBattle>();
    }
    HudModGrid->cellsPerLine = GuiManager::instance()->manualScale->isScale ? ModsInNarrowLine : 0;
    HudModGrid->LayOut();
}

void MainUIEvent::SetUpCrossbowTrial() {
    if (ZSystem::instance()->missiontype == CrossbowEventTrialZombie) {
        ChallengeObjective->Object().SetLocalPosition(ObjectiveInCrossbowTrial);
        goSpecialWeaponChallengeScore->SetLocalPosition(ScoreInCrossbowTrial);
    }
    btnAidKit->SetOn(false);
    btnGrenades->SetOn(false);
}

void MainUIEvent::ResetScores() {
    specialWeaponChallengeScore = 0;
    shownWorldOpsScores = {-1, -1};
    if (IsAmong(ZSystem::instance()->missiontype, CrossbowTrials)) AddSpecialWeaponTrialScore(0);
}

// ---- Its frame

void MainUIEvent::OnFrame() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->player || !Gameplay::instance()) return;

    if (hub->missiontype != Endless && hub->missiontype != AR) UpdateMissionProgress();
    UpdatePowBar();
    UpdateCountFireRate();
    UpdateDetectPlaneCountdown();
    if (hub->boss) {
        UpdateBossArmorBar();
        UpdateBossHeathBar();
    }
    UpdateUserInterface();
    ShowAbilities();
    if (isWorldOpsBattle) ShowWorldOps();
    FireWhileHeld();
    if (Gameplay::isPvP()) obSwitchDir->SetOn(Player().battlePlayer && Player().battlePlayer->lookingObs);
    FollowBackKey();
}

void MainUIEvent::FollowBackKey() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!Input::WentDown(Key::Back) || !hub->listBtnBack.empty()) return;
    if (hub->gameCurState() != GameState::GAME_STATE_ACTION_PHRASE || !hub->isGameStarted) return;
    if (!Input::Take(Key::Back)) return;

    if (ZTutorialManager::IsRunning()) return hub->ShowNotify("In tutorial mode, can't exit.");
    const bool isInterrupted = *CutSceneManager::isPlayingCutScene || hub->isGameAskRevive || hub->isOpenIntroNewZombie;
    if (!isInterrupted) IGMBtnOnClick();
}

// ---- Showing and hiding

void MainUIEvent::VisibleAll(bool visible) { Object().SetLocalScale(visible ? 1.f : 0.f); }

void MainUIEvent::HideAll() {
    for (const Ref<SceneObject> part : Object().Children()) {
        if (part->IsOn()) hiddenParts.push_back(part);
        part->SetOn(false);
    }
}

void MainUIEvent::ForgetEarlierTry() {
    SetAllOn(std::exchange(hiddenParts, {}), true);
    VisibleAll(true);
    ResetRage();
    ResetScores();
    shownKills = shownSurviveSeconds = -1;
}

void MainUIEvent::SetLastHit() { Gameplay::instance()->SetLastHit(); }
bool MainUIEvent::IsRunLastHit() { return Gameplay::instance()->IsRunLastHit(); }

void MainUIEvent::PlayModActiveEffect(ModType type) {
    if (const Ref<ModItemInBattle>* icon = moditemdic.Find(type)) (*icon)->PlayEffect();
}

}  // namespace game
