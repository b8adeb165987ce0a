// The stories as the engine runs them, on tables and nodes of the test's own.

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/assets/Resources.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/progress/ConfigStoryLine.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/region/Region.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionStoreData.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/StoryNodes.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/UnlockManager.hpp"
#include "game/tutorial/UnlockObj.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using ::testing::Contains;
using ::testing::Not;
using Story = TutorialManager::STORIES;

// Stands for "over" in two places: as the nextStep of a story's last row, and as the step that the
// profile keeps for a story that has ended. Step 0 is different: that story has not begun.
constexpr int Ended = -1;

// Step 2 is the odd row: it has isSaveGame 0, so saving is off while FIGHT runs, and it alone
// carries an unlock and locks the back key. Tests that need a player held by a step therefore
// begin at 2.
constexpr std::string_view FirstRows =
    "step\tnextStep\tidControl\tunlockID\tisSaveGame\tisLockBackKey\n"
    "1\t2\tGREET\t0\t1\t0\n"
    "2\t3\tFIGHT\t64\t0\t1\n"
    "3\t-1\tREST\t0\t1\t0\n";
// Three stories share these rows and tell them apart by number: the special ops begin at 101, the
// farm at 201, the daily missions at 301. Steps 203 and 204 do not save, which gives the test of
// going back something to go back over.
constexpr std::string_view FarmRows =
    "step\tnextStep\tidControl\tisSaveGame\n"
    "101\t-1\tREST\t1\n"
    "201\t-1\tFARM\t1\n"
    "202\t203\tMAP\t1\n"
    "203\t204\tDIALOG\t0\n"
    "204\t205\tSHOP\t0\n"
    "205\t-1\tREST\t1\n"
    "301\t-1\tREST\t1\n";

// Replaces the shipped tables and nodes with small ones, so that a test can name a step by number
// and see at once which control it leads to.
class Stories : public ::testing::Test {
protected:
    // The members below are already made when this body runs, so it can use the manager. The
    // tables must be in place before BeginAt calls Init.
    Stories() {
        PutTable<ConfigStoryLine>("Config/Tutorial/First", FirstRows);
        for (const std::string_view other : {"Special", "Farm", "Daily"})
            PutTable<ConfigStoryLine>("Config/Tutorial/" + std::string(other), FarmRows);
        // The order is that of Story, whose values also index curStepStories: First is 0, Farm is
        // 2.
        manager->storyFiles = {"First", "Special", "Farm", "Daily"};
        for (const std::string_view control : {"GREET", "FIGHT", "REST"}) {
            // A node is found by its controlId when a step names it; the object bears the same
            // name so that tests can fetch it with Scenes::Find. MAP, DIALOG, SHOP and FARM get no
            // node, so tests of those steps look at the stored numbers instead of Running.
            const Ref<INodeWaitEnterGame> node = Scenes::Make(std::string(control))->Add<INodeWaitEnterGame>();
            node->controlId = control;
        }
    }

    // Acts like loading a profile: it stores one step for each story, then lets the manager start
    // over from them. It may be called again within a test, on the same manager. The frames give
    // the stories time to begin their steps.
    void BeginAt(std::vector<int> steps) {
        hub->userData->curStepStories = std::move(steps);
        manager->Init();
        RunFrames(4);
    }
    // Gives an empty text when no node is active, so that a test can also expect that nothing
    // runs.
    std::string Running() const {
        const Ref<INode> node = manager->GetCurNodeActive();
        return node ? node->controlId : "";
    }
    // A step must be running, as the active node is used without a check. The frames afterwards
    // let the next step begin.
    void EndRunningStep() {
        manager->EndStep(*manager->GetCurNodeActive(), false);
        RunFrames(4);
    }

    // Runs while the fixture's first member is being initialised, so it can use nothing else of
    // the fixture.
    static Ref<ZSystem> HubWithTutorial() {
        const Ref<ZSystem> made = NewPlayersHub();
        made->isShowFirstPlay = true;
        return made;
    }

    // Members are made in the order they stand here: the hub first, then the locks, then the
    // manager. Keep that order when adding one.
    const Ref<ZSystem> hub = HubWithTutorial();
    const Ref<UnlockManager> locks = Scenes::Make("Locks")->Add<UnlockManager>();
    const Ref<TutorialManager> manager = Scenes::Make("Tutorial")->Add<TutorialManager>();
};

