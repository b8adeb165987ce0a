#include "engine/ui/TouchArea.hpp"

#include "engine/ui/Button.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/ui/Widget.hpp"

namespace engine {
namespace {

Ref<Widget> FirstWidgetOn(const SceneObject& object) {
    Ref<Widget> found = Widget::OnObject(object);
    object.ForEachChild([&found](const SceneObject& child) {
        if (!found && child.IsOn()) found = FirstWidgetOn(child);
    });
    return found;
}

}  // namespace

void TouchArea::Describe(ClassList<TouchArea>& it) { FIELDS(size, centre, depth); }

void TouchArea::OnEnable() {
    seat.Join(*this);
    // A button that was switched off while its object was inactive gets no call of its own now.
    if (const Ref<Button> button = Get<Button>()) button->ShowState();
}

void TouchArea::OnDisable() { seat.Leave(); }

Rect TouchArea::Area() const {
    const Ref<Widget> widget = size == Vec2() ? FirstWidgetOn(Object()) : nullptr;
    return widget ? BoundsIn(&Object(), widget->Object(), widget->Area()) : Rect::Around(centre, size);
}

std::optional<Rect> TouchArea::ShownOnScreen() const {
    const Placement placement = Placement::Of(Object());
    if (!placement.Shows(Object(), Area())) return std::nullopt;
    const Rect screen = UiRoot::Screen();
    return BoundsOnScreen(Object(), Area()).CutTo(screen).CutTo(placement.clip.value_or(screen));
}

std::optional<Vec2> TouchArea::MiddleOnScreen() const {
    const std::optional<Rect> shown = ShownOnScreen();
    return shown ? std::optional(shown->Centre()) : std::nullopt;
}

bool TouchArea::CanBePressed() const {
    const std::optional<Vec2> middle = IsActive() ? MiddleOnScreen() : std::nullopt;
    const Ref<TouchArea> topmost = middle ? At(*middle) : nullptr;
    return topmost && &topmost->Object() == &Object();
}

Ref<TouchArea> TouchArea::At(const Vec2& point) {
    Ref<TouchArea> topmost;
    std::optional<DrawOrder> highest;
    ActiveSet<TouchArea>::ForEach([&](TouchArea& area) {
        const std::optional<DrawOrder> order = area.OrderAt(point);
        if (order <= highest) return;
        highest = order;
        topmost = area;
    });
    return topmost;
}

std::optional<DrawOrder> TouchArea::OrderAt(const Vec2& point) const {
    const SceneObject& object = Object();
    const std::optional<Vec2> inside = ScreenPointIn(object, point);
    if (!inside || object.IsDying()) return std::nullopt;
    const Rect area = Area();
    if (!area.Contains(*inside)) return std::nullopt;
    if (const Ref<Button> button = Get<Button>(); button && !button->IsOn()) return std::nullopt;

    const Placement placement = Placement::Of(object);
    if (!placement.isInUi || !placement.Shows(object, area)) return std::nullopt;
    if (placement.clip && !placement.clip->Contains(point)) return std::nullopt;

    // The area itself may have been added long after its object was made, by a control's `OnCreate`.
    const Ref<Widget> widget = FirstWidgetOn(object);
    DrawOrder order = placement.order;
    order.depth = widget ? widget->Depth() : depth;
    order.age = object.Components().front()->CreationOrder();
    return order;
}

}  // namespace engine
