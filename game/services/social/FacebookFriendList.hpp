#pragma once

#include <string>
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
    Held<Image> avatar;       ///< none until it was fetched

    bool operator==(const FBUserInfo&) const = default;
};

struct FBUserList {
    std::vector<FBUserInfo> flist;  ///< in the order received
    bool isCache = false;           ///< the list was fetched in this run, and is not asked for again

    bool operator==(const FBUserList&) const = default;
};

/// The player's friends. Only `strInvitedList` is saved; the lists are fetched anew in each run.
struct FacebookFriendList {
    FBUserList fbMyFriends;      ///< those who play the game
    FBUserList fbInvitableList;  ///< those who can be invited
    std::string strInvitedList;  ///< ids of those invited, with ";" between them

    bool operator==(const FacebookFriendList&) const = default;
};

}  // namespace game
