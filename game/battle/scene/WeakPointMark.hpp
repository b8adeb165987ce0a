#pragma once

#include "engine/scene/StepList.hpp"
#include "game/Game.hpp"

namespace game {

/// Is on a mark while it shows a boss's weak point.
class WeakPointMark : public Component {
public:
    /// All that are shown.
    static StepList<WeakPointMark>& All();

    static void Describe(ClassList<WeakPointMark>&) {}

private:
    void OnEnable() override { All().Add(*this); }
    void OnDisable() override { All().Remove(*this); }
};

}  // namespace game
