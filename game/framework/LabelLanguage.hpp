#pragma once

#include <string>

#include "engine/ui/Ideographs.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// The game's `Label::hook`: translates the text by its English wording, and gives the label the font, the spacing and
/// the line breaks of the player's language. Texts are refused while there is no hub.
/// An object tagged "ignoreTranslate" shows its text as given; one tagged "ignoreFont" keeps its font.
bool ShowInPlayersLanguage(Label& label, std::string& text);

/// The game's `Label::languageInUse`.
int NumberOfPlayersLanguage();
/// The game's `ideographsInUse`.
Ideographs IdeographsOfPlayersLanguage();

}  // namespace game
