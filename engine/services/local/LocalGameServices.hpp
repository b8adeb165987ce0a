#pragma once

#include <map>

#include "engine/services/GameServices.hpp"

namespace engine {

/// Game services in memory. At rest they have no account, so signing in fails.
class LocalGameServices : public GameServices {
public:
    std::string accountId;  ///< who signs in; empty: nobody can
    std::string accountName;
    bool isSignedIn = false;
    bool isReachable = true;  ///< when not, every request fails
    std::vector<Achievement> achievements;
    std::map<std::string, std::vector<Score>, std::less<>> leaderboards;
    std::vector<std::string> openedViews;  ///< "achievements", or "leaderboard:" and the id

    void SignIn(Handler<bool> done) override;
    void SignOut() override { isSignedIn = false; }
    bool IsSignedIn() const override { return isSignedIn; }
    std::string UserId() const override { return isSignedIn ? accountId : ""; }
    std::string UserName() const override { return isSignedIn ? accountName : ""; }
    std::optional<Achievement> FindAchievement(std::string_view id) const override;
    void Unlock(std::string achievementId, Handler<bool> done) override;
    void Increment(std::string achievementId, int steps, Handler<bool> done) override;
    void ReportScore(std::string leaderboardId, std::int64_t score, Handler<bool> done) override;
    void LoadScores(std::string leaderboardId, Handler<const std::vector<Score>&> done) override;
    void ShowAchievements() override;
    void ShowLeaderboard(std::string_view leaderboardId) override;

private:
    bool CanServe() const { return isSignedIn && isReachable; }
    /// Null when it is unknown or cannot be changed now.
    Achievement* AchievementToChange(std::string_view id);
};

}  // namespace engine