// The first story goes 0, 1, 2, 3 and then to Ended. Its end starts the farm story at 201, while
// the special ops stay at 0, because their story begins only after the farm's.
TEST_F(Stories, ANewPlayerGoesFromStepToStepAndOnToTheNextStory) {
    BeginAt({0, 0, 0, 0});
    EXPECT_THAT(hub->userData->curStepStories, ElementsAre(1, 0, 0, 0));
    EXPECT_EQ(Running(), "GREET");

    EndRunningStep();
    EXPECT_EQ(Running(), "FIGHT");
    EXPECT_TRUE(manager->isTutorialActive);
    // Row 2 has isSaveGame 0. After the story has ended, saving must be on again, which the last
    // line checks.
    EXPECT_FALSE(manager->isTutorialCanSave);
    EXPECT_TRUE(UnlockManager::IsUnlocked(UNLOCKINDEX::RG_MAIN_MISSION));  // of the step that began

    EndRunningStep();
    EndRunningStep();
    EXPECT_THAT(hub->userData->curStepStories, ElementsAre(Ended, 0, 201, 0));
    EXPECT_TRUE(manager->isTutorialCanSave);
}

// A stored step without a row must not leave the player stuck. The story ends with one line in the
// log, and the farm story starts just as after a regular end.
TEST_F(Stories, AStepThatTheTableDoesNotHaveEndsTheStory) {
    BeginAt({77, 0, 0, 0});
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("has no step 77")));
    EXPECT_THAT(hub->userData->curStepStories, ElementsAre(Ended, 0, 201, 0));
}

TEST_F(Stories, AStoryGoesBackToTheStepBeforeWhichItWasSaved) {
    // 202 and 205 save in themselves, so they stay. 203 stays because the row before it saves. 204
    // neither saves nor follows a row that does, so the story returns to 203 and plays that step
    // again.
    for (const auto& [saved, resumed] : {std::pair(202, 202), {203, 203}, {204, 203}, {205, 205}}) {
        BeginAt({Ended, 0, saved, 0});
        EXPECT_EQ(hub->userData->curStepStories[2], resumed) << saved;
    }
}

// Earlier versions saved amid the armoury.
TEST_F(Stories, WhoeverHasTheFirstRifleIsNotLedToItAgain) {
    // The fixture puts no table of this name, so the shipped one is read. The step numbers below
    // are therefore those of the shipped rows and must change with them.
    manager->storyFiles.front() = "FirstStory";
    for (const int saved : {18, 23}) {
        BeginAt({saved, 0, 0, 0});
        EXPECT_EQ(hub->userData->curStepStories[0], 17);
    }
    // Owning the gun turns the same saved step around: 23 led back to 17 before, and now leads on
    // to 24. The steps passed over must still leave their unlocks behind.
    hub->InventoryUpdate(GunInfos::MP5, 0);
    BeginAt({23, 0, 0, 0});
    EXPECT_EQ(hub->userData->curStepStories[0], 24);
    EXPECT_TRUE(UnlockManager::IsUnlocked(UNLOCKINDEX::BIGMAP_QUICKPLAY)) << "which the step asks for";
}

TEST_F(Stories, WhoeverHasAShotgunThatAimsByItselfNeedsNoOther) {
    constexpr int Thresher = 7;
    // The check looks at the player's inventory, not at the node, so any node would do; REST is
    // one that the fixture has made.
    const Ref<INode> node = Scenes::Find("REST")->Get<INode>();
    EXPECT_FALSE(node->CheckHaveShotGun());
    hub->InventoryUpdate(Thresher, 0);
    EXPECT_TRUE(node->CheckHaveShotGun());
}

// Two things must come together to end the farm story early: a step as early as 210 and a next
// mission as late as 5. Mission 4 leaves 210 running, and step 213 goes on even at mission 5.
TEST_F(Stories, TheWayToTheShotgunEndsForWhoeverFightsOnWithoutIt) {
    BeginAt({Ended, 0, 205, 0});
    const struct {
        int step, nextMission;
        bool ends;
    } cases[] = {{210, 4, false}, {213, 5, false}, {210, 5, true}};
    for (const auto& [step, nextMission, ends] : cases) {
        // The step is written straight into the profile, without Init, since FarmRows has no 210
        // or 213 and Init would end the story for want of a row.
        hub->userData->curStepStories[2] = step;
        hub->userData->regionStoreDatas = {{.region = 1, .curmainmisson = nextMission}};
        manager->EndStoryLeftBehind();
        EXPECT_EQ(TutorialManager::IsEndTutorialFarm(), ends) << step << " " << nextMission;
    }
    // This relies on the case that ends the story coming last in the list.
    EXPECT_EQ(hub->userData->curStepStories[1], 101) << "the special ops' story begins";
}

