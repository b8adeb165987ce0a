/*
 * Runs one settings screen in two places: on the map, and as the pause screen of a battle. Opening
 * fills the controls and keeps the values as a snapshot in `atOpening`. Switches and the damage
 * choice then change the profile at once, and the slider sets the sensitivity on release.
 * Accepting saves if anything differs from the snapshot, while closing writes the snapshot back.
 * Both end in `HideMe`, which undoes what `ShowMe` did to the map.
 */
#include "game/screens/options/OptionController.hpp"

#include <array>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/online/Utility.hpp"
#include "game/profile/UserData.hpp"
#include "game/profile/eShowDamage.hpp"
#include "game/screens/options/OptionControllerController.hpp"
#include "game/tutorial/TutorialNode.hpp"
#include "game/tutorial/UnlockItemUI.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/SwitchIfAlive.hpp"

namespace game {
namespace {

constexpr int DamageChoiceCount = static_cast<int>(eShowDamage::Count);
// Indexed by the stored number, so the names must stand in the order of `eShowDamage`. A value
// added there without a name here would still compile and show an empty text.
constexpr std::array<std::string_view, DamageChoiceCount> DamageChoiceNames{"CRITICAL", "NEVER", "ALWAYS"};
constexpr float NarrowListScale = 0.9f;

/// A row that is turned edge-on is neither seen nor touched, and keeps its place in the list.
void FaceRow(Ref<SceneObject> row, bool isShown) { row->SetLocalEuler({0, isShown ? 0 : 90, 0}); }

/// The glow of the map's free-cash button would shine through the screen.
void SwitchFreeCashGlow(bool on) {
    if (const Ref<ControlMap2D> map = ControlMap2D::instance()) SwitchIfAlive(map->BtnFreeCash_Effect(), on);
}

}  // namespace

// Ties each flag of the profile to its text and its check mark. Painting, taking the snapshot and
// restoring it all walk this table, so its order also decides which place in the snapshot belongs
// to which flag.
const std::array<OptionController::Switch, 4> OptionController::Switches{{
    {&UserData::isEnableSoundBG, &OptionController::musicLb, &OptionController::musicSP},
    {&UserData::isEnableSoundEffect, &OptionController::soundLb, &OptionController::soundSP},
    {&UserData::isAutoBuyAmmo, &OptionController::autoLb, &OptionController::autoSP},
    {&UserData::isUseNotification, &OptionController::notifyLb, &OptionController::notifySP},
}};

void OptionController::Describe(ClassList<OptionController>& it) {
    FIELDS(title, userId, buildVer, btns_WorldMap, btns_Battle, groupItem, grid);
    FIELDS(goSyn, goGiftcode, goShowDamage, goGameService, goNotification, goSensitive, goCustomerSupport, goAlias,
           goDeleteAccount, goControls, goArenaControls, goOtherControls);
    FIELDS(musicLb, soundLb, autoLb, notifyLb, playgameserviceLb, playgameserviceIcon);
    FIELDS(musicSP, soundSP, autoSP, notifySP, playgameserviceSP, syncSP);
    FIELDS(sendSlider, showDamBtnLeft, showDamBtnRight, showDamageNextStt, inputAlias);
    FIELDS(isUseNotificationFull, btnOnOffNotify, btnOpenNotify, notiGuiEvent);
    METHODS(SoundClick, MusicClick, AutoBuyAmmoClick, NotificationOnOffClick, SenRelease, OnPressThumb,
            OnShowDamageClick, OnShowDamageClick2);
    METHODS(GameServcieClick, OnSyncClick, OnOpenGiftCodeClick, OnOpenCustomerSupportClick, OnAliasSet,
            DeleteAccountClick, SignoutWorldOpsIfNeeded);
    METHODS(OnAcceptClick, OnCloseClick, OnResumeClick, OnExitClick);
}

// ---- Opening and closing

bool OptionController::IsOnMap() { return ZSystem::instance()->curSceneID == SceneID::Map; }

void OptionController::ShowMe() {
    const Ref<ZSystem> hub = ZSystem::instance();
    // The map's state is claimed only when nothing else holds it, and `HideMe` releases only this
    // screen's own state. Another state that was there before survives both.
    if (hub->subMapState() == SubMapState::MAP_STATE_NONE) {
        hub->SetSubMapState(SubMapState::MAP_STATE_OPTION);
        hub->CheckForHidingAd();
    }
    ShowSettings();
    ShowAccount();
    buildVer->SetText(Fill(ZUtil::GetString("Build version: {0}"), Utility::VersionInfo::VersionString()));
    // Has to follow `ShowSettings`, because the snapshot reads the sensitivity from the slider,
    // which is set there.
    atOpening = CurrentChoices();
    Object().SetOn(true);

    // Comes after the screen is switched on: `OnEnable` notes the grid's position, which the
    // layout for the map uses.
    LayOut(IsOnMap());
    if (IsOnMap()) {
        SwitchFreeCashGlow(false);
    } else {
        PauseSounds();
    }
}

void OptionController::HideMe() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->subMapState() == SubMapState::MAP_STATE_OPTION) {
        hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
        hub->CheckForShowingAd();
    }
    Object().SetOn(false);
    // While the unlock window is up, the glow stays off, as it would shine through that too.
    if (!UnlockItemUI::IsUp()) SwitchFreeCashGlow(true);
    GuiManager::instance()->optionControllerController->isShowing = false;
}

