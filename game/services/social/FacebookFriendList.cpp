#include "game/services/social/FacebookFriendList.hpp"

#include <algorithm>

#include "engine/assets/Image.hpp"

namespace game {

int FBUserList::AddFriend(FBUserInfo info) {
    flist.push_back(std::move(info));
    return static_cast<int>(flist.size());
}

bool FBUserList::RemoveFriend(std::string_view id) {
    const auto found = std::ranges::find(flist, id, &FBUserInfo::fbId);
    if (found == flist.end()) return false;
    flist.erase(found);
    return true;
}

std::string FBUserList::ToDBString() const {
    std::string ids;
    for (const FBUserInfo& info : flist) ids += info.fbId + ";";
    return ids;
}

void FacebookFriendList::AddFriendIdToInvitedList(std::string_view id) {
    if (!strInvitedList.empty()) strInvitedList += ';';
    strInvitedList += id;
}

void FacebookFriendList::AddFriendIdToInvitedList(std::span<const std::string> ids) {
    for (const std::string& id : ids) AddFriendIdToInvitedList(id);
}

}  // namespace game
