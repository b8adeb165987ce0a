// Scores and achievements as the platform's game services keep them.

#include "engine/services/Settings.hpp"
#include "engine/services/local/LocalGameServices.hpp"
#include "game/services/social/GameCenterMng.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(Platform, IsToldOfScoresAndProgressOnlyWhileThePlayerIsSignedIn) {
    Settings::Set("campaignLeaderboard", "campaign");
    LocalGameServices& platform = Services::Get<LocalGameServices>();
    platform.achievements = {{.id = "hunter", .isIncremental = true, .totalSteps = 200}, {.id = "veteran"}};

    const auto reportAll = [] {
        GameCenterMng::UpdateScore(1234.9);
        GameCenterMng::SubmitAchievement(40.5f, "hunter");
        GameCenterMng::SubmitAchievement(150, "veteran");
        RunFrames(2);
    };
    reportAll();
    EXPECT_THAT(platform.leaderboards, IsEmpty());
    EXPECT_EQ(GameCenterMng::GetAchievementProgress("hunter"), -1);

    platform.accountId = "ann";
    platform.isSignedIn = true;
    EXPECT_EQ(GameCenterMng::GetAchievementProgress("hunter"), 0);
    reportAll();
    EXPECT_EQ(platform.leaderboards.at("campaign").at(0).value, 1234);
    EXPECT_EQ(GameCenterMng::GetAchievementProgress("hunter"), 40.5f);
    EXPECT_EQ(GameCenterMng::GetAchievementProgress("veteran"), 100);
    EXPECT_EQ(GameCenterMng::GetAchievementProgress("unknown"), -1);
}

}  // namespace
}  // namespace game
