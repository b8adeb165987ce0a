#include "game/services/social/FriendItem.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/services/social/FacebookFriendList.hpp"

namespace game {
namespace {

/// Each text stands at most once.
void Put(std::vector<std::string>& list, const std::string& text, bool isIn) {
    std::erase(list, text);
    if (isIn) list.push_back(text);
}

}  // namespace

void FriendItem::Describe(ClassList<FriendItem>& it) {
    FIELDS(friendName, friendAvatar, checkboxUncheck, checkboxChecked);
    METHODS(OnClickFriendItem);
}

void FriendItem::Init(const FBUserInfo& info, FriendlistSubTab tab, int index) {
    friendId = info.fbId;
    friendName->SetText(info.fbName);
    friendAvatarUrl = info.fbAvatarUrl;
    currentTab = tab;
    idxOfList = index;
    isClickableCell = tab == FriendlistSubTab::InvitableFriends;
    if (isClickableCell && !friendAvatarUrl.empty())
        friendIdFromAvatarUrl = ZUtil::ParseUniqueIdFromAvatarUrlFB(friendAvatarUrl);
}

void FriendItem::OnFixedStep() {
    if (isAvatarLoaded || idxOfList < 0) return;
    const FacebookFriendList& friends = Profile().friendlist;
    const std::vector<FBUserInfo>& list = (isClickableCell ? friends.fbInvitableList : friends.fbMyFriends).flist;
    if (idxOfList >= std::ssize(list) || !list[idxOfList].avatarWasSeted()) return;
    friendAvatar->SetImage(list[idxOfList].avatar);
    isAvatarLoaded = true;
}

void FriendItem::Show() {
    Object().SetOn(true);
    isChecked = false;
    ToggleCheckbox(true);
}

void FriendItem::ToggleCheckbox(bool isInit) {
    if (!isInit && isClickableCell) isChecked = !isChecked;
    checkboxChecked->SetOn(isClickableCell && isChecked);
    checkboxUncheck->SetOn(isClickableCell && !isChecked);
}

void FriendItem::OnClickFriendItem() {
    if (!isClickableCell) return;
    ToggleCheckbox(false);
    HandleAddOrRemoveId();
}

void FriendItem::HandleAddOrRemoveId() {
    const Ref<ZSystem> hub = ZSystem::instance();
    FacebookManager& network = hub->facebookEventManager->facebookManager;
    Put(network.listToInvite, friendId, isChecked);
    Put(network.listNameToInvite, Object().name, isChecked);
    Put(hub->listToInviteByUniqueId, friendIdFromAvatarUrl, isChecked);
}

}  // namespace game
