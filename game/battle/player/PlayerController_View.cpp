#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunRules.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

constexpr float ViewEasing = 17.5f;  ///< shares of the way that is left, each second
constexpr float DeathViewEasing = 1.5f;
constexpr float SteepestPitch = 89;  ///< beyond the vertical the view would stand on its head

float Smoothed(float pixels, SmoothType smoothType) {
    constexpr float EvenAt = 10;  // a drag of so many pixels turns the view alike under every type
    switch (smoothType) {
    case SmoothType::SMOOTH_TYPE_2: return pixels * std::abs(pixels) / EvenAt;
    case SmoothType::SMOOTH_TYPE_3: return pixels * std::pow(std::abs(pixels) / EvenAt, 0.75f);
    default: return pixels;
    }
}

/// Whether the bot, a cut-scene or the tutorial has taken the view from the player.
bool IsViewDirected() {
    const Ref<TutorialManager> tutorial = TutorialManager::instance();
    return ZSystem::instance()->autoPlay().isAutoPlayBattle || *CutSceneManager::isPlayingCutScene ||
           (tutorial && tutorial->isLockAllControlGamePlay);
}

}  // namespace

// ---- Limits

void PlayerController::TakeViewLimits() {
    minimumX = newpos->RotateMinX;
    maximumX = newpos->RotateMaxX;
    minimumY = newpos->RotateMinY;
    maximumY = newpos->RotateMaxY;
}

float PlayerController::ClampRotate(float yaw) const { return battlePlayer ? yaw : HoldAngle(yaw, minimumX, maximumX); }

float PlayerController::ClampPitch(float pitch) const {
    return HoldAngle(pitch, -std::min(maximumY, SteepestPitch), -std::max(minimumY, -SteepestPitch));
}

float PlayerController::RandomValidAngle() const { return WrapAngle(Random::Shared().Real(minimumX, maximumX)); }

// ---- Turning

bool PlayerController::IsViewHeld() const { return pow || AlreadyDead(); }

void PlayerController::EaseView() {
    if (!canBeRotated || IsViewHeld() || (!battlePlayer && IsViewDirected())) return;
    if (Object().Rotation() == destinationRot) return;
    Object().SetRotation(Blend(Object().Rotation(), destinationRot, Clock::FrameTime() * ViewEasing));
}

void PlayerController::UpdateCamera(const Vec2& delta, SmoothType smoothType) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (IsViewHeld() || IsViewDirected() || hub->missiontype == MissionType::AR) return;
    if (Gameplay::instance()->isLoadingEndlessWave) return;

    const bool isStrongDevice = DeviceInfo::instance().performanceLevel == DeviceInfo::PerformanceLevel::High;
    float degreesPerPixel = hub->GetSensitivity() * (isStrongDevice ? 0.18f : 0.2f);
    if (gun->IsSniperGun() && gun->isZoomIn) degreesPerPixel *= mainCamera->fieldOfView / 45;

    const Vec3 view = ToEuler(destinationRot);
    const float yaw = view.y + degreesPerPixel * Smoothed(delta.x, smoothType);
    const float pitch = view.x - degreesPerPixel * Smoothed(delta.y, smoothType);
    destinationRot = FromEuler({hub->curSceneID == SceneID::RailRoad ? pitch : ClampPitch(pitch), ClampRotate(yaw), 0});
}

// ---- Explosions and death

void PlayerController::CameraBossDead() { cameraAnim->PlayCamAnim(CameraAnim::PosCamAnim::BossDead); }

void PlayerController::CameraGrenadesExplose() { cameraAnim->PlayCamAnim(CameraAnim::PosCamAnim::GrenadesExplosion); }

void PlayerController::CameraLose() {
    if (!lastzombieattack || !lastzombieattack->headPart)
        return cameraAnim->PlayCamAnim(CameraAnim::PosCamAnim::PlayerLose);

    constexpr float Aside = 3;
    gun->Object().SetLocalScale(0);
    updatecameradead = true;
    lastzombieattackheadpos = lastzombieattack->headPart->Object().Position();
    Object().Face(lastzombieattackheadpos);
    Object().Turn({0, Random::Shared().Below(100) < 51 ? -Aside : Aside, 0});
}

void PlayerController::StepDeathView() {
    constexpr float CloseEnough = 0.25f;
    const Vec3 toHead = lastzombieattackheadpos - Object().Position();
    if (Angle(toHead, Object().Forward()) > CloseEnough)
        return Object().SetRotation(Slerp(Object().Rotation(), Facing(toHead), Clock::FrameTime() * DeathViewEasing));
    updatecameradead = false;
    cameraAnim->PlayCamAnim(CameraAnim::PosCamAnim::PlayerLose);
}

void PlayerController::EndDeathView() {
    updatecameradead = false;
    gun->Object().SetLocalScale(1);
    isMoving ? cameraAnim->PlayCamPlayerMove() : cameraAnim->StopCamPlayerMove();
}

}  // namespace game
