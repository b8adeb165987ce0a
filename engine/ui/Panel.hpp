#pragma once

#include "engine/scene/Component.hpp"
#include "engine/ui/Rect.hpp"

namespace engine {

/// Keeps the widgets at and below its object together: they are ordered, faded and clipped as one.
/// Off, it hides them all, and they take no touch.
class Panel : public Component {
public:
    /// A higher one lies in front; of two equal ones, the younger. A panel never lies behind the one that holds it.
    int depth = 0;
    float alpha = 1;  ///< multiplies down the tree

    // In its object's space.
    Vec2 clipCentre;
    Vec2 clipSize;    ///< with a width or height of 0 nothing is clipped
    Vec2 clipOffset;  ///< added to the centre: scrolling moves the object by +d and this by -d

    bool Clips() const { return clipSize.x > 0 && clipSize.y > 0; }
    Rect ClipArea() const { return Rect::Around(clipCentre + clipOffset, clipSize); }

    static void Describe(ClassList<Panel>& it);
};

}  // namespace engine
