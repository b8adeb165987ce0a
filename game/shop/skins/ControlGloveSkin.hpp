#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The panel of the pre-battle screen in which the player picks gloves.
class ControlGloveSkin : public Component {
public:
    void InitToShow() { PENDING("fills the carousel with all gloves"); }

    static void Describe(ClassList<ControlGloveSkin>&) {}
};

}  // namespace game