void OptionController::OnEnable() {
    posXInWorldMap = grid->Object().LocalPosition().x;
    AutoScale34();
    ShowAlias();
}

void OptionController::AutoScale34() {
    // The 1 matters as well: it undoes an earlier narrowing when the scale flag is no longer set.
    groupItem->SetLocalScale(GuiManager::instance()->manualScale->isScale ? NarrowListScale : 1);
}

void OptionController::LayOut(bool isOnMap) {
    title->SetText(isOnMap ? "SETTINGS" : "GAME PAUSE");
    btns_WorldMap->SetOn(isOnMap);
    btns_Battle->SetOn(!isOnMap);
    goControls->SetOn(!isOnMap);
    const bool isInArena = ZSystem::instance()->isInPvpBattle();
    goArenaControls->SetOn(isInArena);
    goOtherControls->SetOn(!isInArena);
    goShowDamage->SetOn(!isOnMap);
    for (const auto row : {goSyn, goGiftcode, goNotification, goCustomerSupport, goGameService, goDeleteAccount})
        FaceRow(row, isOnMap);
    // On the map the row shows whatever the mission type says; in a battle, an AR mission turns it
    // away.
    FaceRow(goSensitive, isOnMap || ZSystem::instance()->missiontype != MissionType::AR);

    Vec3 place = grid->Object().LocalPosition();
    // Only x differs between the two places. If the grid was noted at -200, it stands at -200 on
    // the map and at 0 in a battle.
    place.x = isOnMap ? posXInWorldMap : 0;
    grid->Object().SetLocalPosition(place);
    grid->LayOut();
}

OptionController::Choices OptionController::CurrentChoices() const {
    const UserData& profile = Profile();
    // The sensitivity is kept in the slider's own units, the same that `SenRelease` passes to
    // `SetSensitivity`, so `OnCloseClick` can hand it back unconverted.
    Choices choices{.showDamageType = profile.showDamageType, .sendSliderValue = sendSlider->GetValue()};
    std::ranges::transform(Switches, choices.switches.begin(),
                           [&](const Switch& each) { return profile.*each.setting; });
    return choices;
}

bool OptionController::isOptionChanged() const { return CurrentChoices() != atOpening; }

void OptionController::OnAcceptClick() {
    // Compares values and not clicks: a switch flipped twice is back at its old value and causes
    // no save.
    if (isOptionChanged()) ZSystem::instance()->SaveGameLocal();
    HideMe();
    // Flipping the music switch changes only the profile, so the sound manager is told here, once
    // the choice is accepted.
    SoundManager::instance()->SetEnableSoundBG();
}

