#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/services/social/FriendlistSubTab.hpp"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace game {

struct FBUserInfo;

/// A friend's cell. Those who can be invited are picked by a touch.
class FriendItem : public Component {
public:
    Ref<Label> friendName;
    Ref<Picture> friendAvatar;
    Ref<SceneObject> checkboxUncheck, checkboxChecked;

    std::string friendId;
    std::string friendAvatarUrl;
    std::string friendIdFromAvatarUrl;  ///< by which an invited friend is known again; empty for those who play
    int idxOfList = -1;                 ///< of the friend, in the profile's list
    FriendlistSubTab currentTab = FriendlistSubTab::MyFriends;  ///< Nothing reads it.
    bool isChecked = false;
    bool isClickableCell = false;
    bool isAvatarLoaded = false;

    void Init(const FBUserInfo& info, FriendlistSubTab tab, int index);
    void Show();
    void ToggleCheckbox(bool isInit);
    void OnClickFriendItem();

    static void Describe(ClassList<FriendItem>& it);

private:
    void OnFixedStep() override;
    /// Picks the friend for the next invitation, or no longer.
    void HandleAddOrRemoveId();
};

}  // namespace game
