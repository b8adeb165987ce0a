#pragma once

namespace game {

/// The two lists of friends.
enum class FriendlistSubTab { MyFriends, InvitableFriends };

}  // namespace game
