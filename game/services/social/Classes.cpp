#include "game/services/Classes.hpp"

#include "game/services/social/FacebookEventManager.hpp"
#include "game/services/social/FriendItem.hpp"
#include "game/services/social/FriendItemEvent.hpp"
#include "game/services/social/GameCenterMng.hpp"
#include "game/services/social/GuiFBEvent.hpp"

namespace game {

void ListSocialClasses() {
    Class::List<FacebookEventManager, GameCenterMng, GuiFBEvent, FriendItemEvent, FriendItem>();
}

}  // namespace game
