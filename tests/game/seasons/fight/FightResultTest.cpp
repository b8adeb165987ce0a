/*
 * Tests what a season fight pays, in two halves. FightReward puts the reward panel alone over a
 * shell, with small tables and a fighter whose place and score are set by hand, so that sums can
 * be checked exactly. The FightResult tests win a fight in the arena and compare what the player
 * owns before and after leaving, or after a restart. In both, ShowReward or Win changes the
 * profile at once, and the screen catches up later.
 */
#include "engine/assets/Preferences.hpp"
#include "engine/input/Device.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/config/seasons/ConfigPvPRankReward.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/fight/PVPBattleReward.hpp"
#include "game/seasons/fight/PVPResultUI.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "tests/game/seasons/arena/Arena.hpp"
#include "tests/game/support/Shell.hpp"

namespace game {
namespace {

/// The reward's panel over a shell, for a player on level 1 with 80 experience.
class FightReward : public ::testing::Test {
protected:
    FightReward() {
        PutTable<ConfigLevelPvP>("Config/ConfigLevelPvP", "level\texp\tlevelReward\n1\t100\t10\n2\t250\t20\n3\t0\t30");
        PutTable<ConfigPvPRankReward>("Config/PvP/ConfigPvPRankReward", "rank\texp\treward\n1\t30\t50\n2\t15\t40");
        PutUpShell();
        hub = ZSystem::instance();
        hub->userData->level_pvp = 1;
        hub->userData->XP_pvp = 80;
        const Ref<SceneObject> screen = GuiManager::instance()->pvpResultUI()->Object();
        screen->SetOn(true);
        panel = screen->Below<PVPBattleReward>(Which::Any);
        fighter = Scenes::Make("You")->Add<BattlePlayer>();
        // The panel is given the place and score that ShowFor writes, so the fighter itself can
        // stay switched off.
        fighter->Object().SetOn(false);
    }
    void ShowFor(int place, int score) {
        fighter->rank = place;
        fighter->Score = score;
        panel->ShowReward(*fighter);
    }
    std::string Text(std::string_view path) const { return panel->Object().Child(path)->Get<Label>()->Text(); }

    Ref<ZSystem> hub;
    Ref<PVPBattleReward> panel;
    Ref<BattlePlayer> fighter;
};

TEST_F(FightReward, PaysScoreLevelAndPlaceAtOnceAndCountsThemUpAfterwards) {
    // 80 experience and 30 for the first place make 110; level 1 takes 100 of them, which leaves
    // 10 on level 2. The medals are 1120 for the score, 20 for level 2 and 50 for the place.
    ShowFor(1, 1120);
    EXPECT_EQ(hub->level_pvp(), 2) << "the level that the experience brought pays already";
    EXPECT_EQ(hub->XP_pvp(), 10);
    EXPECT_EQ(hub->pvpMedal(), 1190);
    EXPECT_EQ(*TrackingManager::pvpBattleRank, 1) << "the battle's end is reported next";
    EXPECT_EQ(*TrackingManager::pvpTotalMedals, 1190);

    RunSeconds(2.5);
    for (const auto& [line, medals] :
         {std::pair{"OfScore", "1,120"}, {"OfLevel", "20"}, {"OfPlace", "50"}, {"Total", "1,190"}})
        EXPECT_EQ(Text(std::string(line) + "/Value"), medals);
    EXPECT_EQ(Text("Experience"), "10 / 250");
    EXPECT_TRUE(panel->Object().Child("Next")->IsActive());

    // Pays the same 1190 a second time, and the total on the panel counts on to the new sum.
    panel->DoubleReward();
    RunSeconds(1);
    EXPECT_EQ(hub->pvpMedal(), 2380);
    EXPECT_EQ(panel->totalScore, 2380);
    EXPECT_EQ(Text("Total/Value"), "2,380");
}

TEST_F(FightReward, PaysAPlaceWithoutARowForTheScoreAlone) {
    // Place 12 has no row and adds neither medals nor experience. The reward of level 3 is still
    // paid: 5 + 30 = 35.
    hub->userData->level_pvp = 3;
    hub->userData->XP_pvp = 0;
    ShowFor(12, 5);
    EXPECT_EQ(hub->pvpMedal(), 35);
    EXPECT_EQ(panel->rrExp, 0);
}

// ---- The whole result

/// The medals and the experience of a player who has just won a fight.
std::pair<int, int> WinFight() {
    BootToArena(3);
    const Ref<ZSystem> hub = ZSystem::instance();
    const int medalsBefore = hub->pvpMedal();
    hub->player->battlePlayer->Score = 500;
    Gameplay::instance()->Win();
    // More than the score alone, since place and level pay as well.
    EXPECT_GT(hub->pvpMedal(), medalsBefore + 500);
    EXPECT_GT(hub->XP_pvp(), 0);
    EXPECT_EQ(hub->player->battlePlayer->rank, 1);
    return {hub->pvpMedal(), hub->XP_pvp()};
}

std::pair<int, int> Owned() { return {ZSystem::instance()->pvpMedal(), ZSystem::instance()->XP_pvp()}; }

TEST(FightResult, IsPaidOnceAndLeadsBackToTheMap) {
    const std::pair<int, int> paid = WinFight();
    // WinFight has read the sums already, so a second payment on the way back to the map would
    // show as a difference.
    RunSeconds(2);
    TapButton(GuiManager::instance()->pvpResultUI()->Object(), "Continue");
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_EQ(Owned(), paid);
}

TEST(FightResult, ShowsTheWholeScoreInAWindowThatBecomesNarrow) {
    WinFight();
    const SceneObject& reward = *GuiManager::instance()->pvpResultUI()->Object().Child("Reward");
    // The frames let the layout follow a new screen size before the edge is measured.
    const auto rightEnd = [&] {
        RunFrames(3);
        return BoundsOnScreen(reward, reward.Get<Widget>()->Area()).high.x;
    };
    const float wide = rightEnd();
    Device::SetScreenSize(960, 720);
    EXPECT_LE(rightEnd(), UiRoot::Screen().high.x);
    // Back from 4:3 to 16:9 the edge must be exactly where it was, so the shrinking may leave
    // nothing behind.
    Device::SetScreenSize(1280, 720);
    EXPECT_EQ(rightEnd(), wide);
}

TEST(FightResult, IsPaidToWhoeverKillsTheGameThere) {
    const std::pair<int, int> paid = WinFight();
    EXPECT_TRUE(Preferences::Has("pvpScoreReport")) << "for the season's server";
    // Nobody taps Continue here. These frames are all that lies between the win and the restart,
    // so the payment has to be stored by then.
    RunFrames();
    StartProgramAgain();
    BootToMap();
    EXPECT_EQ(Owned(), paid);
}

}  // namespace
}  // namespace game
