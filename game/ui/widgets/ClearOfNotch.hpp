#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Keeps its object, which stands at the left edge of the screen, clear of a phone's notch.
class ClearOfNotch : public Component {
public:
    static void Describe(ClassList<ClearOfNotch>&) {}

private:
    void OnCreate() override;
};

}  // namespace game
