#include "engine/ui/Slider.hpp"

#include <utility>

#include "engine/core/Numbers.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/Touches.hpp"

namespace engine {

void Slider::Describe(ClassList<Slider>& it) {
    FIELDS(value, front, thumb, direction, changed);
    METHODS(SetValue, OnPress, OnDrag);
}

void Slider::OnCreate() {
    if (thumb) Object().GetOrAdd<TouchArea>();
    ShowValue();
}

void Slider::OnStart() {
    hasStarted = true;
    ShowValue();
    Report();
}

float Slider::GetValue() const { return Clamp01(value); }

void Slider::SetValue(float share) {
    if (Clamp01(share) == GetValue()) return;
    value = Clamp01(share);
    ShowValue();
    if (hasStarted) Report();
}

void Slider::Report() {
    const Input::Concerning concerning(Object());
    changed.Raise(GetValue());
}

void Slider::OnPress(bool isDown) {
    if (isDown) FollowFinger();
}

void Slider::FollowFinger() {
    const std::optional<Vec2> point = ScreenPointIn(Object(), Touches::Place());
    const Rect track = Track();
    if (!IsOn() || !point || track.IsEmpty()) return;
    const float share = ((*point - track.low) / track.Size())[AxisIndex()];
    SetValue(IsReversed() ? 1 - share : share);
}

void Slider::ShowValue() {
    if (front) ShowFront();
    if (!thumb) return;
    Vec2 shares(0.5f);
    shares[AxisIndex()] = IsReversed() ? 1 - GetValue() : GetValue();
    const Vec2 point = Track().At(shares);
    const Vec2 place = BoundsIn(thumb->Parent().Get(), Object(), {point, point}).low;
    thumb->SetLocalPosition({place, thumb->LocalPosition().z});
}

void Slider::ShowFront() {
    if (const Ref<Sprite> sprite = front.As<Sprite>()) {
        sprite->fillDirection = direction;
        return sprite->SetFill(GetValue());
    }

    // In the order of `FillDirection`.
    static constexpr Pivot FixedSides[] = {Pivot::Left, Pivot::Right, Pivot::Bottom, Pivot::Top};
    if (!fullFront) {
        front->SetPivot(FixedSides[2 * AxisIndex() + IsReversed()]);
        fullFront = front->Area();
    }
    Vec2 size = fullFront->Size();
    size[AxisIndex()] *= GetValue();
    front->SetSize(size);
}

Rect Slider::Track() const {
    const Ref<Widget> own = Widget::OnObject(Object());
    if (own && own != front) return own->Area();
    return front ? BoundsIn(&Object(), front->Object(), fullFront.value_or(front->Area())) : Rect();
}

int Slider::AxisIndex() const { return direction == FillDirection::Up || direction == FillDirection::Down; }

bool Slider::IsReversed() const { return direction == FillDirection::Left || direction == FillDirection::Down; }

}  // namespace engine
