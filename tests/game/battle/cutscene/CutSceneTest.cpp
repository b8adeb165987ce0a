#include "engine/assets/Resources.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/ui/Widget.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/cutscene/CutSceneUIController.hpp"
#include "game/battle/hud/MainUIController.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

/// A flight of 2 s with a turn of 1 s across north, a pause of 0.5 s, and a still shot of 3 s without a fade.
const TestFile Flight{"Test/Flight.template.json", R"({
  "CutSceneManager": { "Scenarios": ["."], "ObjectAction": ["Swing", null, "Smash"] },
  "CutSceneItem": { "Elements": ["Fly", "Still"] },
  "/A": { "at": [0, 3, 0], "turn": [10, 345, 0] }, "/B": { "at": [0, 3, 4], "turn": [10, 15, 0] },
  "/Fly": { "CutSceneElemSimple": { "From": "A", "To": "B", "MoveSpeed": 2, "EndSceneDelay": 0.5 } },
  "/Still": { "CutSceneElemSimple": { "From": "A", "To": "A", "EndSceneDelay": 3, "UseBlackScene": false } },
  "/Gate": { "turn": [0, 20, 0] }, "/Pane": {}, "/Glass": { "on": false, "Particles": {} },
  "/Swing": { "CutSceneObjActionRotate": { "Obj": "Gate", "to": [0, 90, 0], "duration": 0.5 } },
  "/Smash": { "CutSceneWindowBreak": { "Obj": "Pane", "BrokenEffect": "Glass", "EffectDir": "A", "StartTime": 1,
                                       "isStoreOriginal": false } } })"};

/// In a battle that has not been handed over yet.
Ref<CutSceneManager> ReadyFlight() {
    PutContent({Flight});
    BootToBattle({.waves = {{.wait = 50}}});
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Hide(gui->mainUIController);
    gui->cutsceneUIController->DestroyThisUI();
    gui->Show(gui->cutsceneUIController);
    const Ref<CutSceneManager> manager = Scenes::Copy(Resources::Get<Template>("Test/Flight"))->Get<CutSceneManager>();
    manager->Init();
    return manager;
}

TEST(CutScene, ItFliesThroughItsShotsAndGivesTheViewBack) {
    const Ref<CutSceneManager> manager = ReadyFlight();
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<CutSceneUIEvent> overlay = GuiManager::instance()->cutsceneUIController->cutsceneUIEvent;
    SceneObject& camera = hub->player->mainCamera->Object();
    const Vec3 eye = camera.Position();
    const Vec3 gunPlace = hub->player->gun->Object().Position();
    const auto part = [&](std::string_view name) { return manager->Object().Child(name); };

    manager->StartCutScene();
    RunSeconds(0.5);
    EXPECT_THAT(camera.Position(), IsNear(Vec3(0, 3, 1), 0.05f));
    EXPECT_LT(Angle(camera.Rotation(), FromEuler({10, 0, 0})), 1);
    EXPECT_TRUE(part("Pane")->IsOn());
    RunSeconds(0.75);
    DrawPicture("CutScene");

    RunSeconds(1.27);
    EXPECT_GT(overlay->Transparent->Get<Widget>()->Alpha(), 0.9f);
    EXPECT_NEAR(part("Gate")->LocalEuler().y, 90, 0.01);
    RunSeconds(2);
    EXPECT_EQ(manager->CurrentElemt, 1);
    EXPECT_FALSE(IsOnScreen("CutSceneUI/Fade"));
    EXPECT_TRUE(*CutSceneManager::isPlayingCutScene);

    RunSeconds(1.2);
    EXPECT_FALSE(*CutSceneManager::isPlayingCutScene);
    EXPECT_THAT(camera.Position(), IsNear(eye, 0.01f));
    EXPECT_THAT(hub->player->gun->Object().Position(), IsNear(gunPlace, 0.01f));
    EXPECT_NEAR(part("Gate")->LocalEuler().y, 20, 0.01);
    EXPECT_FALSE(part("Pane")->IsOn());
    EXPECT_FALSE(IsOnScreen("CutSceneUI"));
    EXPECT_THAT(hub->userData->CutSceneMapPlayed, ElementsAre(static_cast<int>(SceneID::Hospital)));
}

TEST(CutScene, ASceneThatWasSeenPlaysItFiftyOneTimesInAHundredAndSomeModesNever) {
    const Ref<CutSceneManager> manager = ReadyFlight();
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->CutSceneMapPlayed = {static_cast<int>(SceneID::Hospital)};
    Random::Shared().Script({50, 51, 51});
    EXPECT_TRUE(CutSceneManager::CanPlayCutScene());
    EXPECT_FALSE(CutSceneManager::CanPlayCutScene());

    manager->Init();
    manager->StartCutScene();
    EXPECT_FALSE(*CutSceneManager::isPlayingCutScene);
    EXPECT_FALSE(IsOnScreen("CutSceneUI"));

    hub->userData->CutSceneMapPlayed.clear();
    hub->missiontype = MissionType::Sniper;
    EXPECT_FALSE(CutSceneManager::CanPlayCutScene());
}

}  // namespace
}  // namespace game
