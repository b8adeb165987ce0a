#include "engine/ui/Placement.hpp"

#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/ui/Widget.hpp"

namespace engine {
namespace {

/// Twice the scale of 1/1000 by which screens hide, so that rounding cannot bring one back.
constexpr float FlatScale = 0.002f;
constexpr float FaintestAlpha = 0.001f;

float Cross(const Vec2& a, const Vec2& b) { return a.x * b.y - a.y * b.x; }

/// Where an object's x axis, y axis and origin lie on the screen, in units.
struct ScreenAxes {
    Vec2 x, y, origin;

    explicit ScreenAxes(const SceneObject& object)
        : x(UiRoot::WorldToUnits(object.WorldMatrix()[0])),
          y(UiRoot::WorldToUnits(object.WorldMatrix()[1])),
          origin(UiRoot::WorldToUnits(object.WorldMatrix()[3])) {}

    /// Whether the picture of a unit square is thinner than `FlatScale`.
    bool IsFlat() const { return std::abs(Cross(x, y)) <= FlatScale * std::max(glm::length(x), glm::length(y)); }
};

template <class Map>
Rect BoundsOf(const Rect& area, Map map) {
    const Vec2 first = map(area.low);
    Rect bounds{first, first};
    for (const Vec2& corner : {area.high, Vec2(area.low.x, area.high.y), Vec2(area.high.x, area.low.y)}) {
        const Vec2 point = map(corner);
        bounds = bounds.JoinedWith({point, point});
    }
    return bounds;
}

/// A point of `ancestor`'s space in that of `object`, which stands at or below it.
Vec3 Descend(const SceneObject* ancestor, const SceneObject* object, const Vec3& point) {
    if (object == ancestor) return point;
    const Vec3 inParent = Descend(ancestor, object->Parent().Get(), point);
    Vec3 own = glm::conjugate(object->LocalRotation()) * (inParent - object->LocalPosition());
    for (int axis = 0; axis < 3; ++axis) {
        const float scale = object->LocalScale()[axis];
        own[axis] = std::abs(scale) > 1e-10f ? own[axis] / scale : 0;
    }
    return own;
}

Vec2 PointIn(const SceneObject* space, const SceneObject* object, Vec3 point) {
    for (; object && !(space && space->IsAtOrBelow(*object)); object = object->Parent().Get()) {
        point = object->LocalPosition() + object->LocalRotation() * (point * object->LocalScale());
    }
    return Descend(object, space, point);
}

void ApplyPanel(const Panel& panel, Placement& placement) {
    placement.alpha *= panel.IsOn() ? Clamp01(panel.alpha) : 0;

    // The innermost panel comes first; those round it can only bring it further to the front.
    DrawOrder& order = placement.order;
    order.panelDepth = order.panelAge == 0 ? panel.depth : std::max(order.panelDepth, panel.depth);
    order.panelAge = std::max(order.panelAge, panel.CreationOrder());

    if (!panel.Clips()) return;
    const Rect clip = BoundsOnScreen(panel.Object(), panel.ClipArea());
    placement.clip = placement.clip ? placement.clip->CutTo(clip) : clip;
}

}  // namespace

Placement Placement::Of(const SceneObject& object) {
    Placement placement;
    for (const SceneObject* step = &object; step && !placement.isInUi; step = step->Parent().Get()) {
        if (const Ref<Widget> widget = Widget::OnObject(*step)) placement.alpha *= Clamp01(widget->Alpha());
        if (const Ref<Panel> panel = step->Get<Panel>()) ApplyPanel(*panel, placement);
        if (const Ref<UiRoot> root = step->Get<UiRoot>()) {
            placement.isInUi = true;
            placement.order.root = root->order;
        }
    }
    if (!placement.isInUi) placement.clip.reset();
    return placement;
}

bool Placement::Shows(const SceneObject& object, const Rect& area) const {
    if (alpha < FaintestAlpha || area.IsEmpty()) return false;
    if (!isInUi) return object.Scale().x != 0 && object.Scale().y != 0;
    if (IsFlatOnScreen(object)) return false;
    const Rect onScreen = BoundsOnScreen(object, area).CutTo(UiRoot::Screen());
    return !(clip ? onScreen.CutTo(*clip) : onScreen).IsEmpty();
}

bool IsFlatOnScreen(const SceneObject& object) { return ScreenAxes(object).IsFlat(); }

Rect BoundsOnScreen(const SceneObject& object, const Rect& area) {
    const ScreenAxes axes(object);
    return BoundsOf(area, [&](const Vec2& point) { return axes.origin + axes.x * point.x + axes.y * point.y; });
}

std::optional<Vec2> ScreenPointIn(const SceneObject& object, const Vec2& units) {
    const ScreenAxes axes(object);
    if (axes.IsFlat()) return std::nullopt;
    const Vec2 way = units - axes.origin;
    return Vec2(Cross(way, axes.y), Cross(axes.x, way)) / Cross(axes.x, axes.y);
}

Rect BoundsIn(const SceneObject* space, const SceneObject& object, const Rect& area) {
    return BoundsOf(area, [&](const Vec2& point) { return PointIn(space, &object, Vec3(point, 0)); });
}

}  // namespace engine
