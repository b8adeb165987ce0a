#pragma once

#include "engine/scene/Component.hpp"
#include "engine/ui/Rect.hpp"

namespace engine {

class Widget;

/// Ties one edge of an anchored widget to a line of the anchor's target.
struct AnchorEdge {
    enum class Line { None, Left, Right, Bottom, Top, Centre };

    Line to = Line::None;
    float offset = 0;  ///< units, to the right or up

    static void Describe(ClassList<AnchorEdge>& it);
};

/// Holds its object at the edges of a widget or of the screen. With two opposite edges tied, its widget is resized;
/// with one, it is moved. An object without a widget counts as a point.
class Anchor : public Component {
public:
    /// When none, the screen. That is taken to lie round the nearest panel above, so that a screen which slides,
    /// grows or is hidden takes its anchored parts along.
    Ref<Widget> target;
    AnchorEdge left, right, bottom, top;

    /// Whether it is refreshed in every frame's layout step; else once after each `OnEnable`, and when the screen's
    /// size changes.
    void SetAlways(bool isAlways);

    void Refresh();

    static void Describe(ClassList<Anchor>& it);

    /// For the frame.
    static void RefreshWaiting();

private:
    void OnEnable() override;
    void OnDisable() override;

    /// In the space of its object's parent.
    Rect TargetArea() const;

    bool always = false;
};

}  // namespace engine
