#pragma once

#include <string>

#include "game/Game.hpp"

namespace engine {
class ContentCheck;
}

namespace game {

class IConfigDataTable;

/// Reports each text that lacks a language or whose translation has other marks ("{0}", "[ffb238]") than the English
/// one, and each text of a template that no text table translates. An object tagged "ignoreTranslate" needs no row, nor
/// does what stands below one tagged "forDevelopers".
void CheckTranslations(ContentCheck& check);

/// Reports each text of a table of offers, packs or their contents that no text table translates: cards and dialogs show
/// it as it stands there. `file` names the table; any other table is passed over.
void CheckOfferTexts(ContentCheck& check, const IConfigDataTable& table, const std::string& file);

}  // namespace game
