#pragma once

#include "engine/scene/Component.hpp"

namespace engine {

/// Has the camera on its object draw a small, framed square over what earlier cameras drew. The camera's arithmetic
/// still speaks of the whole screen.
class Inset : public Component {
public:
    Vec2 centre{0.5f};  ///< 0 to 1, from the screen's lower left
    float side = 0.3f;  ///< as a share of the screen's height
    Colour frame;

    static void Describe(ClassList<Inset>& it);
};

}  // namespace engine
