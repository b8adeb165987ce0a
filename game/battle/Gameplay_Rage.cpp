#include "engine/core/Clock.hpp"
#include "game/battle/BattleProgress.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/ZombiePace.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/DirectionLine.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

template <class Visit>
void ForEachShownZombie(Visit visit) {
    for (const Ref<ZombieBase> zombie : ZSystem::instance()->zombilePool->zombiesSpawned)
        if (zombie && zombie->Object().IsActive()) visit(*zombie);
}

/// In the rage a crossbow's bolt flies straight; afterwards it has its gun's speed again.
void RestoreBoltSpeed() {
    const Row<UpgradeWeaponRecord> gun = ZSystem::instance()->GetCurEquipedGun(DataPlayerDefault::Default_SlotEqui1);
    if (gun) *DirectionLine::velocity = gun->arrowVelocity;
}

}  // namespace

void Gameplay::SlowMotionZombies() {
    if (zombiesState == eZombiesState::None) zombiesState = eZombiesState::BeginSlow;
}

void Gameplay::StepRage() {
    switch (zombiesState) {
    case eZombiesState::None: break;
    case eZombiesState::BeginSlow: BeginRage(); break;
    case eZombiesState::SlowMotion: RunRage(); break;
    case eZombiesState::Nomal: EndRage(); break;
    }
}

void Gameplay::BeginRage() {
    zombiesState = eZombiesState::SlowMotion;
    currentTimePow = 0;
    target = nullptr;
    stone = nullptr;
    progress->tweener1 = nullptr;

    PlayerController& player = Player();
    player.Immortal();
    player.PlayerPow();
    player.cameraAnim->SetAnimationSpeed(ZombiePace::Rage);
    SlowMotionZombie();
}

void Gameplay::RunRage() {
    currentTimePow += Clock::FrameTime();
    if (currentTimePow >= timePow || !GoesOn()) {
        zombiesState = eZombiesState::Nomal;
        currentTimePow = timePow;  // the clock shows it once more
        RestoreBoltSpeed();
    }
    if (!AutoFindTarget()) currentTimePow = timePow;
}

void Gameplay::EndRage() {
    zombiesState = eZombiesState::None;
    currentTimePow = 0;

    const Ref<ZSystem> hub = ZSystem::instance();
    for (const Row<ZombieSpawned> entry : progress->onField)
        if (entry->zombieBase) entry->zombieBase->ResumeSlowMotion();
    if (hub->boss) hub->boss->ResumeSlowMotion();
    if (!GoesOn()) PauseAllZombieAlive();

    hub->player->PlayerUnPow();
    hub->player->cameraAnim->SetAnimationSpeed(1);
    Hud()->BeginDisableFireEffect();
}

void Gameplay::SlowMotionZombie() {
    for (const Row<ZombieSpawned> entry : progress->onField)
        if (entry->zombieBase) entry->zombieBase->SetSlowMotion(ZombiePace::Rage);
    if (const Ref<ZombieBase> boss = ZSystem::instance()->boss) boss->SetSlowMotion(ZombiePace::Rage);
}

// ---- Freezing

void Gameplay::PauseAllZombie() {
    ForEachShownZombie([](ZombieBase& zombie) {
        if (!zombie.isDeadAlready) zombie.SetSlowMotion(ZombiePace::Frozen);
    });
}

void Gameplay::PauseAllZombieAlive() {
    ForEachShownZombie([](ZombieBase& zombie) {
        if (!zombie.isDead()) zombie.SetSlowMotion(ZombiePace::Frozen);
    });
}

void Gameplay::ResumeAllZombie() {
    ForEachShownZombie([](ZombieBase& zombie) { zombie.ResumeSlowMotion(); });
}

}  // namespace game