// The second BeginAt puts a finished profile under a manager that still holds FIGHT. Init has to
// drop what that step had set, or saving would stay off with no step left to turn it on.
TEST_F(Stories, AProfileFromTheCloudReleasesThePlayerFromARunningStep) {
    BeginAt({2, 0, 0, 0});
    ASSERT_TRUE(manager->isTutorialActive);
    BeginAt({Ended, Ended, Ended, Ended});
    EXPECT_TRUE(manager->isTutorialCanSave);
    EXPECT_FALSE(manager->isTutorialActive);
}

TEST_F(Stories, AStoryThatEndsEarlyUnlocksWhatItsEndWouldHave) {
    BeginAt({1, 0, 0, 0});
    // Called at step 1, so FIGHT and REST have not run when the lock is asked.
    manager->SetEndTutorial(Story::FIRSTSTORY);
    EXPECT_TRUE(UnlockManager::IsUnlocked(UNLOCKINDEX::RG_CHANGE_RG));
}

// The saved step 301 leads to REST, whose node is made part of the daily story here. While the hub
// is loading, the step stays pending and nothing runs; once the state is the map, two frames are
// enough for it to begin.
TEST_F(Stories, TheTalkAboutLentGunsWaitsForAMap) {
    hub->userData->regionStoreDatas = {{.region = 1, .curmainmisson = 20}};
    Scenes::Find("REST")->Get<INode>()->storyId = Story::DAILY_MISSION;
    hub->SwitchState(GameState::GAME_STATE_LOADING_SENCE);
    BeginAt({Ended, Ended, Ended, 301});
    EXPECT_EQ(Running(), "");

    hub->SetGameCurState(GameState::GAME_STATE_MAP);
    hub->SwitchState(GameState::GAME_STATE_MAP);
    RunFrames(2);
    EXPECT_EQ(Running(), "REST");
}

// Otherwise the goods would not be saved, and the player would stay held by a step that is gone.
TEST_F(Stories, APurchaseEndsAllStoriesAndReleasesWhatAStepHolds) {
    BeginAt({2, 0, 0, 0});
    ASSERT_FALSE(manager->isTutorialCanSave);
    // Set by hand, because the fixture's plain nodes do not hold the player in these ways. All of
    // them must be off after the purchase.
    manager->isStopShooting = manager->isLockAllControlGamePlay = true;

    TutorialManager::PurchaseForEndTutorial();
    EXPECT_TRUE(TutorialManager::IsTutorialEnd());
    EXPECT_TRUE(manager->isTutorialCanSave);
    EXPECT_FALSE(manager->isTutorialActive || manager->isStopShooting || manager->isLockAllControlGamePlay);
    EXPECT_EQ(Running(), "");
    EXPECT_EQ(hub->userData->equipedItems[0], 2);
}

// Switching the node's object off stands for the player walking away. The step is kept for a while
// in case he returns: it still holds after 3 seconds and is given up by 7. The back key, which row
// 2 locks, is freed with it.
TEST_F(Stories, APlayerWhoLeavesTheWayIsSavedAndFreeAgain) {
    BeginAt({2, 0, 0, 0});
    manager->GetCurNodeActive()->Object().SetOn(false);
    RunSeconds(3);
    EXPECT_FALSE(manager->isTutorialCanSave);
    RunSeconds(4);
    EXPECT_TRUE(manager->isTutorialCanSave);
    EXPECT_FALSE(manager->isTutorialActive);
    EXPECT_FALSE(TutorialManager::IsBreakBackKey());
}

// FIGHT now has two nodes, and the one that waits for a scene decides. The end of a load in the
// map leaves the step running; the end of a load in the hospital finishes it and REST follows.
TEST_F(Stories, AStepThatWaitsForASceneOutlastsOthers) {
    const Ref<LoadingManager> loading = LoadingManager::instance();
    const Ref<INodeEnterScene> node = Scenes::Make("Scene")->Add<INodeEnterScene>();
    node->controlId = "FIGHT";
    node->sceneID = SceneID::Hospital;
    RunFrames();
    BeginAt({2, 0, 0, 0});
    for (const auto& [scene, running] : {std::pair(SceneID::Map, "FIGHT"), {SceneID::Hospital, "REST"}}) {
        // Must be set before the event is raised, since the step is judged by the scene current at
        // that moment.
        hub->curSceneID = scene;
        loading->LoadingSceneEnd.Raise();
        RunFrames(4);
        EXPECT_EQ(Running(), running);
    }
}

