#include "game/online/cloud/GPGSManager.hpp"

#include <utility>

#include "game/profile/UserData.hpp"

namespace game {
namespace {

GameServices& Platform() { return Services::Get<GameServices>(); }

GPGSResult ResultOf(bool success) { return success ? GPGSResult::SUCCESS : GPGSResult::FAILED; }

Handler<bool> Reporting(Handler<GPGSResult> callback) {
    return Unowned([report = std::move(callback)](bool success) { report(ResultOf(success)); });
}

}  // namespace

void GPGSManager::SignIn(GPGSSigninCallback callback) {
    Log::Info("[LOGIN]Call login goolge");
    Platform().SignIn(On(this, [this, report = std::move(callback)](bool success) {
        if (success) WriteAccountIntoProfile();
        Log::Info("[LOGIN] Result {}", success ? "True" : "False");
        report(ResultOf(success));
    }));
}

void GPGSManager::WriteAccountIntoProfile() const {
    const std::optional<std::string> id = GetUserID();
    if (!id) return;

    UserData& profile = Profile();
    // Else the next save would overwrite this account's cloud copy without a question.
    if (!profile.IsGGIDNull() && profile._ggid != *id) profile.isSynchonized = false;
    profile.isLoginGoogle = true;
    profile.SetGgid(*id);
    if (profile.IsWOIDNull()) profile.woid = *id;
    if (profile.aliasName.empty()) profile.aliasName = Platform().UserName();
}

void GPGSManager::SignOut() { Platform().SignOut(); }

bool GPGSManager::isSignedIn() const { return Platform().IsSignedIn(); }

std::optional<std::string> GPGSManager::GetUserID() const {
    if (!isSignedIn()) return std::nullopt;
    return Platform().UserId();
}

std::optional<std::string> GPGSManager::GetUserName() const {
    if (!isSignedIn()) return std::nullopt;
    return Platform().UserName();
}

std::optional<GameServices::Achievement> GPGSManager::GetAchievement(std::string_view achId) const {
    return Platform().FindAchievement(achId);
}

void GPGSManager::IncrementOrUnlockAchievement(const std::string& achId, int steps,
                                               GPGSIncrementAchievementCallback callback) {
    if (!isSignedIn()) return callback(GPGSResult::FAILED);
    const std::optional<GameServices::Achievement> achievement = GetAchievement(achId);
    if (!achievement) return;
    if (achievement->isUnlocked) return callback(GPGSResult::SUCCESS);

    const bool staysBelowTotal = std::int64_t{steps} + achievement->currentSteps < achievement->totalSteps;
    if (!achievement->isIncremental || !staysBelowTotal) return UnlockAchievement(achId, std::move(callback));
    if (steps < 1) return callback(GPGSResult::FAILED);
    Platform().Increment(achId, steps, Reporting(std::move(callback)));
}

void GPGSManager::UnlockAchievement(const std::string& achId, GPGSUnlockAchievementCallback callback) {
    if (isSignedIn()) Platform().Unlock(achId, Reporting(std::move(callback)));
}

void GPGSManager::UnlockAchievement2(const std::string& achId, GPGSUnlockAchievementCallback callback) {
    UnlockAchievement(achId, std::move(callback));
}

void GPGSManager::ShowAchievementsUI() { Platform().ShowAchievements(); }

void GPGSManager::ShowLeaderboard(std::string_view leaderboardID) { Platform().ShowLeaderboard(leaderboardID); }

void GPGSManager::ShowAllLeaderboardUI() { Platform().ShowLeaderboard({}); }

void GPGSManager::ReportScoreLeaderboard(const std::string& leaderboardID, std::int64_t score,
                                         GPGSReportScoreCallback callback) {
    if (!isSignedIn()) return;
    Log::Info("Reporting score {} on leaderboard {}", score, leaderboardID);
    Platform().ReportScore(leaderboardID, score, Reporting(std::move(callback)));
}

void GPGSManager::LoadMetaDataLeaderBoard(const std::string& leaderboardID,
                                          Handler<const std::vector<GameServices::Score>&> callback) {
    if (isSignedIn()) Platform().LoadScores(leaderboardID, std::move(callback));
}

void GPGSManager::SaveToCloud(std::string_view data, GPGSSaveCloudCallback callback) {
    if (data.empty()) return callback(GPGSResult::FAILED);
    saveCloudCallback = std::move(callback);
}

void GPGSManager::LoadFromCloud(GPGSLoadCloudCallback callback) { loadCloudCallback = std::move(callback); }

void GPGSManager::OnStateSaved(bool success, int /*slot*/) { saveCloudCallback(ResultOf(success)); }

void GPGSManager::OnStateLoaded(bool success, int /*slot*/, ByteView data) {
    if (!success || data.empty()) return loadCloudCallback(GPGSResult::FAILED, "");
    loadCloudCallback(GPGSResult::SUCCESS, std::string(data.begin(), data.end()));
}

}  // namespace game
