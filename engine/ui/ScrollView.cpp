#include "engine/ui/ScrollView.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"
#include "engine/scene/StepList.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/Slider.hpp"

namespace engine {
namespace {

constexpr Vec2 DefaultClipSize{400, 300};

// Shares for each frame.
constexpr float GlideKept = 0.94f;
constexpr float SpeedKeptWhenBraked = 0.5f;
constexpr float SpringReturn = 0.2f;
/// Of the finger's movement, past an end.
constexpr float PullResistance = 0.4f;
/// A speed or an overshoot below this many units ends the motion.
constexpr float RestLength = 0.1f;

Static<StepList<ScrollView>> moving;

void JoinWidgetsBelow(const SceneObject& space, const SceneObject& parent, std::optional<Rect>& bounds) {
    parent.ForEachChild([&](const SceneObject& child) {
        if (!child.IsOn()) return;
        const Ref<Widget> widget = Widget::OnObject(child);
        const Rect area = widget ? BoundsIn(&space, child, widget->Area()) : Rect();
        if (!area.IsEmpty()) bounds = bounds ? bounds->JoinedWith(area) : area;
        JoinWidgetsBelow(space, child, bounds);
    });
}

}  // namespace

void ScrollView::Describe(ClassList<ScrollView>& it) {
    FIELDS(direction, canDrag, hasMomentum, springsBack, bar, changed);
    METHODS(Reset, SetBarValue);
}

void ScrollView::OnCreate() {
    OwnPanel();
    if (!bar) return;
    ShowOnBar(BarValue());
    bar->changed.Add(this, &ScrollView::OnBarMoved);
}

void ScrollView::OnDisable() {
    isHeld = false;
    StopMoving();
}

Panel& ScrollView::OwnPanel() const {
    if (!Get<Panel>()) Object().Add<Panel>()->clipSize = DefaultClipSize;
    return *Get<Panel>();
}

Rect ScrollView::ContentArea() const {
    std::optional<Rect> bounds;
    JoinWidgetsBelow(Object(), Object(), bounds);
    return bounds.value_or(OwnPanel().ClipArea());
}

float ScrollView::Along(const Vec2& way) const { return direction == Direction::Vertical ? way.y : -way.x; }

float ScrollView::Travelled(const Rect& content) const {
    const Vec2 topLeft(0, 1);
    return Along(content.At(topLeft) - OwnPanel().ClipArea().At(topLeft));
}

float ScrollView::FullTravel(const Rect& content) const {
    const Vec2 surplus = content.Size() - OwnPanel().clipSize;
    return std::max(direction == Direction::Vertical ? surplus.y : surplus.x, 0.f);
}

float ScrollView::Overshoot(const Rect& content) const {
    const float travelled = Travelled(content);
    return travelled - std::clamp(travelled, 0.f, FullTravel(content));
}

float ScrollView::ShareTravelled(const Rect& content) const {
    const float full = FullTravel(content);
    return full > 0 ? Clamp01(Travelled(content) / full) : 0;
}

float ScrollView::BarValue() const { return ShareTravelled(ContentArea()); }

void ScrollView::SetBarValue(float share) {
    StopMoving();
    const Rect content = ContentArea();
    Advance(Clamp01(share) * FullTravel(content) - Travelled(content), content);
}

void ScrollView::OnBarMoved(float share) {
    if (share != shareOnBar) SetBarValue(share);
}

void ScrollView::ShowOnBar(float share) {
    shareOnBar = share;
    if (bar) bar->SetValue(share);
}

void ScrollView::MoveBy(const Vec2& units) {
    SceneObject& object = Object();
    object.SetLocalPosition(object.LocalPosition() + object.LocalRotation() * (Vec3(units, 0) * object.LocalScale()));
    OwnPanel().clipOffset -= units;
}

void ScrollView::Advance(float length, const Rect& content) {
    if (!springsBack) {
        const float travelled = Travelled(content);
        const float allowed = std::clamp(travelled + length, 0.f, FullTravel(content));
        if (allowed != travelled + length) speed = 0;
        length = allowed - travelled;
    }
    MoveBy(direction == Direction::Vertical ? Vec2(0, length) : Vec2(-length, 0));
    const float share = ShareTravelled(content);
    ShowOnBar(share);
    if (length != 0) changed.Raise(share);
}

void ScrollView::KeepWithinEnds() {
    movingContent = ContentArea();
    moving->Add(*this);
}

void ScrollView::StopMoving() {
    speed = 0;
    if (!isHeld) moving->Remove(*this);
}

void ScrollView::Press(bool isDown) {
    isHeld = isDown && canDrag && IsActive();
    if (isHeld || !hasMomentum) speed = 0;
    if (isHeld) KeepWithinEnds();
}

void ScrollView::Drag(const Vec2& unitsOnScreen) {
    const std::optional<Vec2> from = ScreenPointIn(Object(), {});
    if (!isHeld || !canDrag || !from) return;
    const float length = Along(*ScreenPointIn(Object(), unitsOnScreen) - *from);
    const bool pullsFurtherOut = Overshoot(movingContent) * length > 0;
    speed = (speed + length) / 2;
    wasDragged = true;
    Advance(pullsFurtherOut ? length * PullResistance : length, movingContent);
}

void ScrollView::Roll(float notches) {
    if (!canDrag || isHeld || !IsActive()) return;
    const Rect content = ContentArea();
    const float full = FullTravel(content);
    if (full > 0) SetBarValue((Travelled(content) - notches * NotchLength) / full);
}

void ScrollView::MoveAll() {
    moving->Walk("scrolling", [](ScrollView& view) { view.Step(); });
}

void ScrollView::Step() {
    const bool restsUnderFinger = !std::exchange(wasDragged, false);
    if (isHeld) {
        if (restsUnderFinger) speed *= SpeedKeptWhenBraked;
        return;
    }

    const float overshoot = Overshoot(movingContent);
    if (std::abs(speed) < RestLength && std::abs(overshoot) < RestLength) {
        StopMoving();
        return Advance(-overshoot, movingContent);
    }
    speed *= overshoot != 0 ? SpeedKeptWhenBraked : GlideKept;
    Advance(speed - overshoot * SpringReturn, movingContent);
}

}  // namespace engine
