#pragma once

#include "game/Game.hpp"

namespace engine {
class ContentCheck;
}

namespace game {

/// Reports each text that lacks a language or whose translation has other marks ("{0}", "[ffb238]") than the English
/// one, and each text of a template that no text table translates. An object tagged "ignoreTranslate" needs no row, nor
/// does what stands below one tagged "forDevelopers".
void CheckTranslations(ContentCheck& check);

}  // namespace game
