#include "engine/animation/Animator.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/arena/PvPBattleBox.hpp"
#include "game/seasons/fight/PVPRespawnUI.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void BattlePlayer::ShowState(State state) { anim->Set("state", static_cast<int>(state)); }

/// The shooting clip makes one shot a pass, and takes a second at pace 1.
void BattlePlayer::SetFirePace() {
    const float seconds = static_cast<float>(std::max<int>(currentWeapon->rec.fireRate, 1)) / 1000;
    anim->Set("fireRate", 1 / seconds);
}

// ---- Aiming

void BattlePlayer::UpdateAnimToCamDir() {
    if (!controller && !shootTarget) return;
    const Vec3 way =
        controller ? controller->mainCamera->Object().Forward() : shootTarget->position - Object().Position();
    const Vec3 level = Normalised({way.x, 0, way.z});
    if (level == Vec3{}) return;
    quat = Facing(level);
    CalculateBlendingAngle(level, Normalised(way));
}

void BattlePlayer::CalculateBlendingAngle(const Vec3& dir, const Vec3& dirR) {
    blendUpAngle = blendDownAngle = 0;
    if (dirR.y > 0) blendUpAngle = Angle(dir, dirR);
    if (dirR.y < 0) blendDownAngle = Angle(dir, dirR);
}

// ---- Appearing and dying

void BattlePlayer::StateAppear(Phase phase) {
    constexpr float DegreesDown = 6;  // the first look is at the arena, not at the sky
    const Ref<ZSystem> hub = ZSystem::instance();
    if (phase == Phase::Update && hub->isGameStarted) return sm->SwitchState(STATE_HIDE);
    if (phase != Phase::Enter) return;

    SetHidingObs(Gameplay::instance()->FindSafeObstacle(nullptr));
    position = _hidingObs->GetPlayerMovingRecord()->position();
    quat = _hidingObs->Object().Rotation();
    Object().SetPosition(position);
    if (navAgent) navAgent->PlaceAt(position);
    if (controller) {
        controller->setStandingPosition(position);
        controller->SetPlayerRotation(quat * AroundAxis(DegreesDown, Axis::Right));
        controller->gun->ShowHandandGun(false);
        Hud()->UpdatePicGun(currentWeapon->rec.idItem);
        inShadow = true;
    } else {
        SwitchGun();
    }

    ShowState(STATE_APPEAR);
    Hp = MaxHP;
    currentWeapon->bullets = currentWeapon->rec.maxClip;
    hub->player->isChangeHP = true;
    if (_hidingObs->isBattleBoxVisible) _hidingObs->battleBox->OnPlayerClaimBox(*this, false, false);
}

void BattlePlayer::StateDead(Phase phase) {
    constexpr float SecondsUntilPanel = 1, Never = 1000, SecondsOfProtection = 5;
    if (phase == Phase::Enter) {
        ++DeadCount;
        timer = 0;
        timeshowrespawnui = SecondsUntilPanel;
        SetHidingObs(nullptr);
        ShowState(STATE_DEAD);
        timeEndProtected = 0;
        if (!controller) return;
        ShowFocusOn(nullptr);
        lookingObs = nullptr;
        if (lastKiller) controller->SetPlayerRotation(Facing(lastKiller->Position() - Object().Position()));
        lastKiller = nullptr;
    }
    if (phase != Phase::Update) return;

    timer += sm->deltaTime();
    if (controller) {
        timeshowrespawnui -= sm->deltaTime();
        if (timeshowrespawnui <= 0) {
            timeshowrespawnui = Never;
            if (const Ref<PVPRespawnUI> panel = GuiManager::instance()->pvpRespawnUI()) panel->Show();
        }
    }
    if (timer <= PVP_RESPAWN_WATING_TIME + 1) return;
    sm->SwitchState(STATE_APPEAR);
    timeEndProtected = Clock::GameTime() + SecondsOfProtection;
}

// ---- The local player's states

void BattlePlayer::StateHide(Phase phase) {
    if (phase == Phase::Enter) {
        ShowState(STATE_HIDE);
        controller->setStandingPosition(_hidingObs->GetPlayerMovingRecord()->position());
    } else if (phase == Phase::Exit) {
        inShadow = false;
    } else {
        position = controller->getStandingPosition();
        CheckLookingObstacle();
        if (Hud()->isFireBtnPressed) sm->SwitchState(STATE_SHOOT);
    }
}

void BattlePlayer::StateShoot(Phase phase) {
    if (phase == Phase::Enter) {
        camLocal = zoomIn;
        ShowState(STATE_SHOOT);
        SetFirePace();
    } else if (phase == Phase::Exit) {
        camLocal = zoomOut;
    } else {
        position = controller->getStandingPosition();
        UpdateAnimToCamDir();
        if (currentWeapon->bullets < 1)
            sm->SwitchState(STATE_RELOAD);
        else if (!Hud()->isFireBtnPressed)
            sm->SwitchState(STATE_HIDE);
    }
}

void BattlePlayer::StateRun(Phase phase) {
    if (phase == Phase::Enter) {
        ShowState(STATE_RUN);
        camLocal = zoomOut;
    } else if (phase == Phase::Exit) {
        if (_hidingObs->isBattleBoxVisible) _hidingObs->battleBox->OnPlayerClaimBox(*this, true, true);
    } else {
        position = controller->navAgent->Object().Position();
        quat = controller->navAgent->Object().Rotation();
    }
}

void BattlePlayer::OnPlayerReached() {
    if (IsIn(STATE_RUN)) sm->SwitchState(STATE_HIDE);
}

// ---- States of both

void BattlePlayer::StateReload(Phase phase) {
    if (phase == Phase::Enter) {
        ShowState(STATE_RELOAD);
        timer = 0;
    }
    if (phase != Phase::Update) return;
    timer += sm->deltaTime();
    if (timer < currentWeapon->reloadTime && !gotShootFromBehind) return;
    currentWeapon->bullets = currentWeapon->rec.maxClip;
    sm->SwitchState(STATE_HIDE);
}

void BattlePlayer::StateGrenade(Phase phase) {
    if (phase == Phase::Enter) {
        ShowState(STATE_GRENADE);
        anim->Trigger("Throw");
    }
    if (phase == Phase::Update) UpdateAnimToCamDir();
}

}  // namespace game
