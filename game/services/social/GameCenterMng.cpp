#include "game/services/social/GameCenterMng.hpp"

#include <cstdint>
#include <utility>

#include "engine/core/Numbers.hpp"
#include "engine/services/GameServices.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/cloud/Leaderboards.hpp"

namespace game {
namespace {

constexpr float AllPercent = 100;

GameServices& GameCenter() { return Services::Get<GameServices>(); }

}  // namespace

void GameCenterMng::Init(Handler<GPGSResult> callback) {
    GameCenter().SignIn(On(this, [callback](bool isSignedIn) {
        if (!std::exchange(ZSystem::instance()->isManualCallLogin, false)) return;
        callback(isSignedIn ? GPGSResult::SUCCESS : GPGSResult::FAILED);
    }));
}

bool GameCenterMng::IsPlayerAuthenticated() { return GameCenter().IsSignedIn(); }

std::string GameCenterMng::GetPlayerId() { return GameCenter().UserId(); }

std::string GameCenterMng::GetPlayerName() { return GameCenter().UserName(); }

void GameCenterMng::ShowLeaderBoards() { GameCenter().ShowLeaderboard(""); }

void GameCenterMng::UpdateScore(double score) { ReportScore(score, Leaderboards::Campaign()); }

void GameCenterMng::UpdateScoreAR(double score) { ReportScore(score, Leaderboards::AR()); }

void GameCenterMng::ReportScore(double score, const std::string& leaderBoardId) {
    if (IsPlayerAuthenticated()) GameCenter().ReportScore(leaderBoardId, Whole<std::int64_t>(score), {});
}

void GameCenterMng::ShowAchievements() {
    if (IsPlayerAuthenticated()) GameCenter().ShowAchievements();
}

void GameCenterMng::SubmitAchievement(float percent, const std::string& achievementId) {
    const std::optional<GameServices::Achievement> achievement = GameCenter().FindAchievement(achievementId);
    if (!achievement) return;
    if (percent >= AllPercent) return GameCenter().Unlock(achievementId, {});
    const int steps = Whole<int>(percent / AllPercent * static_cast<float>(achievement->totalSteps));
    if (steps > achievement->currentSteps) GameCenter().Increment(achievementId, steps - achievement->currentSteps, {});
}

float GameCenterMng::GetAchievementProgress(std::string_view achievementId) {
    const std::optional<GameServices::Achievement> achievement = GameCenter().FindAchievement(achievementId);
    if (!achievement) return -1;
    if (achievement->isUnlocked) return AllPercent;
    if (achievement->totalSteps <= 0) return 0;
    return AllPercent * static_cast<float>(achievement->currentSteps) / static_cast<float>(achievement->totalSteps);
}

}  // namespace game
