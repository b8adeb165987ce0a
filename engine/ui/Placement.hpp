#pragma once

#include <compare>
#include <cstdint>
#include <optional>

#include "engine/scene/SceneObject.hpp"
#include "engine/ui/Rect.hpp"

namespace engine {

/// What is greater lies in front, for drawing and for touches.
struct DrawOrder {
    int root = 0;
    int panelDepth = 0;
    std::uint64_t panelAge = 0;  ///< creation order
    int depth = 0;
    std::uint64_t age = 0;

    auto operator<=>(const DrawOrder&) const = default;
};

/// What the widgets, panels and root at and above an object make of it.
struct Placement {
    bool isInUi = false;       ///< whether it stands under a `UiRoot`
    float alpha = 1;           ///< 0 under a panel that is off
    DrawOrder order;           ///< of its root and panel
    std::optional<Rect> clip;  ///< the part of the screen that its panels leave, in units

    static Placement Of(const SceneObject& object);

    /// Whether anything can be seen of this rectangle in the object's space.
    bool Shows(const SceneObject& object, const Rect& area) const;
};

/// Whether an object is shrunk to 1/1000 of a unit or turned edge-on, as seen on the screen.
bool IsFlatOnScreen(const SceneObject& object);

/// The upright bounds on the screen, in units, of a rectangle in an object's space.
Rect BoundsOnScreen(const SceneObject& object, const Rect& area);

/// The point in an object's space that lies at this point of the screen; none for an object that is flat there.
std::optional<Vec2> ScreenPointIn(const SceneObject& object, const Vec2& units);

/// The bounds in `space` (none: the world) of a rectangle in the space of `object`. What stands above both does not
/// count, so this is right on a hidden screen too.
Rect BoundsIn(const SceneObject* space, const SceneObject& object, const Rect& area);

}  // namespace engine
