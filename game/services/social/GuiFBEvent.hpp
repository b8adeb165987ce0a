#pragma once

#include <array>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/services/social/FriendlistSubTab.hpp"

namespace engine {
class Button;
class Label;
class Sprite;
}  // namespace engine

namespace game {

class FriendItemEvent;

/// The list of friends on the world map. It pays gold for having many: those who play, and those whom the game server
/// saw join through the player's invitations.
class GuiFBEvent : public Component {
public:
    struct Marker {
        int friends;
        int gold;
    };
    /// Each pays once, the first first.
    static constexpr std::array<Marker, 4> INVITE_FRIEND_MARKER{{{3, 10}, {10, 20}, {15, 30}, {20, 40}}};
    static constexpr float GET_FRIENDLIST_TIMEOUT = 30;  ///< seconds

    Ref<SceneObject> btnExitFB;
    Ref<SceneObject> loadingObj;  ///< while the friends are on their way
    Ref<SceneObject> goTabs;      ///< hidden: the other list stays empty, since the network names no friends to invite
    std::vector<Ref<Button>> tabs;
    Ref<FriendItemEvent> myFriendBoard, invitableFriendBoard;

    Ref<SceneObject> leftboardInfo, rewardInfo;
    Ref<Sprite> UIProgress;
    Ref<Label> currentProgress, totalRequest, rewardAmount;
    std::vector<Ref<SceneObject>> friendMarker;  ///< a row for each marker, with the labels "Friends" and "Gold"
    Ref<Button> claimButton;

    /// What claiming pays now, by its index in `INVITE_FRIEND_MARKER`; -1 for nothing.
    int currentMarker = -1;

    static int currentNumOfFriend();
    /// The first marker that is reached and not yet paid; -1 when there is none.
    static int MarkerToClaim();

    // These make the screen only to open it.

    /// Fills it as soon as the friends have arrived, or at once for a player without the network.
    static void ShowFriendList(bool forceShowWithoutFB);
    static void Hide();
    /// Takes the friends who were just invited off their list.
    static void RefreshInvitableBoard();
    /// Also asks the server for friends who have joined; they count at the next look.
    static bool NeedToGetReward();
    /// Marks the map's button while there is something to claim.
    static void CheckUpdateNotifier();

    void Init();
    void AutoScaleIphoneX();
    /// Shows how far the player is, and answers whether there is something to claim.
    bool CheckCurrentFriendToClaimRewards();

    void TabMyFriend_Click();
    /// The network's own dialog for invitations.
    void TabInvitableFriend_Click();
    void OnBtnClaimClick();
    void OnBtnExitClick();

    static void Describe(ClassList<GuiFBEvent>& it);

private:
    void OnFixedStep() override;
    void Open(bool forceShowWithoutFB);
    void ChildInit();

    bool isWaitToLoadList = false;
    float getFriendListTimer = 0;  ///< seconds
};

}  // namespace game
