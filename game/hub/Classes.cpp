#include "game/hub/Classes.hpp"

#include "game/hub/ZSystem.hpp"

namespace game {

void ListHubClasses() { Class::List<ZSystem>(); }

}  // namespace game
