/*
 * Follows the loading pipeline from the title to the map, from the map into battles and back, and
 * then checks the progress panel and the transition overlay by themselves. The pipeline tests boot
 * the game, switch its state or call LoadToScene, and watch the captions, the events of
 * LoadingManager, the hub's state and the clock's scale. A battle load ends at a touch prompt with
 * time stopped, so a test has to touch before the battle runs. The tests of the overlay and the
 * panel build just the objects they need and drive them frame by frame.
 */
#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Error.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/hub/dev/FastLogin.hpp"
#include "game/loading/Loading.hpp"
#include "game/loading/TransitionManager.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/screens/UILoadingController.hpp"
#include "tests/game/loading/Battles.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using enum GameState;
using ::testing::AllOf;
using ::testing::Contains;
using ::testing::Not;

/// The captions that a developer is shown until the pipeline has run out or waits for the player.
std::vector<std::string> CaptionsOfLoad() {
    // Has to be set before the first frame of the load, or the early captions would be missed.
    ZSystem::instance()->isUseCheat = true;
    const Ref<LoadingManager> manager = LoadingManager::instance();
    std::vector<std::string> captions;
    // Lets the requested load get under way, since the manager could otherwise still report the
    // previous one as finished.
    RunFrames();
    EXPECT_TRUE(RunUntil([&] {
        const std::string& caption = manager->progressPanel->curLoadText->Text();
        // A step that lasts several frames shows its caption in each of them but is recorded once.
        // The same caption would be recorded again if another came in between.
        if (!caption.empty() && (captions.empty() || captions.back() != caption)) captions.push_back(caption);
        // A battle load stops at the touch prompt without finishing, so waiting for IsFinished
        // alone would not end.
        return manager->IsFinished() || manager->touchToPlay->IsActive();
    }));
    return captions;
}

// Create it after the game has booted, because it signs up with the manager of that moment. Only
// start and end are connected here; tests that care about Battle add it themselves, at the point
// where they want to begin listening.
struct EventRecorder : Tracked {
    std::vector<std::string> seen;

    EventRecorder() {
        LoadingManager::instance()->LoadingSceneStart.Add(this, &EventRecorder::Start);
        LoadingManager::instance()->LoadingSceneEnd.Add(this, &EventRecorder::End);
    }
    void Start() { seen.push_back("start"); }
    void End() { seen.push_back("end"); }
    void Battle() { seen.push_back("battle"); }
};

TEST(Loading, TheFirstLoadAndTheWayBackRunTheirStepsInOrder) {
    const Ref<ZSystem> hub = BootToTitleMenu();
    EventRecorder events;
    hub->SuperMenuPlay();
    // The whole list is compared, so a step that is added, dropped or moved fails here.
    EXPECT_THAT(
        CaptionsOfLoad(),
        ElementsAre("Sound  Init", "Config  Init", "AnimLoader LoadAllVariables", "AnimLoader LoadAllAnimation",
                    "AnimLoader LoadAllStates", "AnimLoader LoadAllTransitions", "ZombieModelData Init", "InitMaterial",
                    "Init Homeless Part", "Init Machinist Part", "Init Policeman Part", "Load Map", "Quest Init"));
    RunUntilSettledIn(GAME_STATE_MAP);

    // Changed after the first load, and the test does not save by itself. The 2505 found after the
    // restart (2500 + 5) therefore comes from the "Game Save" step.
    hub->AddGameMoney(5);
    hub->SwitchState(GAME_STATE_LOADING_MAP);
    EXPECT_THAT(CaptionsOfLoad(), ElementsAre("Zombie Pool clear", "Mesh Pool clear", "Explorer Pool clear",
                                              "Game Save", "AnimLoader UnLoadTransitions", "AnimLoader UnLoadStates",
                                              "AnimLoader UnLoadAnimation", "Load Map"));
    RunUntilSettledIn(GAME_STATE_MAP);
    EXPECT_THAT(events.seen, ElementsAre("start", "end", "start", "end"));
    StartProgramAgain();
    EXPECT_EQ(BootToTitleMenu()->gameMoney(), 2505) << "the way back to the map saves";
}

