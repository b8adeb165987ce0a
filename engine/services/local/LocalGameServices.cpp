/*
 * Keeps an account, achievements and leaderboards in memory and serves them like a platform.
 * Requests go through `Later` and check the state when they run, not when they are made, so
 * signing out in between makes a pending change fail. Finding an achievement and opening views
 * happen at once and need only the sign-in.
 */
#include "engine/services/local/LocalGameServices.hpp"

#include <algorithm>

#include "engine/core/Numbers.hpp"

namespace engine {

std::unique_ptr<GameServices> GameServices::MakeStandIn() { return std::make_unique<LocalGameServices>(); }

void LocalGameServices::SignIn(Handler<bool> done) {
    Later([this, done] {
        if (isReachable && !accountId.empty()) isSignedIn = true;
        // Answers with the state, not with the outcome of this attempt: a player already signed in
        // hears true even when the service is unreachable.
        done(isSignedIn);
    });
}

std::optional<GameServices::Achievement> LocalGameServices::FindAchievement(std::string_view id) const {
    if (!isSignedIn) return std::nullopt;
    for (const Achievement& achievement : achievements) {
        if (achievement.id == id) return achievement;
    }
    return std::nullopt;
}

void LocalGameServices::Unlock(std::string achievementId, Handler<bool> done) {
    Later([this, achievementId, done] {
        Achievement* achievement = AchievementToChange(achievementId);
        if (!achievement) return done(false);
        achievement->isUnlocked = true;
        // Fills the steps too, so that an achievement unlocked directly also reads as complete.
        achievement->currentSteps = achievement->totalSteps;
        done(true);
    });
}

void LocalGameServices::Increment(std::string achievementId, int steps, Handler<bool> done) {
    Later([this, achievementId, steps, done] {
        Achievement* achievement = AchievementToChange(achievementId);
        // Achievements that do not count steps, and step counts of zero or less, are refused
        // without a change.
        if (!achievement || !achievement->isIncremental || steps < 1) return done(false);
        // With 8 of 10 steps done, adding 5 is capped at 10, which makes the next line unlock it.
        achievement->currentSteps = std::min(Add(achievement->currentSteps, steps), achievement->totalSteps);
        achievement->isUnlocked = achievement->currentSteps == achievement->totalSteps;
        done(true);
    });
}

void LocalGameServices::ReportScore(std::string leaderboardId, std::int64_t score, Handler<bool> done) {
    Later([this, leaderboardId, score, done] {
        if (!CanServe()) return done(false);
        std::vector<Score>& board = leaderboards[leaderboardId];
        // One entry per account is kept: 50 followed by 30 leaves 50, and a later 70 replaces it.
        const auto own = std::find_if(board.begin(), board.end(), [&](Score& it) { return it.userId == accountId; });
        if (own == board.end()) {
            board.push_back({accountId, score});
        } else {
            own->value = std::max(own->value, score);
        }
        done(true);
    });
}

void LocalGameServices::LoadScores(std::string leaderboardId, Handler<const std::vector<Score>&> done) {
    Later([this, leaderboardId, done] {
        if (!CanServe()) return done({});
        // Sorts a copy, so the stored board keeps the order of first reports; the stable sort
        // leaves equal scores in that order. An unknown board is created empty.
        std::vector<Score> board = leaderboards[leaderboardId];
        std::stable_sort(board.begin(), board.end(), [](const Score& a, const Score& b) { return a.value > b.value; });
        done(board);
    });
}

void LocalGameServices::ShowAchievements() {
    if (isSignedIn) openedViews.emplace_back("achievements");
}

void LocalGameServices::ShowLeaderboard(std::string_view leaderboardId) {
    if (isSignedIn) openedViews.push_back("leaderboard:" + std::string(leaderboardId));
}

// Points into `achievements` itself, so that changes last. Callers use the pointer within the same
// answer, because growing the list could invalidate it.
GameServices::Achievement* LocalGameServices::AchievementToChange(std::string_view id) {
    if (!CanServe()) return nullptr;
    for (Achievement& achievement : achievements) {
        if (achievement.id == id) return &achievement;
    }
    return nullptr;
}

}  // namespace engine
