#pragma once

#include "game/Game.hpp"

namespace engine {
class ContentCheck;
}

namespace game {

/// Reports each gun, zombie, battle and region mission whose row names a text, a row or a file that is not there.
void CheckRows(ContentCheck& check);

}  // namespace game
