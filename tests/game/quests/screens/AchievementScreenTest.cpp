#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/progress/AchievementRecord.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/quests/screens/AchievementItem.hpp"
#include "game/screens/GuiAchievementEvent.hpp"
#include "game/ui/GuiAchievementEventController.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using enum AchievementType;

class AchievementScreen : public testing::Test {
protected:
    AchievementScreen() { hub->ApplyMissingTypeFromData(); }

    /// Opens the screen upon these counters.
    void Open(std::string_view table, const OrderedMap<AchievementType, int>& counters) {
        PutTable<ConfigAchievement>("Config/ConfigAchievement", table);
        hub->achievementManager = Scenes::Make("Achievements")->Add<ZAchievementManager>();
        hub->achievementManager->Init();
        for (const auto& [type, count] : counters) profile.currAchievementData.Set(type, count);
        Reopen();
    }

    void Reopen() {
        shell->Show(shell->guiAchievementEventController);
        screen = shell->guiAchievementEventController->guiAchievementEvent;
        RunFrames(3);
    }

    /// The ids of the rows from top to bottom; "!" marks those that can be claimed.
    std::string Rows() const {
        std::vector<Ref<AchievementItem>> rows = screen->gridContainer->AllBelow<AchievementItem>(Which::Any);
        std::ranges::stable_sort(rows, std::greater(),
                                 [](Ref<AchievementItem> row) { return row->Object().Position().y; });
        std::string text;
        for (const Ref<AchievementItem> row : rows)
            text += ToText(row->achieRecord->achievementId) + (row->groupCompleted->IsOn() ? "! " : " ");
        return text;
    }

    const Ref<ZSystem> hub = NewPlayersHub();
    const Ref<GuiManager> shell = PutUpShell();
    const int goldBefore = hub->payMoney();
    UserData& profile = *hub->userData;
    Ref<GuiAchievementEvent> screen;
};

TEST_F(AchievementScreen, PaysOnceAndShowsTheNextOfTheChain) {
    Open(
        "achievementId\tnameId\tdescId\tobjectiveType\t_counter\trewardGold\tskull\n"
        "11\t8001\t8002\t1\t50\t2\t1\n12\t8001\t8002\t1\t60\t3\t2\n"
        "51\t8003\t8004\t5\t10\t4\t1\n"
        "71\t8005\t8006\t7\t3\t5\t1",
        {{KillZombie, 20}, {Headshot, 4}, {FinishMission, 3}});
    EXPECT_EQ(Rows(), "71! 11 51 ");
    DrawPicture("achievements");

    profile.currAchievementData.Set(KillZombie, 90);
    shell->Hide(shell->guiAchievementEventController);
    Reopen();
    EXPECT_EQ(Rows(), "11! 71! 51 ");
    TapButton(&screen->Object(), "Claim");
    TapButton(&screen->Object(), "Claim");
    EXPECT_FALSE(screen->draggablePanel->canDrag);
    EXPECT_EQ(hub->payMoney() - goldBefore, 2);
    RunSeconds(0.5);
    EXPECT_EQ(Rows(), "71! 12 51 ");
    EXPECT_EQ(screen->completedCounter->Text(), "1");
    EXPECT_TRUE(screen->draggablePanel->canDrag);

    TapButton(&screen->Object(), "Claim");
    RunSeconds(0.5);
    EXPECT_EQ(Rows(), "12 51 ") << "a chain that has ended has no row";
    EXPECT_EQ(hub->payMoney() - goldBefore, 7);
}

TEST_F(AchievementScreen, LeftWhileARowSlidesItHasPaidOnceAndGoesOnWithTheNextRound) {
    Open("achievementId\tobjectiveType\t_counter\trewardGold\tskull\tloop\n11\t1\t50\t2\t1\t25\n51\t5\t10\t4\t1\t0",
         {{KillZombie, 50}});
    TapButton(&screen->Object(), "Claim");
    screen->OnBtnExitClick();
    RunSeconds(1);
    Reopen();
    EXPECT_EQ(Rows(), "11 51 ");
    EXPECT_EQ(hub->payMoney() - goldBefore, 2);
    EXPECT_TRUE(screen->draggablePanel->canDrag);
    profile.currAchievementData.Set(KillZombie, 74);
    EXPECT_EQ(hub->achievementManager->GetCurrAchievementByType(KillZombie)->counter(), 75);
}

TEST_F(AchievementScreen, WhatARankCompletesFollowsTheRankAfterAClaimToo) {
    hub->SetLevel(12);
    Open("achievementId\tobjectiveType\t_counter\n31\t3\t4\n32\t3\t12\n41\t4\t2\n42\t4\t5\n201\t20\t15", {});
    EXPECT_EQ(Rows(), "31! 41! 201 ");
    for (int claim = 0; claim < 4; ++claim) {
        TapButton(&screen->Object(), "Claim");
        RunSeconds(0.5);
    }
    EXPECT_EQ(Rows(), "201 ");
}

TEST_F(AchievementScreen, GoesWhenTheMapLoads) {
    Open("achievementId\tobjectiveType\t_counter\n11\t1\t50", {});
    hub->curSceneID = SceneID::Map;
    LoadingManager::instance()->LoadingSceneStart.Raise();
    EXPECT_FALSE(screen);
}

TEST_F(AchievementScreen, TheMedalFollowsTheSkullsOfWhatIsClaimed) {
    Open("achievementId\tobjectiveType\tskull\n1\t1\t4\n2\t1\t1\n3\t1\t5\n4\t1\t5\n5\t1\t5\n6\t1\t5", {});
    const std::pair<std::vector<int>, const char*> cases[] = {{{}, "KillZombies1"},
                                                              {{1}, "KillZombies1"},
                                                              {{1, 2}, "KillZombies2"},
                                                              {{1, 3, 4, 5}, "KillZombies4"},
                                                              {{1, 2, 3, 4, 5, 6}, "KillZombies6"}};
    for (const auto& [claimed, medal] : cases) {
        profile.listAchievedId = claimed;
        Reopen();
        EXPECT_EQ(screen->spMedal->SpriteName(), medal);
    }
}

}  // namespace
}  // namespace game
