#pragma once

#include <string>
#include <string_view>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/services/social/FacebookManager.hpp"

namespace game {

struct FBUserList;

/// Turns the screens' social actions into calls of the social network: `hub->facebookEventManager`.
///
/// Each action runs at once for a player who is logged in. Else it logs in first, behind a waiting box, if `autoLogin`
/// allows that; if not, or if the log-in fails, a box says that there is no connection.
class FacebookEventManager : public Component {
public:
    /// A picture, or none when it could not be had, and whose it is.
    using LoadPictureCallback = Handler<Held<Image>, const std::string&>;

    FacebookManager facebookManager;

    // ---- FacebookEventManager.cpp: the session

    /// Logs in without any box, and says nothing when that fails.
    void CallQuickLogin();
    /// From the reply to a log-in: notes that the player lets the game post.
    static void checkPublishPermissionGranted(std::string_view loginReply);
    static bool isDeclinedPublishActionsPermission(std::string_view loginReply);

    /// An app event. It needs no log-in, and may be sent at any time.
    static void LogEvent(std::string name, float valueToSum, ValueMap parameters);
    static void LogPurchase(float amount, ValueMap parameters);

    // The player's own name and picture, asked for once in a run.
    std::string myDisplayName;  ///< Nothing reads it.
    std::string myFBAvatarUrl;
    bool IsCompletedLoadMyDisplayName = false;
    bool IsCompletedGetUserAvatar = false;
    bool IsReqLoadMyInfo = true;       ///< still to be asked for
    bool IsReqLoadMyAvatarUrl = true;  ///< still to be asked for
    void UpdateLoadMyInfos();
    void LoadMyAvatarUrl();
    void GetMeCallBack(const Social::Result& result);
    /// `handler` gets the address of the picture that the path stands for. It is not called after an error.
    static void LoadPictureUrlAPI(std::string path, Handler<const std::string&> handler);
    bool isCompleteGetUserInfos() const { return IsCompletedLoadMyDisplayName && IsCompletedGetUserAvatar; }

    // ---- FacebookEventManager_Posts.cpp: posts on the player's feed, none of which pays anything

    /// The title and the gold are not posted.
    void FeedAchievement(int achievementId, std::string_view title, std::string_view description, int gold,
                         bool autoLogin);
    void DoActionFeedAchievement(int achievementId, int gold, bool isBoss, std::string_view description);
    void FeedScoreAchievement(int totalScore, bool autoLogin);
    /// The wave counts from 1.
    void FeedBattleEndlessResults(bool autoLogin, int wave, int kills);
    void TakeScreenShot(std::string_view /*message*/) {}

    // ---- FacebookEventManager_Friends.cpp: the friends' list and their pictures

    /// Opens the friends' list; with neither a log-in nor `autoLogin`, without friends.
    void AddFriend(bool autoLogin);

    // The pictures come one at a time: first those of the friends who play, then those of the friends to invite.
    bool requestLoadAvatar = false;            ///< there are pictures to load
    bool isAllFriendlistAvatarLoaded = false;  ///< the first of the two lists is done
    int indexToLoad = -1;                      ///< in the list at hand; -1 before its first
    bool waitForCurrentLoad = false;           ///< a picture is on its way
    void LoadAllAvatars();
    void UpdateLoadFriendAvatar();
    void LoadFriendAvatarIdx();
    void LoadInvitableAvatarIdx();
    void LoadPictureAPI(std::string path, std::string id, LoadPictureCallback callback);
    Routine LoadPictureEnumerator(std::string address, std::string id, LoadPictureCallback callback);
    void LoadPictureWithUrl(std::string address, std::string id, LoadPictureCallback callback);

    // ---- FacebookEventManager_Page.cpp: the game's page

    void OpenFanpage(bool autoLogin);
    /// Asks whether the player likes the page. Any answer ends the task, and `GuiFreeGoldFB::isChecking`.
    void CheckLikedPage(bool autoLogin);
    void CheckLikedPageExc();

    // ---- FacebookEventManager_Invites.cpp

    /// The network's own dialog for invitations.
    void OpenAppRequest(bool autoLogin);
    /// Pays for an invitation: gold the first time, cash later.
    void GetGoldInvitedFB();

    static void Describe(ClassList<FacebookEventManager>& it);

private:
    void OnStart() override;
    void OnFixedStep() override;

    /// Runs `action` for a player who is logged in, now or after the log-in that this begins.
    void PassLoginGate(bool autoLogin, Handler<> action);
    /// Runs `post` once the player lets the game post.
    void PassPublishGate(Handler<> post);
    /// Both gates, then the dialog.
    void Post(bool autoLogin, Handler<> post);
    void OnAvatar(FBUserList& list, const Held<Image>& picture);
};

}  // namespace game
