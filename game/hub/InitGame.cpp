#include "game/hub/InitGame.hpp"

#include "engine/core/Error.hpp"
#include "engine/scene/SceneLoad.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float PollSeconds = 0.5f;

}  // namespace

void InitGame::OnCreate() {
    const Ref<SceneObject> camera = Object().Child("Camera");
    if (*ZSystem::after_initscene) {
        camera->Destroy();
        return;
    }
    camera->SetOn(true);
    logo = camera->Child("Canvas/logo");
    Run(LoadSplash());
}

Routine InitGame::LoadSplash() {
    co_await NextFrame();
    const std::shared_ptr<SceneLoad> splash = Scenes::LoadBehind(static_cast<int>(SceneID::Splash));
    if (!splash) Fail("The game cannot start without its splash scene");
    while (splash->Progress() < SceneLoad::ReadyProgress) co_await Seconds(PollSeconds);
    logo->SetOn(true);
    splash->Activate();
}

}  // namespace game
