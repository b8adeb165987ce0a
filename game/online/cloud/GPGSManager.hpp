#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/services/GameServices.hpp"
#include "game/Game.hpp"
#include "game/online/cloud/GPGSResult.hpp"
#include "game/profile/FBType.hpp"

namespace game {

using GPGSSigninCallback = Handler<GPGSResult>;
using GPGSUnlockAchievementCallback = Handler<GPGSResult>;
using GPGSIncrementAchievementCallback = Handler<GPGSResult>;
using GPGSReportScoreCallback = Handler<GPGSResult>;
using GPGSSaveCloudCallback = Handler<GPGSResult>;
using GPGSLoadCloudCallback = Handler<GPGSResult, const std::string&>;

/// The game's one way to the platform's account, achievements and leaderboards: `hub->gPGSManager()`.
/// While nobody is signed in, requests do nothing and do not call back, unless their line says otherwise.
class GPGSManager : public Tracked {
public:
    /// Always calls back, in a later frame. On success the account is written into the profile first; a profile that
    /// belonged to another account is no longer synchronised.
    void SignIn(GPGSSigninCallback callback);
    void SignOut();
    bool isSignedIn() const;

    /// None while signed out.
    std::optional<std::string> GetUserID() const;
    std::optional<std::string> GetUserName() const;
    /// Also none for an id that the platform does not know.
    std::optional<GameServices::Achievement> GetAchievement(std::string_view achId) const;

    /// Counts `steps`, or unlocks when they reach the total. `FAILED` while signed out; no answer for an unknown id.
    void IncrementOrUnlockAchievement(const std::string& achId, int steps, GPGSIncrementAchievementCallback callback);
    void UnlockAchievement(const std::string& achId, GPGSUnlockAchievementCallback callback);
    void UnlockAchievement2(const std::string& achId, GPGSUnlockAchievementCallback callback);
    void ShowAchievementsUI();

    void ShowLeaderboard(std::string_view leaderboardID);
    void ShowAllLeaderboardUI();
    void ReportScoreLeaderboard(const std::string& leaderboardID, std::int64_t score, GPGSReportScoreCallback callback);
    /// The augmented-reality mode has no leaderboard: nothing is reported, and nobody is called back.
    void ReportScoreLeaderboardAR(const std::string& /*leaderboardID*/, float /*score*/, GPGSReportScoreCallback) {}
    void LoadMetaDataLeaderBoard(const std::string& leaderboardID,
                                 Handler<const std::vector<GameServices::Score>&> callback);

    // The platform's own save slots. Nothing is sent to them: the cloud copy lies on the game server, see `ZClient`.

    /// Both keep `callback` for the platform's report. Empty data fails at once.
    void SaveToCloud(std::string_view data, GPGSSaveCloudCallback callback);
    void LoadFromCloud(GPGSLoadCloudCallback callback);
    void OnStateSaved(bool success, int slot);
    void OnStateLoaded(bool success, int slot, ByteView data);
    static ByteView OnStateConflict(int /*slot*/, ByteView local, ByteView /*server*/) { return local; }

private:
    void WriteAccountIntoProfile() const;

    GPGSSaveCloudCallback saveCloudCallback;
    GPGSLoadCloudCallback loadCloudCallback;
};

}  // namespace game
