#pragma once

#include "engine/scene/Component.hpp"

namespace engine {

/// Draws a line of one colour round the solid meshes at and below its object, to mark them out.
class Outline : public Component {
public:
    Colour colour;
    float width = 3;                  ///< in units of the UI, at any distance
    bool isSeenThroughWalls = false;  ///< else what stands in front hides it

    /// The nearest that is on, at or above an object; may be none.
    static Ref<Outline> Around(const SceneObject& object);

    static void Describe(ClassList<Outline>& it);
};

}  // namespace engine
