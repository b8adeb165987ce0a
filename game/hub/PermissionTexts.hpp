#pragma once

#include <string>
#include <vector>

#include "game/hub/enums/PermissionLanguage.hpp"

namespace game {

/// Title, reason and reminder of the request for the storage permission. It comes before any table is read.
std::vector<std::string> StoragePermissionTexts(PermissionLanguage language);

}  // namespace game
