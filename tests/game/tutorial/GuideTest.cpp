#include "engine/assets/Resources.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/progress/ConfigStoryLine.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/NPCGirl.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/widgets/TweenTextMatrix.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

constexpr int Welcome = 28001, HowToAim = 28002;  // text ids of the first story's steps 6 and 7

class Guide : public ::testing::Test {
protected:
    const Ref<ZSystem> hub = NewPlayersHub();
    const Ref<GuiManager> gui = PutUpShell();
    const Ref<NPCGirl> guide = gui->Object().Below<NPCGirl>(Which::Any);

    /// The first story without what comes before and after her greeting.
    Ref<TutorialManager> BeginGreeting() const {
        PutTable<ConfigStoryLine>("Config/Tutorial/Greeting",
                                  "step\tnextStep\tidControl\tstringTipId\n"
                                  "6\t7\tNPCTALK_WELCOME\t28001\n"
                                  "7\t8\tNPCTALK_AIM\t28002\n"
                                  "8\t-1\tNPCTALK_FIRE\t28003\n");
        hub->isShowFirstPlay = true;
        hub->userData->curStepStories = {6, 0, 0, 0};
        const Ref<SceneObject> object = Scenes::Copy(Resources::Get<Template>("Prefab/Tutorial/Steps"));
        const Ref<TutorialManager> stories = object->Add<TutorialManager>();
        stories->npcGirl = guide;
        stories->storyFiles = {"Greeting", "SpecialMissionStory", "FarmMissionStory", "DailyMissionStory"};
        RunFrames();
        stories->Init();
        RunFrames(6);
        return stories;
    }
    std::string Words() const { return guide->tweenTextMatrix->Get<Label>()->Text(); }
};

TEST_F(Guide, OneTouchCompletesHerWordsAndTheNextLeadsOn) {
    BeginGreeting();
    ASSERT_TRUE(guide->content->IsActive());
    EXPECT_LT(Words().size(), 10u);
    TapAt({640, 600});
    EXPECT_EQ(Words(), ZUtil::GetString(Welcome));

    TapAt({640, 600});
    RunSeconds(3);
    EXPECT_EQ(Words(), ZUtil::GetString(HowToAim));
    for (int touch = 0; touch < 3; ++touch) {
        EXPECT_TRUE(guide->content->IsActive());
        TapAt({640, 600});
        RunFrames(3);
    }
    EXPECT_FALSE(guide->content->IsActive());
}

TEST_F(Guide, HoldsZombiesOnlyWhileSheIsOnTheScreen) {
    const Ref<SceneObject> pool = Scenes::Make("Pool");
    pool->Add<ObjectPool>()->poolName = "Zombie";
    hub->zombilePool = pool->Add<ZombiePoolManager>();
    BeginGreeting();
    EXPECT_TRUE(TutorialManager::AreZombiesHeld());
    guide->content->SetOn(false);
    EXPECT_FALSE(TutorialManager::AreZombiesHeld());
}

TEST_F(Guide, AWindowThatIsNarrowedWhileSheSpeaksKeepsHerWordsOnTheScreen) {
    BeginGreeting();
    const auto boxEnds = [&] {
        const Rect box = BoundsOnScreen(*guide->mesgBox, guide->mesgBox->Get<Widget>()->Area());
        return std::pair(box.low.x, box.high.x);
    };
    const auto wide = boxEnds();
    Device::SetScreenSize(960, 720);
    RunFrames(3);
    EXPECT_GE(boxEnds().first, UiRoot::Screen().low.x);
    EXPECT_LE(boxEnds().second, UiRoot::Screen().high.x);
    EXPECT_LT(boxEnds().second - boxEnds().first, wide.second - wide.first);

    Device::SetScreenSize(1280, 720);
    RunFrames(3);
    EXPECT_EQ(boxEnds(), wide);
}

TEST_F(Guide, DevelopersCanSkipTheStoriesWhileSheGreets) {
    const Ref<TutorialManager> stories = BeginGreeting();
    EXPECT_FALSE(guide->btnSkip->IsActive());
    hub->isUseCheat = true;
    guide->CheckShowBtnSkip();
    RunFrames();
    DrawPicture("Guide");
    TapButton(guide->Object(), "Skip");

    EXPECT_FALSE(guide->content->IsActive());
    EXPECT_TRUE(TutorialManager::IsTutorialEnd());
    EXPECT_TRUE(stories->isSkipTutorial);
    EXPECT_EQ(*hub->userData->equipedItems.Find(0), GunInfos::MP5);
    EXPECT_TRUE(hub->userData->inventory.Has(GunInfos::M3S90));
    guide->CheckShowBtnSkip();
    EXPECT_FALSE(guide->btnSkip->IsOn());
}

}  // namespace
}  // namespace game
