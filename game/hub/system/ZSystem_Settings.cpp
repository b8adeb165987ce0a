#include "engine/core/Numbers.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr float NarrowestAspect = 1.6f;

bool IsNarrow(Vec2 screen) { return screen.x / screen.y < NarrowestAspect; }

}  // namespace

float ZSystem::GetSensitivity() const { return userData->sensitivity; }

void ZSystem::SetDataSensitivity(float value) { userData->sensitivity = value; }

float ZSystem::GetValueSliderSen() const {
    return (GetSensitivity() - minSensitivity) / (maxSensitivity - minSensitivity);
}

void ZSystem::SetSensitivity(float valueSlider) {
    SetDataSensitivity(minSensitivity + (maxSensitivity - minSensitivity) * valueSlider);
}

void ZSystem::SetZombieQuality(ZombieQuality quality) {
    _zombieQuality = quality;
    OnZombieQualityChanged.Raise();
    SwitchState(GameState::GAME_STATE_LOADING_MAP);
}

void ZSystem::SetActiveCameraGun3D(bool isActive) {
    std::erase_if(listCamera3D, [](Ref<Camera> camera) { return !camera; });
    for (const Ref<Camera> camera : std::vector(listCamera3D))
        if (camera) camera->Object().SetOn(isActive);
}

float ZSystem::scaleGO() {
    WorkOutScaleOnce(Device::ScreenSize());
    return _scaleGO;
}

void ZSystem::OKChangeRes() {
    const Vec2 screen = Device::ScreenSize();
    if (!IsNarrow(screen)) return;
    Device::Info().wantsFullScreen = true;
    CutScreenToShape(screen);
}

Routine ZSystem::WaitForScreenChange(bool fullScreen) {
    const Vec2 screen = Device::ScreenSize();
    Device::Info().wantsFullScreen = fullScreen;
    co_await EndOfFrame();
    co_await EndOfFrame();
    if (IsNarrow(screen)) CutScreenToShape(screen);
}

void ZSystem::WorkOutScaleOnce(Vec2 screen) {
    if (!isCalScale && IsNarrow(screen)) _scaleGO = screen.x / NarrowestAspect / screen.y;
    isCalScale = true;
}

void ZSystem::CutScreenToShape(Vec2 screen) {
    WorkOutScaleOnce(screen);
    Device::SetScreenSize(Whole(screen.x), Whole(screen.x / NarrowestAspect));
}

}  // namespace game
