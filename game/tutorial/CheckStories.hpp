#pragma once

#include "game/Game.hpp"

namespace engine {
class ContentCheck;
}

namespace game {

/// Reports each step at which a start of the game may find a story, and whose control is on neither map: it would wait
/// for a screen to which nobody leads.
void CheckStories(ContentCheck& check);

}  // namespace game
