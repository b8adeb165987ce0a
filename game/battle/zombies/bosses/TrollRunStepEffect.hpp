#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The stamping of the running troll. Its clip calls the two feet.
class TrollRunStepEffect : public Component {
public:
    void EmitLeftFoot();
    void EmitRightFoot() { EmitLeftFoot(); }
    /// Adds those calls to the clip "Run" of its object, if there is one.
    void setEventNow();

    static void Describe(ClassList<TrollRunStepEffect>& it);
};

}  // namespace game
