#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// The dialog of the social network on the world map: it asks the player to like the game's page or to invite friends,
/// and hands out gifts. It also shows and hides the map's social buttons, each of which may be none.
class GuiFreeGoldFB : public Component {
public:
    Ref<SceneObject> GroupYesNo, GroupYesOnly;  ///< the buttons of a question, and those of a message
    Ref<Label> LabelTittle, LabelDesc, LabelNumGold, LabelNumCash;
    Ref<SceneObject> GoldReward, CashReward;
    Ref<SceneObject> iconLikeFB, iconInviteFB, iconAchivement, iconActivities, iconNotifications;

    bool m_isLikeFB = false;           ///< it asks for a like
    bool isChecking = false;           ///< the page was opened: on the way back, the game asks whether it is liked
    bool GiveGiftWhenPressOK = false;  ///< OK pays what follows
    int Gold = 0, Cash = 0;
    bool isRewardsFromRecallNotification = false;  ///< until OK pays it. Nothing reads it.

    /// Without `GiveGift` the amounts are only shown. Whoever asks for a like shows none.
    void Show(bool isMesgYesNo, bool isLikeFB, std::string_view s_Title, std::string_view s_Desc, int NumOfGold,
              int NumOfCash, bool GiveGift);
    void Hide();

    /// Goes on to the page, or to the list of friends; both log in first.
    void OnBtnYes();
    void OnBtnNo() { Hide(); }
    void OnBtnYesOnly();

    void ShowIconLikedFB(bool isShow);
    void ShowIconInviteFB(bool isShow);
    void ShowIconAchivement(bool isShow);
    void ShowIconLeaderBoard(bool /*isShow*/) {}
    // These two lead nowhere, and stay hidden.
    void ShowIconActivities(bool isShow);
    void ShowIconNotifications(bool isShow);

    static void Describe(ClassList<GuiFreeGoldFB>& it);

private:
    void ShowRewards(int gold, int cash);
    void PayGift();
};

}  // namespace game
