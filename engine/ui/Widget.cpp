#include "engine/ui/Widget.hpp"

#include <algorithm>

#include "engine/ui/Placement.hpp"

namespace engine {

Vec2 SharesOf(Pivot pivot) {
    const int number = std::clamp(NumberOf(pivot), 0, NumberOf(Pivot::BottomRight));
    return Vec2(number % 3, 2 - number / 3) / 2.f;
}

void Widget::Describe(ClassList<Widget>& it) {
    FIELDS(width, height, depth, pivot, colour);
    METHODS(SetWidth, SetHeight, SetAlpha, SetColour, NaturalSize);
}

void Widget::OnEnable() { seat.Join(*this); }

void Widget::OnDisable() { seat.Leave(); }

Vec2 Widget::Size() const { return {std::max(width, 0.f), std::max(height, 0.f)}; }

void Widget::SetSize(const Vec2& size) {
    if (size == Vec2(width, height) || !IsFinite(Vec3(size, 0))) return;
    width = size.x;
    height = size.y;
    OnResized();
}

void Widget::NaturalSize() {
    SetSize(ContentSize());
    Object().SetLocalScale(1);
}

Rect Widget::Area() const {
    const Vec2 size = Size();
    const Vec2 low = -size * SharesOf(pivot);
    return {low, low + size};
}

void Widget::SetPivot(Pivot newPivot) {
    const Vec3 way(Area().At(SharesOf(newPivot)), 0);
    SceneObject& object = Object();
    object.SetLocalPosition(object.LocalPosition() + object.LocalRotation() * (way * object.LocalScale()));
    pivot = newPivot;
}

bool Widget::IsVisible() const {
    return IsActive() && !Object().IsDying() && Placement::Of(Object()).Shows(Object(), Area());
}

Ref<Widget> Widget::OnObject(const SceneObject& object) {
    for (const auto& component : object.Components()) {
        const bool isWidget = component->GetClass().IsA(Class::Of<Widget>());
        if (isWidget && component->IsOn()) return static_cast<Widget&>(*component);
    }
    return nullptr;
}

}  // namespace engine
