#pragma once

#include <utility>

#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"

namespace game {

/// Where the player is. A wall can come seconds after he has asked for it, and must not cover what he has gone to since.
inline std::pair<GameState, SubMapState> PlayersPlace() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return {hub->gameCurState(), hub->subMapState()};
}

/// Tells the map's free-gold button, if there is one, that its wall has come or will not.
inline void EndLoadingMark() {
    if (const Ref<ControlMap2D> map = ControlMap2D::instance()) map->FreeCashOpenLoading(false);
}

}  // namespace game
