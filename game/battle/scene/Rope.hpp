#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Body;
}  // namespace engine

namespace game {

/// A chain of its children, each with a body and, but for the last, a joint.
class Rope : public Component {
public:
    float d = 1;  ///< the distance between two links

    /// The body of the child "Head"; may be none.
    Ref<Body> Head() const;
    /// Stacks the links upward and joins each to the next.
    void CreateJoint();

    static void Describe(ClassList<Rope>& it);
};

}  // namespace game
