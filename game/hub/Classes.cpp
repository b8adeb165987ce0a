#include "game/hub/Classes.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void ListHubClasses() { Class::List<ZSystem, SoundManager>(); }

}  // namespace game
