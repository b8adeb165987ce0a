#include "game/Game.hpp"

#include "game/framework/Classes.hpp"
#include "game/hub/Classes.hpp"

namespace game {

void ListGameClasses() {
    ListFrameworkClasses();
    ListHubClasses();
}

}  // namespace game
