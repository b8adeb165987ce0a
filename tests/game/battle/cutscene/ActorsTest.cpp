#include "engine/animation/ClipPlayer.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/physics/Body.hpp"
#include "engine/ui/Panel.hpp"
#include "game/battle/crossbow/DummyTargets.hpp"
#include "game/battle/cutscene/CutSceneAction.hpp"
#include "game/battle/cutscene/ZCutsceneManager.hpp"
#include "game/battle/cutscene/ZombieCutscene.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/AutoEnableUIPanel.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/battle/player/Armed.hpp"
#include "tests/support/Content.hpp"

namespace game {
namespace {

const TestFile Stage{"Test/Stage.template.json", R"({
  "/Walk": { "at": [1, 0, 9], "CutSceneAction": {
    "StartTime": 1, "EndTime": 3, "Anim": "Figures/Walk", "isLoopAnim": true, "Idle": "Figures/Idle",
    "MoveType": "MoveOnPath", "Route": "Way", "Speed": 1,
    "ActionType": "AttackWindow", "StartActionTime": 0.5, "ActionObject": "Pane", "ForceDir": "Pane" } },
  "/Late": { "at": [-1, 0, 4], "CutSceneAction": {
    "EndTime": 1, "Anim": "Figures/Attack", "ActionType": "AttackWindow", "StartActionTime": 2,
    "ActionObject": "Spared", "ForceDir": "Spared" } },
  "/Way": { "ZRoute": {}, "Spline": { "nodes": [[1, 0, 9], [1, 0, 6], [1, 0, 3]] } },
  "/Pane": { "at": [0, 9, 5], "Body": { "kinematic": true, "mass": 10 }, "Collider": {} },
  "/Spared": { "at": [3, 9, 5], "Body": { "kinematic": true }, "Collider": {} },

  "DummyTargetManager": { "listDummyPath1": ["Near"], "listDummyPath2": ["Far", "Middle"] },
  "/Near": { "at": [0, 0, 2], "DummyTarget": {} }, "/Middle": { "at": [0, 0, 5], "DummyTarget": {} },
  "/Far": { "at": [0, 0, 20], "DummyTarget": {}, "BossArea": { "radius": 3, "target": "Near" } },

  "AutoEnableUIPanel": { "screens": ["."] },
  "/Shop": { "Panel": {} }, "/ModHud": { "Panel": {} }, "/Closed": { "Panel": { "on": false } } })"};

class OnStage : public Armed {
protected:
    void SetUp() override { PutContent({Stage}); }
    void Build() { stage = Scenes::Copy(Resources::Get<Template>("Test/Stage")); }

    template <class T>
    Ref<T> Its(std::string_view child) const {
        return stage->Child(child)->Get<T>();
    }

    Ref<SceneObject> Cast(std::string_view part) const {
        const Ref<SceneObject> actor = Scenes::Copy(Resources::Get<Template>("Prefab/Zombie/CutsceneActor"));
        actor->Get<ZombieCutscene>()->Init(Its<CutSceneAction>(part));
        actor->Get<ZombieCutscene>()->Action();
        return actor;
    }

    Ref<SceneObject> stage;
};

TEST_F(OnStage, ActorsKeepTheirTimesAndDoNothingAfterTheirEnd) {
    Build();
    const Ref<SceneObject> walker = Cast("Walk"), late = Cast("Late");
    EXPECT_EQ(late->Position(), Vec3(-1, 0, 4));
    RunSeconds(0.9);
    EXPECT_TRUE(walker->Get<ClipPlayer>()->IsPlaying("Idle"));
    EXPECT_EQ(walker->Position(), Vec3());

    RunSeconds(0.5);
    EXPECT_TRUE(Its<Body>("Pane")->kinematic);
    RunSeconds(1.1);
    EXPECT_TRUE(walker->Get<ClipPlayer>()->IsPlaying("Action"));
    EXPECT_THAT(walker->Position(), IsNear(Vec3(1, 0, 7.5f), 0.2f));
    EXPECT_GT(stage->Child("Pane")->Position().z, 7);
    RunSeconds(0.6);
    EXPECT_FALSE(walker->IsOn());
    EXPECT_TRUE(Its<Body>("Spared")->kinematic);
}

TEST_F(OnStage, DummyPathsTakeTurnsAndOnlyLeadNearer) {
    BootToTitleMenu();
    Build();
    const Ref<DummyTargetManager> paths = stage->Get<DummyTargetManager>();
    const SceneObject& boss = *stage->Child("Walk");
    EXPECT_THAT(paths->getListTarget(boss, *stage), testing::ElementsAre(Its<DummyTarget>("Middle")));
    EXPECT_THAT(paths->getListTarget(boss, *stage), testing::ElementsAre(Its<DummyTarget>("Near")));
    EXPECT_NEAR(glm::distance(Its<BossArea>("Far")->getTarget()->Position(), Vec3(0, 0, 20)), 3, 0.01);
}

TEST_F(OnStage, PanelsComeBackAfterTwoBattlesInARow) {
    Build();
    const Ref<AutoEnableUIPanel> panels = stage->Get<AutoEnableUIPanel>();
    panels->DisableAllUIPanel();
    panels->DisableAllUIPanel();
    EXPECT_FALSE(Its<Panel>("Shop")->IsOn());
    EXPECT_TRUE(Its<Panel>("ModHud")->IsOn());
    panels->Undo();
    EXPECT_TRUE(Its<Panel>("Shop")->IsOn());
    EXPECT_FALSE(Its<Panel>("Closed")->IsOn());
}

TEST(FirstPlay, OnlyAPlayerAtTheFirstStepIsSentIntoABattle) {
    const Ref<ZSystem> hub = BootToMap();
    hub->isShowFirstPlay = true;
    LoadingManager::instance()->LoadingSceneEnd.Raise();
    RunFrames();
    EXPECT_EQ(hub->gameCurState(), GameState::GAME_STATE_MAP) << "a story begins a new player's first battle";

    GuiManager::instance()->zTutorialManager->DestroyNow();  // it has ended the steps
    hub->userData->tutorialStep = 1;
    const Ref<SceneObject> starter = Scenes::Make("FirstPlay");
    starter->Add<ZCutsceneManager>();
    RunFrames();
    LoadingManager::instance()->LoadingSceneEnd.Raise();
    RunFrames();
    EXPECT_EQ(hub->gameCurState(), GameState::GAME_STATE_LOADING_SENCE);
    EXPECT_FALSE(starter);
}

}  // namespace
}  // namespace game