TEST_F(Stories, CheckpointsAnswerByTheSavedStep) {
    using enum TutorialManager::SPECSTEP;
    // The edges are what matters. GO_GUN_SHOP holds from 1 to 19 but not at 0, while END_MISSION_2
    // holds at 0 as well. Ended is -1 and so smaller than any step, yet it must not pass for "not
    // there yet". FARM_WAIT_ACTION_REGION holds at 203 and at neither neighbour.
    const struct {
        Story story;
        TutorialManager::SPECSTEP checkpoint;
        std::vector<int> yes, no;
    } cases[] = {
        {Story::FIRSTSTORY, NONE, {1, 40}, {0, Ended}},
        {Story::FIRSTSTORY, GO_GUN_SHOP, {1, 19}, {0, 20, Ended}},
        {Story::FIRSTSTORY, END_MISSION_2, {0, 32}, {33, Ended}},
        {Story::FIRSTSTORY, ACTION_WAIT_FOR_SHOW_BIGMAP, {}, {15}},
        {Story::FARM_MISSION, FARM_WAIT_ACTION_REGION, {203}, {202, 204}},
        {Story::FARM_MISSION, BUY_SHOTGUN, {206, 212}, {205, 213}},
        {Story::DAILY_MISSION, END_DAILY_MISSION, {Ended}, {0, 301}},
    };
    for (const auto& one : cases) {
        const auto answerAt = [&](int step) {
            hub->userData->curStepStories[static_cast<std::size_t>(one.story)] = step;
            return TutorialManager::IsTutorialPlay(one.story, one.checkpoint);
        };
        // Clears what the case before has left in the other stories.
        hub->userData->curStepStories = {0, 0, 0, 0};
        for (const int step : one.yes) EXPECT_TRUE(answerAt(step)) << NameOf(one.story) << " " << step;
        for (const int step : one.no) EXPECT_FALSE(answerAt(step)) << NameOf(one.story) << " " << step;
    }
}

TEST_F(Stories, ThePlayerIsSparedUntilSupplyRunsOpenAndInTheFirstOfThem) {
    using enum RegionMissionType;
    hub->regionManager().curRegion = std::make_unique<Region>();
    // With the first story over, next mission 3 is spared and 4 is not. The first case has mission
    // 4 too, so there the running story alone decides. In the last three, a farm battle at step
    // 213 is spared, but neither a main battle at 203 nor a farm battle once the story has ended.
    const struct {
        int firstStory, farmStory, nextMission;
        RegionMissionType battle;
        bool isSpared;
    } cases[] = {{20, 0, 4, Main, true},       {Ended, 0, 3, Main, true},   {Ended, 0, 4, Main, false},
                 {Ended, 203, 5, Main, false}, {Ended, 213, 5, Farm, true}, {Ended, Ended, 5, Farm, false}};
    for (const auto& [firstStory, farmStory, nextMission, battle, isSpared] : cases) {
        hub->userData->curStepStories = {firstStory, 0, farmStory, 0};
        hub->userData->regionStoreDatas = {{.region = 1, .curmainmisson = nextMission}};
        hub->regionManager().curRegion->curMissionType = battle;
        EXPECT_EQ(TutorialManager::IsImmortal(true), isSpared) << firstStory << " " << farmStory << " " << nextMission;
    }
}

// Both icons start hidden behind their locks. Opening one must show that icon and remove its
// UnlockObj, and must leave the other hidden, which shows that the bits are told apart.
TEST_F(Stories, ALockOpensWithItsBitAndGoes) {
    const auto lockFor = [](std::string_view name) {
        const Ref<SceneObject> icon = Scenes::Make(std::string(name));
        icon->Add<UnlockObj>();
        return icon;
    };
    const Ref<SceneObject> main = lockFor("Main"), special = lockFor("Special");
    EXPECT_TRUE(UnlockManager::CreateUnlockObjComponent(main, "MAIN", UNLOCKINDEX::RG_MAIN_MISSION));
    EXPECT_TRUE(UnlockManager::CreateUnlockObjComponent(special, "SPECIAL", UNLOCKINDEX::RG_SPEC_OPS));
    RunFrames();
    EXPECT_FALSE(main->IsOn() || special->IsOn());

    locks->CheckUnlockObj(static_cast<int>(UNLOCKINDEX::RG_MAIN_MISSION));
    RunFrames();
    EXPECT_TRUE(main->IsOn());
    EXPECT_FALSE(main->Get<UnlockObj>());
    EXPECT_FALSE(special->IsOn());
}

