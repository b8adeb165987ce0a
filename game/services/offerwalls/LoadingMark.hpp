#pragma once

#include "game/map/hub/ControlMap2D.hpp"

namespace game {

/// Tells the map's free-gold button, if there is one, that its wall has come or will not.
inline void EndLoadingMark() {
    if (const Ref<ControlMap2D> map = ControlMap2D::instance()) map->FreeCashOpenLoading(false);
}

}  // namespace game