void OptionController::OnCloseClick() {
    UserData& profile = Profile();
    ZSystem::instance()->SetSensitivity(atOpening.sendSliderValue);
    // Walks table and snapshot side by side, in the order in which `CurrentChoices` filled it. The
    // controls are not repainted, since the next `ShowMe` reads them anew.
    for (auto before = atOpening.switches.begin(); const Switch& each : Switches) profile.*each.setting = *before++;
    profile.showDamageType = atOpening.showDamageType;
    HideMe();
}

// ---- The settings

void OptionController::ShowSettings() {
    SwitchIfAlive(notiGuiEvent, false);
    // Exactly one way to the reminders is offered: the button that opens the full panel, or the
    // plain on/off switch.
    SwitchIfAlive(btnOpenNotify, isUseNotificationFull);
    btnOnOffNotify->SetOn(!isUseNotificationFull);

    ShowSwitches();
    sendSlider->SetValue(ZSystem::instance()->GetValueSliderSen());
    UpdateShowDamage();
}

void OptionController::SetCheck(Ref<SceneObject> mark, bool on) {
    // A missing mark, or one without a sprite, is skipped; the ON or OFF text still shows the
    // state.
    const Ref<Sprite> sprite = mark ? mark->Get<Sprite>() : nullptr;
    if (sprite) sprite->SetSpriteName(on ? "icon-check3" : "icon-check2");
}

void OptionController::ShowSwitches() {
    for (const Switch& each : Switches) {
        const bool isOn = Profile().*each.setting;
        (this->*each.state)->SetText(isOn ? "ON" : "OFF");
        SetCheck(this->*each.mark, isOn);
    }
}

void OptionController::Flip(bool UserData::*setting) {
    Profile().*setting = !(Profile().*setting);
    ShowSwitches();
}

void OptionController::SoundClick() { Flip(&UserData::isEnableSoundEffect); }
void OptionController::MusicClick() { Flip(&UserData::isEnableSoundBG); }
void OptionController::AutoBuyAmmoClick() { Flip(&UserData::isAutoBuyAmmo); }
void OptionController::NotificationOnOffClick() { Flip(&UserData::isUseNotification); }

void OptionController::SenRelease() {
    // If the flag is set, this call only clears it and the slider's value is not passed on. From
    // the next release on, each one sets the sensitivity.
    if (!std::exchange(fistTimeSetValue, false)) ZSystem::instance()->SetSensitivity(sendSlider->GetValue());
}

void OptionController::StepShowDamage(int step) {
    int& choice = Profile().showDamageType;
    // Stops at the ends instead of wrapping round: with three choices, a step of 1 from 2 gives 3,
    // which is held to 2.
    choice = std::clamp(Add(choice, step), 0, DamageChoiceCount - 1);
    UpdateShowDamage();
}

void OptionController::UpdateShowDamage() {
    const int choice = Profile().showDamageType;
    // A stored number outside the range leaves the text as it was. The arrows still lead back: at
    // 7 only the left one shows, and a step of -1 gives 6, which is clamped to the last choice.
    if (choice >= 0 && choice < DamageChoiceCount)
        showDamageNextStt->SetText(DamageChoiceNames[static_cast<std::size_t>(choice)]);
    showDamBtnLeft->SetOn(choice > 0);
    showDamBtnRight->SetOn(choice < DamageChoiceCount - 1);
}

// ---- The first tutorial's step at the slider

void OptionController::OnStart() { isSliderTaught = ZTutorialManager::IsRunning(); }

// Called for the press and again for the release. During the tutorial the first call only raises
// the count to 1; the second brings it to 2 and clicks the slider's tutorial node, so the step
// does not advance while the thumb is still held.
void OptionController::OnPressThumb() {
    constexpr int PressAndRelease = 2;
    if (!isSliderTaught || ++countPress < PressAndRelease) return;
    if (const Ref<TutorialNode> node = sendSlider->Get<TutorialNode>()) node->OnClick();
}

}  // namespace game
