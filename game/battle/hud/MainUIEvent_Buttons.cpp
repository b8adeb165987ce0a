#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/QuadRadianAnim.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/SpAb.hpp"
#include "game/battle/player/TweensBelow.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/services/social/SocialCaptureManager.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/ScreenId.hpp"

namespace game {
namespace {

struct ClickAction {
    std::string_view button;
    void (MainUIEvent::*act)();
};

/// The fire button is not among them: it acts on press and release.
constexpr ClickAction ClickActions[] = {
    {"BtnPow", &MainUIEvent::BtnPowOnClick},
    {"IGMBtn", &MainUIEvent::IGMBtnOnClick},
    {"SpAbFireBtn", &MainUIEvent::UseFireSpAb},
    {"SpAbIceBtn", &MainUIEvent::UseNovaSpAb},
    {"SpAbLightningBtn", &MainUIEvent::UseLightningSpAb},
    {"ReloadBtn", &MainUIEvent::ReloadBtnOnClick},
    {"BtnChangeGun", &MainUIEvent::BtnChangeGunOnClick},
    {"BtnGrenades", &MainUIEvent::BtnGrenadesOnClick},
    {"BtnAidKit", &MainUIEvent::BtnAidKitOnClick},
    {"SwitchBtn", &MainUIEvent::SwitchBtnOnClick},
    {"BtnCapture", &MainUIEvent::BtnCaptureOnClick},
};

}  // namespace

void MainUIEvent::OnClick(Ref<SceneObject> button) {
    if (!button) return;
    for (const ClickAction& action : ClickActions)
        if (action.button == button->name) return (this->*action.act)();
    OnDeveloperClick(button);
}

// ---- The gun and the items

void MainUIEvent::ReloadBtnOnClick() { Gun().DoReload(); }

void MainUIEvent::BtnChangeGunOnClick() {
    constexpr float CrosshairDelayInArena = 0.1f;
    if (const Ref<BattlePlayer> combatant = Player().battlePlayer) {
        combatant->SwitchGun();
        HideTargetPanel(0);
        ShowTargetPanel(CrosshairDelayInArena);
        return;
    }
    Gun().ChangeGun();
    const Ref<ZSystem> hub = ZSystem::instance();
    const int* firstGun = hub->userData->equipedItems.Find(DataPlayerDefault::Default_SlotEqui1);
    const bool isSniping = firstGun && *firstGun == GunInfos::Sniper_AWM;
    powBar->Object().SetOn(!isSniping && hub->missiontype != MissionType::AR);
}

void MainUIEvent::BtnGrenadesOnClick() {
    if (const Ref<BattlePlayer> combatant = Player().battlePlayer) return combatant->ThrowGrenade();
    SetActiveBtnGrenadeEffect(false);
    if (Player().grenadesCount() < 1) SoundManager::instance()->GunBulletEmpty();
    Player().ThrowGrenades(grenadeCountEffect);
    ZSystem::instance()->IncreaseTrackingTotalGrenadesUsed(1);
}

void MainUIEvent::BtnAidKitOnClick() {
    if (const Ref<BattlePlayer> combatant = Player().battlePlayer) {
        if (combatant->Hp < combatant->MaxHP) combatant->Heal();
        return;
    }
    if (Player().aidKitCount() < 1) SoundManager::instance()->GunBulletEmpty();
    Player().UseAidKid(aidCountEffect, tweealphRestoreHPOB);
    ZSystem::instance()->IncreaseTrackingTotalAidKitUsed(1);
}

// ---- Abilities

void MainUIEvent::AbilityButton::Describe(ClassList<AbilityButton>& it) { FIELDS(button, countdown, cooldown); }

void MainUIEvent::UseFireSpAb() {
    if (Player().IsFireSpAbReady()) UseAbility(*Player().spAbFire, fireAbility);
}

void MainUIEvent::UseNovaSpAb() {
    if (Player().IsNovaSpAbReady()) UseAbility(*Player().spAbIce, iceAbility);
}

void MainUIEvent::UseLightningSpAb() {
    if (Player().IsLightningSpAbReady()) UseAbility(*Player().spAbLight, lightningAbility);
}

void MainUIEvent::UseAbility(SpAb& ability, const AbilityButton& button) {
    Player().UseSpAb(ability);
    // A fire bullet that was aimed at the sky has not flown.
    if (ability.status == SpAbStatus::Cooldown) ability.timeCooldown = button.cooldown;
}

void MainUIEvent::ShowAbilities() {
    const PlayerController& player = Player();
    if (!player.spAbFire) return;
    ShowAbility(*player.spAbFire, fireAbility);
    ShowAbility(*player.spAbIce, iceAbility);
    ShowAbility(*player.spAbLight, lightningAbility);
}

void MainUIEvent::ShowAbility(const SpAb& ability, const AbilityButton& button) {
    button.button->SetOn(ability.fireSpABConfig->totalDam != 0 && !Player().battlePlayer);  // they hurt no fighter
    button.countdown->Object().SetOn(ability.timeCooldown > 0);
    if (ability.timeCooldown > 0) button.countdown->SetTextUnhooked(ToText(ability.timeCooldown));
}

// ---- Pausing, screenshots and the arena

void MainUIEvent::IGMBtnOnClick() {
    if (!Gameplay::GoesOn() || TutorialManager::IsBreakBackKey()) return;
    PauseBattleFor(ScreenId::optionControllerController);
}

void MainUIEvent::BtnCaptureOnClick() {
    if (*ZSystem::battleState != BattleState::END) SocialCaptureManager::TakeScreenshotAndShowReview();
}

void MainUIEvent::PvPMoveLeft() {
    if (const Ref<BattlePlayer> combatant = Player().battlePlayer) combatant->MoveDirection(0);
}

void MainUIEvent::PvPMoveRight() {
    if (const Ref<BattlePlayer> combatant = Player().battlePlayer) combatant->MoveDirection(1);
}

// ---- The glow that draws the eye to a button

void MainUIEvent::SetUpButtonEffects() {
    lastStartSizeAidEffect = btnAidEffect->size;
    lastStartSizeReloadEffect = btnReloadEffect->size;
}

void MainUIEvent::SetGlow(Particles& glow, bool on, float size) {
    glow.size = size;
    glow.Object().SetOn(on);
}

void MainUIEvent::SetActiveBtnReloadEffect(bool on) { SetGlow(*btnReloadEffect, on, lastStartSizeReloadEffect); }

void MainUIEvent::SetActiveBtnAidEffect(bool on) {
    if (!on || ZSystem::instance()->aidKitCount() > 0) SetGlow(*btnAidEffect, on, lastStartSizeAidEffect);
}

void MainUIEvent::SetActiveBtnGrenadeEffect(bool on) { SetGlow(*btnGrenadeEffect, on, lastStartSizeAidEffect); }

void MainUIEvent::CheckActiveGrenadeAndAidEffect() {
    constexpr int ZombiesWorthAGrenade = 6;
    const Ref<ZSystem> hub = ZSystem::instance();
    const bool isCrowded = Gameplay::instance()->currZombieActive >= ZombiesWorthAGrenade;
    if (hub->grenadesCount() > 0 && (isCrowded || hub->aidKitCount() < 1)) return SetActiveBtnGrenadeEffect(true);
    SetActiveBtnAidEffect(true);
}

void MainUIEvent::DisableGrenadeAndAidEffect() {
    SetActiveBtnGrenadeEffect(false);
    SetActiveBtnAidEffect(false);
}

void MainUIEvent::PlayEffectGrenade() { PlayTweensBelow(grenadeCountEffect); }

}  // namespace game
