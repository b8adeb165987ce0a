#include "game/services/Classes.hpp"

#include "game/services/social/FacebookEventManager.hpp"
#include "game/services/social/GameCenterMng.hpp"

namespace game {

void ListSocialClasses() { Class::List<FacebookEventManager, GameCenterMng>(); }

}  // namespace game
