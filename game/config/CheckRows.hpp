#pragma once

#include "game/Game.hpp"

namespace engine {
class ContentCheck;
}

namespace game {

/// Reports each row that names a text, a row or a file that is not there, or that could not be played as it stands:
/// a mission with too few zombies for its objective, a gap in the waves, a part's missing level.
void CheckRows(ContentCheck& check);

/// What `CheckRows` does for guns, skins, gloves, mods and armour.
void CheckItemRows(ContentCheck& check);

/// What `CheckRows` does for missions, battles, waves and zombies of each mode.
void CheckBattleRows(ContentCheck& check);

/// Reports each main quest of a kind that nobody counts, and each daily quest that asks for anything.
void CheckQuestRows(ContentCheck& check);

}  // namespace game
