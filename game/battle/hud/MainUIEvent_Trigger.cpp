/*
 * Turns the fire button into shots. A press, or FireWhileHeld during a hold, goes through
 * FireBtnOnClick to the player, and each shot starts a count that closes the trigger until
 * UpdateCountFireRate ends it. In the arena only the button's flags are kept here.
 */
#include "engine/core/Clock.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {

void MainUIEvent::OnFireBtnPressEvent(bool isPressed) {
    // Kept even when the trigger is not ready, so a finger put down during a reload can start
    // firing through FireWhileHeld later.
    isFireBtnHovered = isPressed;
    if (!isPressed) {
        isFireBtnPressed = false;
        // The button also lets go when the scene is taken down.
        if (ZSystem::instance() && ZSystem::instance()->player && !Gameplay::isPvP()) Gun().StopShotting();
    } else if (IsTriggerReady()) {
        isFireBtnPressed = true;
        FireBtnOnClick(true);
    }
}

bool MainUIEvent::IsTriggerReady() const {
    return Gun().handStatus != TwoHandStatus::Reloading && countFireRateState == eCountFireRate::End;
}

void MainUIEvent::FireWhileHeld() {
    if (!isFireBtnPressed && !isFireBtnHovered) return;
    if (!IsTriggerReady() || (!Gun().isShoot3Steps && !Gun().canHoldFire)) return;
    // True only for a gun with isShoot3Steps whose press had already been taken. A press that was
    // waiting until now therefore still counts as the first shot.
    const bool goesOn = std::exchange(isFireBtnPressed, true) && Gun().isShoot3Steps;
    FireBtnOnClick(!goesOn);
}

/// In the arena the combatant reads `isFireBtnPressed` and fires by itself.
void MainUIEvent::FireBtnOnClick(bool isFirstTime) {
    if (Gameplay::isPvP()) return;
    const Ref<TutorialManager> tutorial = TutorialManager::instance();
    if (!Gameplay::GoesOn() || (tutorial && tutorial->isStopShooting)) return Gun().StopShotting();
    if (!Gun().GunCanFire()) return AnswerEmptyTrigger();

    countFireRate = 0;
    countFireRateState = eCountFireRate::Counting;
    Player().Fire(isFirstTime);
}

void MainUIEvent::AnswerEmptyTrigger() {
    if (ZSystem::instance()->missiontype == MissionType::CrossbowEventTrialBullseye) return;
    // With bullets left in stock an empty clip means a reload; the sound and the notice are for a
    // gun that has run out.
    if (ZSystem::GetCurBulletGun(Gun().gunID) > 0) return Gun().CheckAndReload();
    if (Gun().handStatus == TwoHandStatus::Idle) SoundManager::instance()->GunBulletEmpty();
    ShowNoticeEmpty();
}

void MainUIEvent::ShowNoticeEmpty() {
    const Ref<ZSystem> hub = ZSystem::instance();
    // The notice stays away only when automatic buying is on and some bullets can be bought.
    if (!hub->userData->isAutoBuyAmmo || !hub->CheckCanBuySomeBullet(Gun().gunID)) noticeEmpty->SetOn(true);
}

void MainUIEvent::UpdateCountFireRate() {
    if (countFireRateState != eCountFireRate::Counting) return;
    countFireRate += Clock::FrameTime();
    // The count is in seconds and fireRate in milliseconds, so a rate of 100 ends after 0.1
    // seconds. The tolerance absorbs the rounding of summed frame times.
    if ((countFireRate + Clock::Tolerance) * 1000 < Gun().fireRate) return;
    countFireRate = 0;
    countFireRateState = eCountFireRate::End;
}

void MainUIEvent::StopGunAnimation() { Gun().StopShotting(); }

void MainUIEvent::SimulateFireBtnOnClick() { Player().SimulateFire(); }

}  // namespace game
