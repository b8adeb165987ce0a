#pragma once

#include <string>
#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/online/cloud/GPGSResult.hpp"

namespace game {

/// The platform's own view of the player's scores and achievements. It signs nobody in for the game: `GPGSManager`
/// does, and writes the account into the profile. While nobody is signed in, nothing is reported.
class GameCenterMng : public Component {
public:
    /// Asks the platform to sign in. `callback` hears of it only when the hub's `isManualCallLogin` is set.
    void Init(Handler<GPGSResult> callback);
    /// Whether the platform signs in without the game. None does so far.
    static bool IsAlreadyInitGC() { return false; }

    static bool IsPlayerAuthenticated();
    /// Both are empty while signed out; the id is never logged.
    static std::string GetPlayerId();
    static std::string GetPlayerName();

    static void ShowLeaderBoards();
    static void UpdateScore(double score);
    static void UpdateScoreAR(double score);
    /// The fraction is cut off.
    static void ReportScore(double score, const std::string& leaderBoardId);

    static void ShowAchievements();
    static void SubmitAchievement(float percent, const std::string& achievementId);
    /// In percent; -1 while signed out, and for an id that the platform does not know.
    static float GetAchievementProgress(std::string_view achievementId);
    /// Does nothing: the platform lets no game take achievements back.
    static void ResetAchievements() {}

    static void Describe(ClassList<GameCenterMng>&) {}
};

}  // namespace game
