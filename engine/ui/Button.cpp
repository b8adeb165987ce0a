#include "engine/ui/Button.hpp"

#include <utility>

#include "engine/input/Input.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"

namespace engine {

void Button::Describe(ClassList<Button>& it) {
    FIELDS(clicked, pressed, dragged, target, normalSprite, hoverSprite, pressedSprite, disabledSprite, normalColour,
           hoverColour, pressedColour, disabledColour, pressedScale);
    METHODS(OnClick, OnPress, OnDrag, OnHover);
}

void Button::OnCreate() {
    Object().GetOrAdd<TouchArea>();
    if (!target) target = Widget::OnObject(Object());
    if (!target) target = Object().Below<Widget>(Which::Any);
    ShowState();
}

void Button::OnDisable() {
    const bool wasPressed = isPressed;
    isPressed = isHovered = false;
    ShowState();
    // An inactive object is not told of the release, and whoever fires while the button is held must stop.
    if (wasPressed && !Object().IsActive()) pressed.Raise(false);
}

Button::State Button::GetState() const {
    if (!IsOn()) return State::Disabled;
    if (isPressed) return State::Pressed;
    return isHovered ? State::Hover : State::Normal;
}

void Button::SetNormalSprite(std::string_view name) {
    normalSprite = name;
    ShowState();
}

void Button::OnClick() {
    if (!IsOn()) return;
    const Input::Concerning concerning(Object());
    clicked.Raise(Object());
}

void Button::OnPress(bool isDown) {
    // A release is reported also when the press switched the button off: whoever fires while it is held must stop.
    if (isDown && !IsOn()) return;
    isPressed = isDown;
    ShowState();
    pressed.Raise(isDown);
}

void Button::OnDrag(Vec2 movement) {
    if (IsOn()) dragged.Raise(movement);
}

void Button::OnHover(bool isOver) {
    isHovered = isOver;
    ShowState();
}

void Button::ShowState() {
    ShowPressScale();
    if (!target) return;

    // In the order of `State`.
    const std::pair<const Colour&, const std::string&> looks[] = {{normalColour, normalSprite},
                                                                  {hoverColour, hoverSprite},
                                                                  {pressedColour, pressedSprite},
                                                                  {disabledColour, disabledSprite}};
    const auto& [colour, spriteName] = looks[NumberOf(GetState())];
    target->tint = colour;

    const Ref<Sprite> sprite = target.As<Sprite>();
    if (!sprite) return;
    if (normalSprite.empty() && !spriteName.empty()) normalSprite = sprite->SpriteName();
    if (!normalSprite.empty()) sprite->SetSpriteName(spriteName.empty() ? normalSprite : spriteName);
}

void Button::ShowPressScale() {
    if (isPressed == restingScale.has_value()) return;
    SceneObject& object = Object();
    if (isPressed) {
        restingScale = object.LocalScale();
        return object.SetLocalScale(*restingScale * pressedScale);
    }
    // A scale that the game gave it meanwhile, perhaps to hide it, stays.
    if (object.LocalScale() == *restingScale * pressedScale) object.SetLocalScale(*restingScale);
    restingScale.reset();
}

}  // namespace engine
