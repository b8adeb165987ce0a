// How XP becomes ranks, and what a rank brings.

#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Raises.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

// Adds an achievement manager to a new player's hub, since ranks are counted there, and puts the
// hub into a battle. The hub member is made before the constructor's body, which relies on it.
class Ranks : public ::testing::Test {
protected:
    Ranks() {
        hub->achievementManager = hub->Object().Add<ZAchievementManager>();
        hub->achievementManager->Init();
        hub->ApplyMissingTypeFromData();
        hub->SetGameCurState(GameState::GAME_STATE_ACTION_PHRASE);
    }

    static int XpToLeave(int level) { return ConfigManager::instance()->configLevelUp()->GetConfigByLevel(level)->exp; }
    // Setting XP alone changes no rank; SpendXPOnLevels turns it into ranks.
    void Earn(int xp) {
        hub->SetXP(hub->XP() + xp);
        hub->SpendXPOnLevels();
    }
    UserData& profile() { return *hub->userData; }

    Ref<ZSystem> hub = NewPlayersHub();
};

// XP is paid on leaving a rank and the rest is kept. Rank 1 is left with exactly its price, but
// rank 2 needs one XP more: first + second stops at rank 2 with the whole of second unspent.
TEST_F(Ranks, EachCostsItsOwnXp) {
    const int first = XpToLeave(1), second = XpToLeave(2);
    const struct {
        int gain, level, left;
    } cases[] = {
        {first - 1, 1, first - 1},  {first, 2, 0}, {first + second - 1, 2, second - 1}, {first + second, 2, second},
        {first + second + 1, 3, 1},
    };
    for (const auto& [gain, level, left] : cases) {
        SCOPED_TRACE(gain);
        hub->SetXP(0);
        hub->SetLevel(1);
        Earn(gain);
        EXPECT_EQ(hub->level(), level);
        EXPECT_EQ(hub->XP(), left);
    }
}

TEST_F(Ranks, NobodyRisesFromOneThatAsksForNoXp) {
    // A price of 0 has to end the climb; otherwise every later XP, or none at all, would lift the
    // player out of rank 2.
    ConfigManager::instance()->configLevelUp()->GetConfigByLevel(2)->exp = 0;
    Earn(100'000);
    EXPECT_EQ(hub->level(), 2);
    TakeLog();
}

TEST_F(Ranks, ArePaidCountedGreetedAndSavedAndFillTheEnergy) {
    const int gold = hub->payMoney();
    // Some energy is spent first, so that finding it full proves the refill.
    hub->DecreaseAP(5, ActionPointType::MAIN);
    // The four prices lead from rank 1 to 5; the extra 1 is needed because the later ranks must be
    // exceeded, not just met.
    Earn(100 + 170 + 260 + 370 + 1);
    EXPECT_EQ(hub->level(), 5);
    EXPECT_EQ(hub->payMoney(), gold + 16);
    EXPECT_EQ(hub->goldOfNewLevels, 16);
    EXPECT_TRUE(hub->requestShowLevelUpUI);
    EXPECT_TRUE(hub->IsAPFull(ActionPointType::MAIN));
    EXPECT_EQ(profile().currAchievementData[AchievementType::ReachRank], 5);

    // The save is complete only after the frame has ended.
    RunFrames();
    StartProgramAgain();
    hub = NewPlayersHub();
    ASSERT_TRUE(hub->LoadGameLocal());
    EXPECT_EQ(hub->level(), 5);
    EXPECT_EQ(hub->payMoney(), gold + 16);
    EXPECT_FALSE(hub->requestShowLevelUpUI) << "a rank that was saved is not new";
}

// SetLevel merely stores a rank, as loading does, and must open nothing. RiseToLevel stands for a
// rank that was earned: 4 opens the daily quests, 5 the challenges and 6 gives an endless play.
TEST_F(Ranks, OpenTheirModesAndALoadOpensNone) {
    const Raises dailyQuests(hub->UnlockDailyQuest);
    profile().RemainTimeOfPlayEndless = 0;
    const auto opened = [&] {
        return std::array{dailyQuests.count, profile().challengeMode_missions.Count(),
                          profile().RemainTimeOfPlayEndless};
    };
    for (const int level : {4, 5, 6}) hub->SetLevel(level);
    // Plenty of XP without SpendXPOnLevels leaves the rank at 6.
    hub->SetXP(100'000);
    EXPECT_EQ(hub->level(), 6);
    EXPECT_THAT(opened(), ElementsAre(0, 0, 0));

    hub->RiseToLevel(4);
    EXPECT_THAT(opened(), ElementsAre(1, 0, 0));
    hub->RiseToLevel(5);
    EXPECT_THAT(opened(), ElementsAre(1, testing::Gt(0), 0));
    hub->RiseToLevel(6);
    EXPECT_THAT(opened(), ElementsAre(1, testing::Gt(0), 1));
}

}  // namespace
}  // namespace game