TEST(Loading, EveryBattleSceneIsLoadedAndPrepared) {
    // switchedOff names the scene object that must be gone on a slow device; empty means that both
    // candidates stay.
    struct Case {
        SceneID scene;
        std::string name, caption, switchedOff;
    };
    using enum SceneID;
    // Some scenes share a caption, such as Slum and ARMap01, so the loop compares the name of the
    // open scene as well.
    const Case cases[] = {{Hospital, "Hospital", "Load Hospital", ""},
                          {Bridge, "Bridge", "Load Bridge", "EF"},
                          {Prison, "EVR_Prison_001", "Load Prison", ""},
                          {Subway_Station, "EVR_TrainStation_001", "Load Subway", "LowEndOff"},
                          {City_Corner, "City_Corner", "Load City Corner", ""},
                          {Slum, "Slum_V1", "Load Slum", "EF"},
                          {ARMap01, "ARMap01", "Load Slum", "EF"},
                          {RailRoad, "Railroad", "Load RailRoad", ""},
                          {ChinaTown, "EVR_ChinaTown", "Load ChinaTown", "EF"},
                          {ChinaTownView_2, "EVR_ChinaTown_Cam02", "Load ChinaTown", "EF"},
                          {Biolab, "Biolab", "Load Biolab", "EF"},
                          {Harbour, "Harbour", "Load RailRoad", ""}};
    const Ref<ZSystem> hub = BootToMap();
    // Set before the loads, because the scene objects to remove are chosen by this level.
    DeviceInfo::instance().performanceLevel = DeviceInfo::PerformanceLevel::Low;
    for (const Case& battle : cases) {
        SCOPED_TRACE(battle.name);
        PutBattleScene(battle.name);
        LoadingManager::instance()->LoadToScene(battle.scene);
        std::vector<std::string> captions = CaptionsOfLoad();
        // Taken out before comparing, so the list matches whether or not a scene shows this
        // caption.
        std::erase(captions, "TrollRoute Init");
        EXPECT_THAT(captions, ElementsAre(battle.caption, "Scene optimization", "Init Battle Data", "Init Zombie Waves",
                                          "Clear Zombie Prefabs", "Unload unsued assets", "Init Zombie Homeless",
                                          "Init Zombie Machinist", "Start Init Battle", "Cooling down...",
                                          "ColliderWallGroup Init", "Hole Init", "CrawlRoute Init", "FlyRoute Init"));
        EXPECT_EQ(Scenes::CurrentName(), battle.name);
        EXPECT_FALSE(Scenes::Find("Directional light"));
        // Checks both directions. For Bridge, "EF" must be missing and "LowEndOff" present; for
        // Hospital, both must be present.
        for (const std::string name : {"EF", "LowEndOff"}) EXPECT_EQ(!Scenes::Find(name), name == battle.switchedOff);
        TouchToPlay();
        EXPECT_TRUE(hub->isGameStarted);
    }
}

TEST(Loading, ABattleLoadsBehindThePictureOfItsPlace) {
    BootToMap();
    // The picture is chosen within LoadToScene itself, so its name can be read without running a
    // frame.
    const auto pictureOf = [](SceneID scene) {
        LoadingManager::instance()->LoadToScene(scene);
        return TransitionManager::Instance()->fadingTexture->SpriteName();
    };
    EXPECT_EQ(pictureOf(SceneID::Hospital), "Hospital");
    EXPECT_EQ(pictureOf(SceneID::ARMap01), "11-19-UI") << "it has none of its own";
    EXPECT_EQ(pictureOf(SceneID::Map), "00Splash");
}

