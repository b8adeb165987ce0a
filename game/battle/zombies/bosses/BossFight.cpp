#include "game/battle/zombies/bosses/BossFight.hpp"

#include <limits>

#include "engine/core/Clock.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "game/battle/effects/SC_EF_LoadEF_01.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/ZombieWeakPoints.hpp"
#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr float SwingPlay = 2.5f;  ///< degrees that a boss may be off without turning
constexpr float SwingRate = 2.5f;  ///< the share of the missing angle that it makes up in a second
constexpr float StaggerReach = 1;  ///< how far from the navigation mesh a stagger may aim
/// An agent slows down within two radii of its goal, and for a boss that would be all of a stagger.
constexpr float RadiusWhileStaggering = 0.2f;

}  // namespace

void StartBossFight(ZombieBase& boss, bool armourRegeneratesAlone, Ref<SceneObject> indicator) {
    const auto points = static_cast<float>(boss.armor);
    const float coolDown =
        boss.speedRegenArmor > 0 ? points / boss.speedRegenArmor : std::numeric_limits<float>::infinity();
    boss.protector = std::make_unique<ZombieBase::Protector>(boss, points, coolDown, armourRegeneratesAlone);

    boss.weakpoints->SetWeakPoints(1, {});
    if (indicator) boss.weakpoints->SetDisplay(indicator, boss);
    ShowBossBar();
    // The death of its last life must not shrink it in this one.
    if (const Ref<SC_EF_LoadEF_01> effects = boss.Get<SC_EF_LoadEF_01>()) effects->StopRoutines();
}

void ShowBossBar() {
    if (const Ref<MainUIEvent> hud = Hud()) hud->SetProgressVisible(false);
}

void TakeStartPlace(ZombieBase& boss) {
    boss.Object().SetPosition(boss.zombieStartPos);
    boss.Object().SetEuler({0, boss.zombieRotateY, 0});
}

void PlayBossDeath(ZombieBase& boss, float blastDelay, float removalDelay) {
    Player().CameraBossDead();
    if (const Ref<SC_EF_LoadEF_01> effects = boss.Get<SC_EF_LoadEF_01>()) effects->startFlag = true;
    boss.Run(boss.PlayBoomEffect(blastDelay));
    boss.DestroyedMe(removalDelay);
}

Vec3 WayToPlayer(const ZombieBase& boss) {
    return TargetPositionZombie::instance()->GetPos() - boss.Object().Position();
}

void SwingTowardsPlayer(ZombieBase& boss, float deltaTime) {
    SceneObject& body = boss.Object();
    const Vec3 way = WayToPlayer(boss);
    if (Angle(way, body.Forward()) > SwingPlay)
        body.SetRotation(Slerp(body.Rotation(), Facing(way), deltaTime * SwingRate));
}

void StaggerBack(ZombieWalkingBase& boss, StateMachine::Phase phase, float distance) {
    if (!boss.navAgent) return;
    switch (phase) {
    case StateMachine::Phase::Enter: {
        boss.ResumeNavigation();
        boss.SetNavigationMaxSpeed(boss.moveSpeed);
        const Vec3 behind = boss.Object().Position() - Normalised(WayToPlayer(boss)) * distance;
        return boss.navAgent->GoTo(NavMesh::Nearest(behind, StaggerReach).value_or(boss.zombieStartPos));
    }
    case StateMachine::Phase::Update:
        boss.navAgent->radius = RadiusWhileStaggering;
        return boss.UpdateNavigationPosition(false, Clock::FixedStep());
    case StateMachine::Phase::Exit:
        boss.navAgent->radius = boss.AGENT_RADIUS();
        boss.PauseNavigation();
        return boss.explorer->SetRotation(boss.Object().Rotation());
    }
}

Routine AppearCamEffect(float delay) {
    co_await Seconds(delay);
    Player().cameraAnim->PlayCamAnim(CameraAnim::PosCamAnim::ButcherRun);
    SoundManager::instance()->PlayAudio2D(EffectID::TrollStep);
}

}  // namespace game
