#pragma once

#include "game/hub/ZSystem.hpp"

namespace game {

/// Whether the player took this boost into the battle.
inline bool IsBoostInUse(BoostItems boost) {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && hub->curBoostItemUsed.at(static_cast<std::size_t>(boost));
}

}  // namespace game