TEST(Loading, ABattleWaitsWithTimeStoppedUntilThePlayerTouches) {
    const Ref<ZSystem> hub = BootToMap();
    EventRecorder events;
    LoadEndlessBattle(hub);
    // The state already says the battle is on, yet isGameStarted and the clock show that nothing
    // moves until the touch, however long the player waits.
    RunSeconds(2);
    EXPECT_EQ(hub->gameCurState(), GAME_STATE_ACTION_PHRASE);
    EXPECT_FALSE(hub->isGameStarted);
    EXPECT_EQ(Clock::Scale(), 0);
    EXPECT_TRUE(IsOnScreen("Tips/Tip1"));
    EXPECT_EQ(TextOnScreen("ProgressPanel/Caption"), "Loading . . . [FF0000]100%");

    // Added while the battle is already waiting and still heard, so the event comes with the touch
    // and not with the load.
    LoadingManager::instance()->OnLoadedBattle.Add(&events, &EventRecorder::Battle);
    TouchToPlay();
    EXPECT_THAT(events.seen, ElementsAre("start", "end", "battle"));
    EXPECT_TRUE(hub->isGameStarted);
    EXPECT_EQ(Clock::Scale(), 1);

    // The menu stops time, and leaving for the map from there must set it going again.
    hub->SwitchState(GAME_STATE_IGM);
    RunFrames();
    EXPECT_EQ(Clock::Scale(), 0);
    hub->SwitchState(GAME_STATE_LOADING_MAP);
    RunUntilSettledIn(GAME_STATE_MAP);
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST(Loading, EndlessAndAugmentedBattlesPreloadTheirFixedKinds) {
    const Ref<ZSystem> hub = BootToMap();
    PutBattleScene("ARMap01");
    // Each of the five waves holds just one walker, so the Toad in the captions comes from the
    // fixed list and not from this table.
    PutContent({{"Config/Map/ConfigMissionAR.txt", BlocksOfOneWalker(5)}});
    hub->missiontype = MissionType::AR;
    // Left over on purpose: the mission type is AR, and the old region value must neither add the
    // Rocky to the preload nor make this count as a PvP battle.
    hub->regionManager().curRegion->curMissionType = RegionMissionType::PvP;  // of a fight that was left
    hub->SwitchState(GAME_STATE_LOADING_SENCE);
    EXPECT_THAT(CaptionsOfLoad(), AllOf(Contains("Init Zombie Toad"), Not(Contains("Init Zombie Rocky"))));
    EXPECT_TRUE(IsOnScreen("Tips/Tip16"));
    EXPECT_FALSE(hub->isInPvpBattle());
}

TEST(Loading, TheFastLoginJumpsIntoItsSceneWithoutWaiting) {
    const Ref<ZSystem> hub = BootToMap();
    PutBattleScene("Hospital");
    // Neither this scene nor the Bridge asked for below is the one that opens. In the fast login
    // state the load ends in Hospital, the only battle scene laid out here, and it reaches the
    // action state without a touch.
    FastLogin::instance()->sceneID = SceneID::ChinaTown;
    hub->SwitchState(GAME_STATE_FASTLOGIN);
    LoadingManager::instance()->LoadToScene(SceneID::Bridge);
    RunUntilSettledIn(GAME_STATE_ACTION_PHRASE);
    EXPECT_EQ(Scenes::CurrentName(), "Hospital");
}

TEST(Loading, ABattleThatCannotBeLoadedSaysSoAndLeadsBackToTheMap) {
    const Ref<ZSystem> hub = BootToMap();
    // The notice goes away by itself, so it is awaited before the map. TakeLog must give exactly
    // one line, so a second error in the same load would fail the test.
    const auto expectTurnsBack = [&](std::string_view logged) {
        ASSERT_TRUE(RunUntil([] { return TextOnScreen("Notices/Notice") == "This battle could not be loaded."; }));
        RunUntilSettledIn(GAME_STATE_MAP);
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr(logged)));
        EXPECT_FALSE(hub->isGameStarted);
        EXPECT_EQ(Clock::Scale(), 1);
        EXPECT_TRUE(RunUntil([] { return !IsOnScreen("Notices/Notice"); }));
    };
    hub->missiontype = MissionType::RegionMission;
    hub->curRegionBattleId = 1;
    // The table keeps its heading but has no rows, so no scene can be found for the battle.
    // Unloading the config makes the game read this version instead of the one it already holds.
    PutContent({{"Config/Map/ConfigPosition.txt", "idPosition\n"}});
    ConfigManager::instance()->UnLoadConfigsInList({"ConfigPosition"});
    hub->SwitchState(GAME_STATE_LOADING_SENCE);
    expectTurnsBack("no battle scene");

    hub->SetGameCurState(GAME_STATE_LOADING_SENCE);
    hub->SwitchState(GAME_STATE_LOADING_SENCE);
    // Fails at a later point than the first case: the scene is known, but the content under the
    // given name is not there, and the log has to name it.
    LoadingManager::instance()->LoadToScene(SceneID::Hospital, "NotDownloaded");
    expectTurnsBack("NotDownloaded");
}

