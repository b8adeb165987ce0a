#pragma once

#include <string>

#include "engine/core/Static.hpp"
#include "game/Game.hpp"

namespace game {

/// The keys of the first offer wall's account. They are secrets: empty at rest, and never logged.
class TapjoyKey {
public:
    static inline Static<std::string> APP_ID_ANDROID, SECRET_ID_ANDROID, APP_ID_IOS, SECRET_ID_IOS;

    /// Takes them from `ConfigManager::configTapjoyKey`, which calls it once it is loaded.
    static void LoadParam();
};

}  // namespace game
