#include "game/CheckContent.hpp"

#include "engine/assets/ContentCheck.hpp"
#include "game/Game.hpp"

namespace game {

std::vector<std::string> CheckContent() {
    ContentCheck check;
    return check.Faults();
}

}  // namespace game