TEST(Loading, AStepThatFailsIsNotRunAgainAndSparesTheOtherRows) {
    // Static, so that the local struct can refer to it. The first step fails and has no caption;
    // the second has a caption and no action.
    static constexpr LoadingStep Steps[] = {{1, {}, [] { Fail("broken"); }}, {1, "Went on"}};
    struct Broken : Loading {
        Broken() : Loading(LoadingManager::instance(), Steps) {}
    };
    BootToTitleMenu();
    ZSystem::instance()->isUseCheat = true;
    Broken pipeline;
    // One update is enough to pass the broken step: the index is already 1 and the next caption is
    // set, while the log holds the failure once.
    pipeline.Update(1);
    EXPECT_EQ(pipeline.currentStep(), 1);
    EXPECT_EQ(LoadingManager::instance()->progressPanel->curLoadText->GivenText(), "Went on");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("broken")));
}

TEST(Loading, ABattleThatWasDroppedIsNotStartedWithTheNext) {
    LoadEndlessBattle(BootToMap());
    EventRecorder events;
    // Belongs to the battle that is waiting now, which the next line drops before it was touched.
    LoadingManager::instance()->OnLoadedBattle.Add(&events, &EventRecorder::Battle);
    LoadingManager::instance()->LoadToScene(SceneID::RailRoad);
    // The old prompt is still up when the new load is asked for. Without these frames
    // RunToTouchPrompt could take it for the new one.
    RunFrames(3);
    RunToTouchPrompt();
    TouchToPlay();
    // The recorder was made after the first load, so "start" and "end" are those of the second. A
    // "battle" here would mean that the dropped listener was still called.
    EXPECT_THAT(events.seen, ElementsAre("start", "end"));
}

TEST(Loading, ItsScreensCanBeLookedAt) {
    StartGame();
    RunSeconds(0.8);
    DrawPicture("start-logo");
    RunUntilSettledIn(GAME_STATE_CHECK_SAVEGAME);
    const Ref<ZSystem> hub = ZSystem::instance();
    DrawPicture("start-title");
    hub->ChooseLangClick();
    RunSeconds(0.2);
    DrawPicture("start-languages");
    hub->SuperMenuPlay();
    RunSeconds(1.2);
    // The one picture whose colour is checked: the point lies where the bar must be filled by now,
    // with 0.1 of leeway. The others are only drawn to be looked at.
    EXPECT_TRUE(LooksLike(ColourAt(*DrawPicture("start-loading"), {-250, -250}), {1, 0.7f, 0.22f, 1}, 0.1f))
        << "the bar";
    RunUntilSettledIn(GAME_STATE_MAP);
    LoadEndlessBattle(hub);
    hub->ShowNotify("In tutorial mode, can't exit.");
    RunFrames();
    DrawPicture("start-battle");
}

// ---- The overlay by itself

Ref<TransitionManager> BareTransition() {
    // Just the manager and the sprite it fades; a test fills in whatever else it needs.
    const Ref<SceneObject> object = Scenes::Make("Transition");
    const Ref<TransitionManager> transition = object->Add<TransitionManager>();
    transition->fadingTexture = Scenes::Make("Fading texture", object)->Add<Sprite>();
    return transition;
}

