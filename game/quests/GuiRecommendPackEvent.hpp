#pragma once

#include "game/Game.hpp"

namespace game {

/// The region map's screen of the packs that are on offer.
class GuiRecommendPackEvent {
public:
    static void Init() { PENDING("lists the packs anew"); }
};

}  // namespace game
