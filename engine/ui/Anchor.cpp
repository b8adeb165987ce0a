/*
 * Positions objects, and resizes their widgets, from lines of a target rectangle. Anchors queue in
 * `waiting` when they are enabled, set to `always` or met by a new screen size; `RefreshWaiting`
 * walks that queue and keeps only those with `always` set. `Refresh` brings the target into the
 * space of the object's parent, then solves the two axes independently.
 */
#include "engine/ui/Anchor.hpp"

#include <optional>
#include <utility>

#include "engine/scene/Scenes.hpp"
#include "engine/scene/StepList.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/ui/Widget.hpp"

namespace engine {
namespace {

Static<StepList<Anchor>> waiting;
Static<Rect> knownScreen{UiRoot::Screen};

/// Where the edge must lie along an axis; none when it is not tied.
std::optional<float> PlaceOf(const AnchorEdge& edge, const Rect& target, int axis) {
    using enum AnchorEdge::Line;
    if (edge.to == None) return std::nullopt;
    if (edge.to == Centre) return target.Centre()[axis] + edge.offset;
    return (edge.to == Left || edge.to == Bottom ? target.low : target.high)[axis] + edge.offset;
}

/// The screen in the space of `parent`, as it lies when nothing between them is scaled or turned.
Rect ScreenFrom(Ref<SceneObject> parent) {
    Vec2 way;
    for (; parent && !parent->Get<Panel>() && !parent->Get<UiRoot>(); parent = parent->Parent()) {
        way += Vec2(parent->LocalPosition());
    }
    // The position of the panel or root itself is not summed, so its movement carries the anchored
    // parts along. A parent at x = 30 below it sees a screen 800 units wide from -430 to 370.
    return Rect::Around(-way, UiRoot::Screen().Size());
}

}  // namespace

void AnchorEdge::Describe(ClassList<AnchorEdge>& it) { FIELDS(to, offset); }

void Anchor::Describe(ClassList<Anchor>& it) {
    FIELDS(target, left, right, bottom, top, always);
    METHODS(Refresh);
}

void Anchor::OnEnable() { waiting->Add(*this); }

void Anchor::OnDisable() { waiting->Remove(*this); }

void Anchor::SetAlways(bool isAlways) {
    always = isAlways;
    if (always && IsActive()) waiting->Add(*this);
}

Rect Anchor::TargetArea() const {
    const Ref<SceneObject> parent = Object().Parent();
    return target ? BoundsIn(parent.Get(), target->Object(), target->Area()) : ScreenFrom(parent);
}

void Anchor::Refresh() {
    const Rect area = TargetArea();
    const Ref<Widget> widget = Widget::OnObject(Object());
    // The half counts only for an object without a widget that has both edges tied: it lands
    // midway between them.
    const Vec2 pivot = widget ? SharesOf(widget->GetPivot()) : Vec2(0.5f);
    Vec3 position = Object().LocalPosition();

    for (const int axis : {0, 1}) {
        const std::optional<float> low = PlaceOf(axis == 0 ? left : bottom, area, axis);
        const std::optional<float> high = PlaceOf(axis == 0 ? right : top, area, axis);
        // Its own scale is left out: that belongs to tweens and presses, which must not shift it.
        float length = widget ? widget->Size()[axis] : 0;
        if (low && high) length = *high - *low;
        if (low && high && widget) axis == 0 ? widget->SetWidth(length) : widget->SetHeight(length);
        // With only the right edge tied, at 110, and a width of 40 at pivot 0.5, x is 70 + 20 =
        // 90.
        if (low || high) position[axis] = (low ? *low : *high - length) + length * pivot[axis];
    }
    Object().SetLocalPosition(position);
}

void Anchor::RefreshWaiting() {
    if (std::exchange(*knownScreen, UiRoot::Screen()) != UiRoot::Screen()) {
        for (const Ref<Anchor> anchor : Scenes::All<Anchor>(Which::Active)) waiting->Add(*anchor);
    }
    waiting->Walk("Refresh", [](Anchor& anchor) {
        // Taken out before the refresh, so that an `Add` made during it is not undone.
        if (!anchor.always) waiting->Remove(anchor);
        anchor.Refresh();
    });
}

}  // namespace engine