TEST(ProgressPanel, WithoutASourceShowsTheGivenValueAndFinishesOnce) {
    PutUpShell();
    ZSystem::instance()->LocalizeStaticText();
    const Ref<UILoadingController> panel = Scenes::Make("Panel")->Add<UILoadingController>();
    panel->progress = Scenes::Make("Bar")->Add<Slider>();
    panel->caption = Scenes::Make("Caption")->Add<Label>();
    int finishes = 0;
    panel->onManualDownloadFinish = Unowned([&finishes] { ++finishes; });
    const auto captionAt = [panel](float share) {
        panel->SetManualProcess(share);
        panel->UpdateAll();
        return panel->caption->Text();
    };
    // With no source and no manual mode, the 0.5 is ignored and the caption has no percentage.
    panel->SetObject(nullptr);
    EXPECT_EQ(captionAt(0.5f), "Loading . . .");

    panel->isManualProcess = true;
    // Shares are rounded down, so 99.9% reads 99% and 100% is not shown too early.
    EXPECT_EQ(captionAt(0.999f), "Downloading extra data . . . [FF0000]99%");
    panel->SetDetailDownload("3 MB");
    // A share above 1 is shown as 100%. The 2 that follows is past the end as well, yet the finish
    // callback must not run a second time.
    EXPECT_EQ(captionAt(1.4f), "Downloading extra data . . . [FF0000]100% [D6D46D]( 3 MB )");
    captionAt(2);
    EXPECT_EQ(finishes, 1);
}

TEST(Transition, CoversTheScreenBeforeItsActionAndUncoversItAfter) {
    struct Action : Tracked, TransitionActionDelegate {
        std::string calls;
        bool isDone = false;
        void Begin() override { calls += "begin "; }
        bool IsFinished() const override { return isDone; }
        void End() override { calls += "end"; }
    } action;
    const Ref<TransitionManager> transition = BareTransition();
    transition->fadingTexture->SetAlpha(0);
    transition->DoAction(&action, true);
    // Covering takes 180 frames. Begin must wait for the last of them, so that the player does not
    // see the action start.
    RunFrames(179);
    EXPECT_EQ(action.calls, "");
    RunFrames();
    EXPECT_EQ(action.calls, "begin ");
    // The action is not done yet, so the screen stays covered for as long as it takes.
    RunSeconds(1);
    EXPECT_EQ(transition->fadingTexture->Alpha(), 1);

    action.isDone = true;
    // Uncovering is given one frame more than covering took; by then End has been called once and
    // the sprite is clear again.
    RunFrames(181);
    EXPECT_EQ(action.calls, "begin end");
    EXPECT_EQ(transition->fadingTexture->Alpha(), 0);
}

TEST(Transition, SplashPicturesPassByThemselvesAndTheStoryWaitsForTaps) {
    PutContent({{"Scenes/After.scene.json", "{}"}});
    const Ref<TransitionManager> transition = BareTransition();
    const Held<Image> picture = Resources::Get<Image>("Title/Flags");
    transition->SplashScreenContents = {picture, picture};
    transition->ClickThroughStory = {picture};
    transition->NextScene = "After";
    // Far longer than the two splash pictures need. The logo is still there afterwards because the
    // story picture does not pass without a tap.
    RunSeconds(30);
    EXPECT_TRUE(Scenes::Find("Logo texture"));
    EXPECT_NE(Scenes::CurrentName(), "After");

    // One key is enough for the single story picture; the seconds after it cover the change to
    // NextScene.
    PressKey(Key::Any);
    RunSeconds(4);
    EXPECT_EQ(Scenes::CurrentName(), "After");
    EXPECT_FALSE(Scenes::Find("Logo texture"));
    EXPECT_EQ(transition->fadingTexture->Alpha(), 0);
}

TEST(Transition, PausesOnAKeyOnlyWhenAskedTo) {
    const Ref<TransitionManager> transition = BareTransition();
    // With the request flag off the key must do nothing. Once it is on, Pause stops time and Back
    // starts it again.
    PressKey(Key::Pause);
    EXPECT_EQ(Clock::Scale(), 1);
    transition->DetectPauseRequest = true;
    PressKey(Key::Pause);
    EXPECT_EQ(Clock::Scale(), 0);
    PressKey(Key::Back);
    EXPECT_EQ(Clock::Scale(), 1);
}

}  // namespace
}  // namespace game
