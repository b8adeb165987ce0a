#include "game/Game.hpp"

#include "game/config/Classes.hpp"
#include "game/framework/Classes.hpp"
#include "game/hub/Classes.hpp"

namespace game {

void ListGameClasses() {
    ListFrameworkClasses();
    ListConfigClasses();
    ListHubClasses();
}

}  // namespace game
