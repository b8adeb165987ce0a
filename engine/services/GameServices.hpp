#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// The platform's game services: the player's account, achievements and leaderboards.
/// While nobody is signed in, requests answer false or an empty list, and views do not open.
class GameServices : public Service {
public:
    using Interface = GameServices;
    static std::unique_ptr<GameServices> MakeStandIn();

    struct Achievement {
        std::string id;
        bool isUnlocked = false;
        bool isIncremental = false;  ///< whether it counts steps
        int currentSteps = 0;
        int totalSteps = 0;
    };

    struct Score {
        std::string userId;
        std::int64_t value = 0;
    };

    virtual void SignIn(Handler<bool> done) = 0;
    virtual void SignOut() = 0;
    virtual bool IsSignedIn() const = 0;
    /// Empty while signed out; never logged.
    virtual std::string UserId() const = 0;
    virtual std::string UserName() const = 0;

    /// None while signed out, and for an id that the platform does not know.
    virtual std::optional<Achievement> FindAchievement(std::string_view id) const = 0;
    virtual void Unlock(std::string achievementId, Handler<bool> done) = 0;
    /// The last step unlocks it.
    virtual void Increment(std::string achievementId, int steps, Handler<bool> done) = 0;

    /// The leaderboard keeps each player's best.
    virtual void ReportScore(std::string leaderboardId, std::int64_t score, Handler<bool> done) = 0;
    /// Best first.
    virtual void LoadScores(std::string leaderboardId, Handler<const std::vector<Score>&> done) = 0;

    virtual void ShowAchievements() = 0;
    /// With an empty id, all leaderboards.
    virtual void ShowLeaderboard(std::string_view leaderboardId) = 0;
};

}  // namespace engine
