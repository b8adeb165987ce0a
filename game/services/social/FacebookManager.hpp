#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Routine.hpp"
#include "engine/services/Social.hpp"
#include "game/Game.hpp"

namespace engine {
class Image;
}

namespace game {

struct FacebookFriendList;

enum class FBLikeResult { FAILED, SUCCESS };

/// The one place that talks to the social network: `hub->facebookEventManager->facebookManager`.
///
/// Nothing here asks whether the player is logged in, or for a log-in: `FacebookEventManager` does. Every answer comes
/// in a later frame.
class FacebookManager : public Tracked {
public:
    using FBInitComplete = Handler<>;
    using LikePageCallback = Handler<FBLikeResult>;
    using FBAppRequestComplete = Social::Done;

    // ---- FacebookManager.cpp: the session, and app events

    bool isInit = false;  ///< the network's side is ready
    FBInitComplete fBInitCompleteCallback;
    Random rand = Random::FromClock();

    void CallFBInit(FBInitComplete handler);
    void OnInitComplete();
    bool IsInit() const { return isInit; }
    static bool IsLoggedIn();
    static std::string GetFacebookAppID();

    static void CallFBLogin(Social::Done done);
    /// Asks a player who is logged in for the right to post.
    static void RequestPublishActionsPermission(Social::Done done);
    static void CallFBLogout();

    /// The network adds `valueToSum` up for each name. The parameters keep their order.
    static void LogEvent(std::string name, float valueToSum, ValueMap parameters);
    /// In US dollars.
    static void LogPurchase(float amount, ValueMap parameters);

    // ---- FacebookManager_Posts.cpp

    /// Posts with a text and a picture of the kind, chosen by chance.
    void CallFBFeedAchievement(bool isBoss, std::string_view description, Social::Done done);
    void CallFBFeed(std::string description, std::string pictureAddress, Social::Done done);
    static void CallFBShareImage(const Image& picture, std::string caption, Social::Done done);
    /// Uploads what the screen shows at the end of this frame.
    Routine TakeScreenshot(std::string message);
    Social::Done callbackTakeScreenshot;
    static void PostPage(std::string message, std::string link, Social::Done done);

    /// The pictures of the posts.
    static std::string s_imageBattle01();
    static std::string s_imageBossRocky();
    static std::string s_imageBossCallDog();

    // ---- FacebookManager_Friends.cpp: fills `UserData::friendlist`, once in a run

    static FacebookFriendList& Friends();
    void GetFriendList();
    void AskMyFriendsCallback(const Social::Result& result);
    void AskAllFriendsHaveNotSeenQuellmark();
    void AskInvitableFriendsCallback(const Social::Result& result);

    // ---- FacebookManager_Page.cpp: the game's page

    /// In the network's app when that is installed, else in the browser.
    static void OpenFanPage(std::string_view pageId);
    static bool checkPackageAppIsPresent(std::string_view package);
    void isLikedPage(std::string_view pageId, LikePageCallback callback);
    void OnGetFacebookLike(const Social::Result& result);
    LikePageCallback fbLikePageCallback;

    // ---- FacebookManager_Invites.cpp

    std::vector<std::string> listToInvite;      ///< ids of the friends picked on the friends' list
    std::vector<std::string> listNameToInvite;  ///< the names of their cells
    int numInvite = 0;

    std::string FriendSelectorTitle = "Invite Friends";
    std::string FriendSelectorMessage = "Join me in Quellmark and we will both get a big reward.";
    std::string FriendSelectorData = "{}";
    std::string FriendSelectorMax = "20";
    std::string DirectRequestTitle;
    std::string DirectRequestMessage = "Join me";
    std::string DirectRequestTo;  ///< ids, with "," between them

    /// The network's own dialog, in which the player picks friends.
    static void OpenAppRequest();
    /// Stores the picked friends as invited and sends them an invitation.
    void DoAppRequest(std::string_view senderId, std::vector<std::string> recipients);
    void appInviteRequestCallback(const Social::Result& result);

    /// The callers' handler is not used: the answer goes to `appInviteRequestCallback`.
    void CallAppRequestAsFriendSelector(FBAppRequestComplete callback);
    void CallAppRequestAsFriendSelector(std::string title, std::string message, FBAppRequestComplete callback);
    void CallAppRequestAsDirectRequest(FBAppRequestComplete callback);
    /// Throws for an empty `to`.
    static void CallAppRequestAsDirectRequest(std::string title, std::string message, std::string_view to,
                                              FBAppRequestComplete callback);
    int GetNumInviteFriend() const { return numInvite; }
};

}  // namespace game
