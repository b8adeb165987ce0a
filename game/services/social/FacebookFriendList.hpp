#pragma once

#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "game/Game.hpp"

namespace engine {
class Image;
}

namespace game {

/// One friend on the social network.
struct FBUserInfo {
    std::string fbId;
    std::string fbName;
    std::string fbAvatarUrl;  ///< empty for friends who play: their picture is fetched by id
    Held<Image> avatar{};     ///< none until it was fetched

    bool avatarWasSeted() const { return static_cast<bool>(avatar); }
    void setAvatar(Held<Image> picture) { avatar = std::move(picture); }

    bool operator==(const FBUserInfo&) const = default;
};

struct FBUserList {
    std::vector<FBUserInfo> flist;  ///< in the order received
    bool isCache = false;           ///< the list was fetched in this run, and is not asked for again

    /// These two answer how many there are then, and whether there was one with that id.
    int AddFriend(FBUserInfo info);
    bool RemoveFriend(std::string_view id);
    /// The ids, each with ";" behind it.
    std::string ToDBString() const;

    bool operator==(const FBUserList&) const = default;
};

/// The player's friends. Only `strInvitedList` is saved; the lists are fetched anew in each run.
struct FacebookFriendList {
    FBUserList fbMyFriends;      ///< those who play the game
    FBUserList fbInvitableList;  ///< those who can be invited
    std::string strInvitedList;  ///< ids of those invited, with ";" between them

    int AddInfoToMyFriends(FBUserInfo info) { return fbMyFriends.AddFriend(std::move(info)); }
    int AddInfoToInvitableList(FBUserInfo info) { return fbInvitableList.AddFriend(std::move(info)); }
    bool RemoveInfoFromInvitableList(std::string_view id) { return fbInvitableList.RemoveFriend(id); }
    int CountMyFriendList() const { return static_cast<int>(fbMyFriends.flist.size()); }
    int GetInvitableListSize() const { return static_cast<int>(fbInvitableList.flist.size()); }

    void AddFriendIdToInvitedList(std::string_view id);
    void AddFriendIdToInvitedList(std::span<const std::string> ids);
    /// Whether the id stands anywhere in the list, also as a part of a longer one.
    bool IsIdAvailableInInvitedList(std::string_view id) const { return strInvitedList.find(id) != std::string::npos; }

    bool operator==(const FacebookFriendList&) const = default;
};

}  // namespace game
