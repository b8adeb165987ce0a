#pragma once

#include <optional>

#include "engine/scene/Component.hpp"
#include "engine/ui/ActiveSet.hpp"
#include "engine/ui/Placement.hpp"

namespace engine {

/// A rectangle under a `UiRoot` that takes touches. The topmost one gets a touch and nobody else, so a lock screen is
/// just an area in front. It lets touches through when it, or a `Button` on its object, is off, and when it is
/// hidden by its place, by alpha 0 or by a panel.
///
/// Its object is told by name: `OnPress(bool)`, `OnDrag(Vec2 units)`, `OnRelease`, `OnClick` and, under a mouse,
/// `OnHover(bool)`.
class TouchArea : public Component {
public:
    /// While its size is zero it follows its widget: the one on its object, else the first active one below.
    Vec2 size;
    Vec2 centre;
    int depth = 0;  ///< counts only when it has no widget

    /// In its object's space.
    Rect Area() const;

    /// What shows of it, in units on the screen; none while it is hidden.
    std::optional<Rect> ShownOnScreen() const;
    std::optional<Vec2> MiddleOnScreen() const;
    /// Whether a finger on that middle would press it: it is on, and nothing covers it.
    bool CanBePressed() const;

    /// The topmost area at a point of the screen, given in units; may be none.
    static Ref<TouchArea> At(const Vec2& point);

    static void Describe(ClassList<TouchArea>& it);

private:
    void OnEnable() override;
    void OnDisable() override;

    /// None when it takes no touch at this point.
    std::optional<DrawOrder> OrderAt(const Vec2& point) const;

    ActiveSet<TouchArea>::Seat seat;
};

}  // namespace engine
