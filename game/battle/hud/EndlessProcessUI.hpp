#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The wave of an endless battle, and the next reward.
class EndlessProcessUI : public Component {
public:
    void UpdateWave(int /*wave*/) { PENDING("shows the endless wave and its reward"); }

    static void Describe(ClassList<EndlessProcessUI>&) {}
};

}  // namespace game
