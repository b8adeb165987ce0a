#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Counts kills that follow each other closely.
class Combo : public Component {
public:
    void PlusCombo() { PENDING("counts a kill of the combo"); }
    void EndCombo() { PENDING("ends the combo"); }

    static void Describe(ClassList<Combo>&) {}
};

}  // namespace game
