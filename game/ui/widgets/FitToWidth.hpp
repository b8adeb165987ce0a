#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Widget;
}

namespace game {

/// Shrinks a layout of a fixed width on a screen that is too narrow for it.
class FitToWidth : public Component {
public:
    Ref<Widget> room;
    float width = 960;  ///< units, at scale 1

    static void Describe(ClassList<FitToWidth>& it);

private:
    void OnLateFrame() override;
};

}  // namespace game