/// The names that content gives to nodes. Code gives four more, and the region map's icons five.
std::string NamesOfNodes() {
    // Joins the raw text of the templates instead of loading them; the search then looks for names
    // in their quotes. The path is relative, so the tests must run from the folder that holds
    // content, otherwise the iterator throws.
    std::stringstream all;
    for (const auto& file : std::filesystem::recursive_directory_iterator("content/Prefab"))
        if (file.path().string().ends_with(".template.json")) all << std::ifstream(file.path()).rdbuf();
    return all.str() + R"("ONCLICK_CHOICE_WEAPON_RIFFLE" "ONCLICK_CHOICE_WEAPON_SHOTGUN" "ONCLICK_MAIN_MISSION"
        "ONCLICK_MAIN_MISSION_FARM" "ONCLICK_SPEC_OPS" "ONCLICK_FARM_MISSION" "ONCLICK_DM")";
}

TEST(StoryTables, EveryShippedStepHasANodeAndAFollower) {
    BareHub();
    const std::string nodes = NamesOfNodes();
    for (const std::string_view name : {"FirstStory", "SpecialMissionStory", "FarmMissionStory", "DailyMissionStory"}) {
        const Row<ConfigStoryLine> story =
            ConfigLoader::LoadDataConfig<ConfigStoryLine>({"Config/Tutorial/" + std::string(name)});
        // Without this, an empty table would pass, as the loop below would check nothing.
        EXPECT_GT(story->GetAllConfig().size(), 3u);
        for (const Row<StoryLineConfig> step : story->GetAllConfig()) {
            // The quotes keep a name from matching inside a longer one. The line after it guards
            // against a nextStep without a row, which would end the story in mid-course.
            EXPECT_THAT(nodes, HasSubstr("\"" + step->idControl + "\""));
            EXPECT_TRUE(step->nextStep == Ended || story->GetConfigByStep(step->nextStep)) << name << step->step;
        }
    }
}

/// The controls whose steps need something that is gone after a restart: a battle, a load, a moment.
std::vector<std::string> PassingControls() {
    // Gathers from two places: the tutorial steps that wait for a scene or for time, and every
    // node in the battle's interface, including those switched off. Names may repeat, which does
    // no harm to a search.
    std::vector<std::string> names;
    const auto add = [&](const auto& nodes) {
        for (const auto& node : nodes) names.push_back(node->controlId);
    };
    const Ref<SceneObject> steps = Scenes::Copy(Resources::Get<Template>("Prefab/Tutorial/Steps"));
    add(steps->GetAll<INodeEnterScene>());
    add(steps->GetAll<INodeWaitTime>());
    add(Scenes::Copy(Resources::Get<Template>("Prefab/UI/MainUI"))->AllBelow<INode>(Which::Any));
    return names;
}

// A save in a step stores that step, and the save at its end the next one.
TEST(StoryTables, NoStepIsSavedThatCouldNotGoOnAfterARestart) {
    PutUpShell();
    const std::vector<std::string> passing = PassingControls();
    // Guards against a list that has come out nearly empty, with which the checks below would pass
    // whatever the tables say.
    ASSERT_GT(passing.size(), 4u);
    for (const std::string_view name : {"FirstStory", "SpecialMissionStory", "FarmMissionStory", "DailyMissionStory"}) {
        const Row<ConfigStoryLine> story =
            ConfigLoader::LoadDataConfig<ConfigStoryLine>({"Config/Tutorial/" + std::string(name)});
        for (const Row<StoryLineConfig> step : story->GetAllConfig()) {
            if (step->isSaveGame == 0) continue;
            EXPECT_THAT(passing, Not(Contains(step->idControl)));
            // The last step has no follower, and then only its own control is checked. Elsewhere
            // both count: a save in a row like 202 may store 202 or 203, and the player must be
            // able to resume at either.
            if (const Row<StoryLineConfig> next = story->GetConfigByStep(step->nextStep))
                EXPECT_THAT(passing, Not(Contains(next->idControl))) << "saved at the end of " << step->idControl;
        }
    }
}

}  // namespace
}  // namespace game
