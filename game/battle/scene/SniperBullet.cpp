#include "game/battle/scene/SniperBullet.hpp"

#include "engine/audio/SoundSource.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Input.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/ShowDamageController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/CameraMoveLastShot.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/SwitchIfAlive.hpp"

namespace game {
namespace {

constexpr float TouchDistance = 1;
constexpr float TurnRateToWound = 2.5f;  ///< shares of the way that is left, each second

// All seconds are game time, which the replay slows.
constexpr float SecondsUntilWhistle = 0.05f;
constexpr float SecondsUntilRamp = 0.04f;
constexpr float FastestFlightTimeScale = 0.15f;
constexpr float TimeScaleGainPerSecond = 3;
constexpr float SecondsOfImpact = 0.1f;
constexpr float FallTimeScale = 0.25f;
constexpr float SecondsOfSlowFall = 1.5f;

ReplayStep StepOfReplay() {
    const Ref<Gameplay> battle = Gameplay::instance();
    return battle ? battle->playingLastShotSniperStep : ReplayStep::None;
}

}  // namespace

void SniperBullet::Describe(ClassList<SniperBullet>& it) {
    FIELDS(Bullet, speed, accelerate, bulletRotateSpeed, bulletRotateAcc, backSpeed, timeDelayActionState2);
}

void SniperBullet::Init(const Vec3& des, Ref<ZombieBase> target) {
    zombie = target;
    toPoint = des;
    direction = des - Object().Position();
    currentspeed = currentrotatespeed = 0;
    isTouchZombie = false;
    isSlowingTime = true;
    damageNumbers = GuiManager::instance()->showDamageController->Object();
    damageNumbers->SetOn(false);
    Bullet->SetOn(true);
    Object().SetRotation(Facing(direction));
    Object().SetScale(Vec3(WorldScale));

    if (Profile().isEnableSoundEffect) Run(PlaySoundEffectDelay(SecondsUntilWhistle));
    Run(ChangeTimeScaleDelay(SecondsUntilRamp));
}

void SniperBullet::OnFrame() {
    const ReplayStep step = StepOfReplay();
    if (step == ReplayStep::None) return;
    // The HUD, which captures the mouse in a battle, is hidden now. No pointer may stand in the picture.
    if (Clock::Scale() > 0 && !Gameplay::instance()->IsOver()) Input::KeepMouseCaptured();
    step == ReplayStep::BulletFlies ? UpdateMovingState1() : UpdateMovingState2();
}

/// The player can be back on the map before the slow fall, or even the flight, is over.
void SniperBullet::OnDisable() {
    SwitchIfAlive(damageNumbers, true);
    if (std::exchange(isSlowingTime, false)) Clock::SetScale(1);
}

// ---- The flight

bool SniperBullet::HasArrived() const {
    const Vec3 place = Object().Position();
    const Vec3 shooter = Player().Object().Position();
    return glm::distance(place, toPoint) < TouchDistance ||
           glm::distance(place, shooter) > glm::distance(toPoint, shooter) - TouchDistance;
}

void SniperBullet::UpdateMovingState1() {
    if (HasArrived()) OnTouchZombie();

    const float seconds = Clock::FrameTime();
    if (currentrotatespeed < bulletRotateSpeed)
        currentrotatespeed += static_cast<float>(Clock::GameTime()) * bulletRotateAcc;
    Bullet->SetLocalEuler(Bullet->LocalEuler() + Vec3(0, 0, seconds * currentrotatespeed));
    if (currentspeed < speed) currentspeed += seconds * accelerate;
    Object().Move(direction * currentspeed * seconds, Space::World);
}

Routine SniperBullet::PlaySoundEffectDelay(float seconds) {
    co_await Seconds(seconds);
    if (!isTouchZombie) Get<SoundSource>()->Play();
}

Routine SniperBullet::ChangeTimeScaleDelay(float seconds) {
    co_await Seconds(seconds);
    while (StepOfReplay() == ReplayStep::BulletFlies && Clock::Scale() < FastestFlightTimeScale) {
        if (ZSystem::instance()->gameCurState() == GameState::GAME_STATE_ACTION_PHRASE)
            Clock::SetScale(Clock::Scale() + Clock::FrameTime() * TimeScaleGainPerSecond);
        co_await NextFrame();
    }
}

// ---- The touch, and after it

void SniperBullet::OnTriggerEnter(Ref<Collider> other) {
    if (StepOfReplay() == ReplayStep::BulletFlies && other->Object().HasTag("Zombie")) OnTouchZombie();
}

void SniperBullet::OnTouchZombie() {
    if (std::exchange(isTouchZombie, true)) return;
    Get<SoundSource>()->Stop();
    Bullet->SetOn(false);
    SwitchIfAlive(damageNumbers, true);
    timeActionState2 = Clock::GameTime() + timeDelayActionState2;
    Player().mainCamera->Get<CameraMoveLastShot>()->FollowZombie();
    Gameplay::instance()->playingLastShotSniperStep = ReplayStep::BulletHasHit;
    Run(TimeScaleProcess());
}

Routine SniperBullet::TimeScaleProcess() {
    Clock::SetScale(1);
    co_await Seconds(SecondsOfImpact);
    Gameplay::instance()->playingLastShotSniperStep = ReplayStep::ZombiesResumed;
    Gameplay::instance()->ResumeAllZombie();
    Clock::SetScale(FallTimeScale);
    co_await Seconds(SecondsOfSlowFall);
    isSlowingTime = false;
    Clock::SetScale(1);
}

void SniperBullet::UpdateMovingState2() {
    if (Clock::GameTime() < timeActionState2 || !zombie || zombie->isDespawned()) return;
    const Quat toWound = Facing(zombie->bodyPart->Object().Position() - Object().Position());
    Object().SetRotation(Slerp(Object().Rotation(), toWound, Clock::FrameTime() * TurnRateToWound));
    Object().Move({0, 0, -backSpeed * Clock::FrameTime()}, Space::World);
}

}  // namespace game
