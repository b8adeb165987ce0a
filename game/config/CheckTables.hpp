#pragma once

#include <string_view>

#include "game/Game.hpp"

namespace engine {
class ContentCheck;
}

namespace game {

class IConfigDataTable;

/// Checks every built-in file that the registry or a season names, and that no text id stands twice.
void CheckTables(ContentCheck& check);

/// Reports when the built-in file is missing, does not load into `table`, or its header names other columns.
void CheckTableFile(ContentCheck& check, IConfigDataTable& table, std::string_view path);

}  // namespace game
