/*
 * Runs the rage gauge through its cycle. Hits raise bonusRageTemp, UpdatePowBar lets bonusRage
 * follow and announces a full gauge at 1, the button empties both and starts the slow motion, and
 * BeginDisableFireEffect fades the fire glow. SetUpRage has to run before the rest, because the
 * glows are put back to the sizes it stores. Each tween handle belongs to one animation, and a new
 * one completes the old before it starts.
 */
#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/QuadRadianAnim.hpp"
#include "game/battle/player/DirectionLine.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/quests/DailyQuestManager.hpp"

namespace game {
namespace {

constexpr float RageChangeSeconds = 0.5f;
constexpr float BoltSpeedInRage = 500;

/// Scales an object, once the tween in `handle` has ended.
void ScaleForRage(Ref<Tween>& handle, SceneObject& object, std::optional<float> from, float to) {
    Tween::Complete(handle);
    // Without a starting scale the tween sets out from the scale the object has now.
    if (from) object.SetLocalScale(*from);
    handle = Tween::Scale(object, Vec3(to), RageChangeSeconds);
}

// Takes the particle size down to zero; the handlers passed in then switch the glow off and put
// its stored size back for the next time.
void DwindleGlow(Ref<Tween>& handle, Ref<Particles> glow, Handler<> done) {
    Tween::Complete(handle);
    handle = Tween::Field(glow, "size", 0.f, RageChangeSeconds, {.done = std::move(done)});
}

bool IsInBattleMenu() { return ZSystem::instance()->gameCurState() == GameState::GAME_STATE_IGM; }

}  // namespace

void MainUIEvent::SetUpRage() {
    // The sizes are read before ResetRage, which already writes them back to the glows.
    lastStartSizePowEffect = powEffect->size;
    lastStartSizeThumbEffect = thumbEffect->size;
    lastStartSizePowFireEffect = powFireEffect->size;
    ResetRage();
}

void MainUIEvent::ResetRage() {
    // The tweens are stopped before anything is reset; one still running would overwrite the
    // scales and sizes set below.
    for (const Ref<Tween> tween : {tweenerScale, tweenerScale1, tweenerScale2, tweenerScale3, tweenerScale4})
        Tween::Kill(tween);
    bonusRage = bonusRageTemp = 0;
    startPow = false;
    powBar->Object().SetLocalScale(1);
    thumbBarEffect->SetOn(true);
    SetGlow(*thumbEffect, true, lastStartSizeThumbEffect);
    powPanel->SetLocalScale(HiddenScale);
    goPow->SetOn(false);
    DisablePowEffect();
    DisableFireEffect();
}

void MainUIEvent::GiveBonusRage(float amount) {
    // The hits of one rage would pay for the next, and an endless battle could go on for good.
    if (!Player().IsPow()) bonusRageTemp += amount;
}

void MainUIEvent::UpdatePowBar() {
    if (ZSystem::instance()->missiontype == MissionType::AR) return;
    if (Player().IsPow()) return ShowRageClock();
    // The battle begins the rage a frame after the button.
    if (Gameplay::instance()->zombiesState == eZombiesState::BeginSlow) return;
    // startPow is true from the button onwards, so the first update after the rage shrinks the
    // panel, and the exchange lets that happen once.
    if (std::exchange(startPow, false)) ScaleForRage(tweenerScale, *powPanel, {}, HiddenScale);

    // The gauge climbs by bonusRageTemp a second and stops there, so from zero it needs about a
    // second. With 0.4 earned, a frame of 0.1 seconds adds 0.04.
    bonusRage = std::min(bonusRage + bonusRageTemp * Clock::FrameTime(), bonusRageTemp);
    if (Gameplay::instance()->GetPowDamageReceived() == 0) return powBar->setCircleAngle(0);

    // bonusRage may pass 1, so it is limited for drawing. A share of 0.25 turns the thumb by 90
    // degrees.
    const float shown = Clamp01(bonusRage);
    powBar->setCircleAngle(shown);
    thumbBarEffect->SetLocalEuler({0, 0, shown * 360});
    if (bonusRage >= 1 && !Player().powed) ShowRageReady();
}

void MainUIEvent::ShowRageReady() {
    goPow->SetOn(true);
    powEffect->Object().SetOn(!IsInBattleMenu());
    thumbEffect->Object().SetOn(false);
    if (!*DailyQuestManager::ShootBeforeRage) DailyQuestManager::Counter(DailyQuestType::NoShootBeforeRage);
}

void MainUIEvent::ShowRageClock() {
    powFireEffect->Object().SetOn(!IsInBattleMenu());
    const Ref<Gameplay> battle = Gameplay::instance();
    const float left = std::max(battle->timePow - battle->currentTimePow, 0.f);
    minuteTimePow->SetTextUnhooked(ZSystem::ParseMinute(left));
    secondTimePow->SetTextUnhooked(ZSystem::ParseSecond(left));
    const std::string hundredths = ZSystem::ParseMilisecond(left);
    // A single digit gets a leading zero, so 5 reads as 05.
    milisecondTimePow->SetTextUnhooked(hundredths.size() < 2 ? "0" + hundredths : hundredths);
}

void MainUIEvent::BtnPowOnClick() {
    powBar->setCircleAngle(0);
    bonusRage = bonusRageTemp = 0;
    Gameplay::instance()->SlowMotionZombies();
    // Leads UpdatePowBar to put powPanel away once the rage is over.
    startPow = true;

    ScaleForRage(tweenerScale, *powPanel, HiddenScale, 1);
    DwindleGlow(tweenerScale2, powEffect, On(this, &MainUIEvent::DisablePowEffect));
    ScaleForRage(tweenerScale1, powBar->Object(), {}, HiddenScale);
    // A fade left over from an earlier rage would go on shrinking the fire glow that is switched
    // on next.
    Tween::Complete(tweenerScale3);
    powFireEffect->Object().SetOn(true);
    powFireEffect->Object().SetPosition(_btnFire->Position());
    ScaleForRage(tweenerScale4, powFireEffect->Object(), HiddenScale, 1);
    goPow->SetOn(false);
    *DirectionLine::velocity = BoltSpeedInRage;
}

void MainUIEvent::BeginDisableFireEffect() {
    ScaleForRage(tweenerScale4, powFireEffect->Object(), {}, HiddenScale);
    DwindleGlow(tweenerScale3, powFireEffect, On(this, &MainUIEvent::DisableFireEffect));
    if (ZSystem::instance()->missiontype == MissionType::Endless) RefillGauge();
}

/// Only an endless battle has more than one rage.
void MainUIEvent::RefillGauge() {
    // The shrinking of the gauge must be finished first, or its tween would overwrite the scale
    // set below.
    Tween::Complete(tweenerScale1);
    startPow = true;
    powBar->setCircleAngle(0);
    powBar->Object().SetLocalScale({-1, 1, 1});
    thumbBarEffect->SetLocalEuler({});
    thumbEffect->Object().SetOn(true);
}

void MainUIEvent::DisableFireEffect() { SetGlow(*powFireEffect, false, lastStartSizePowFireEffect); }

void MainUIEvent::DisablePowEffect() {
    // The fade has left the size at zero, so the stored size is restored while the glow goes off.
    SetGlow(*powEffect, false, lastStartSizePowEffect);
    DisableGrenadeAndAidEffect();
    SetActiveBtnReloadEffect(false);
}

void MainUIEvent::DisableEffect() {
    DisablePowEffect();
    thumbBarEffect->SetOn(false);
    SetGlow(*thumbEffect, false, lastStartSizeThumbEffect);
}

}  // namespace game
