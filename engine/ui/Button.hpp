#pragma once

#include <optional>
#include <string>

#include "engine/scene/Component.hpp"
#include "engine/scene/Signal.hpp"

namespace engine {

class Widget;

/// Reports clicks and shows that it is pointed at, pressed or off. It gives its object a `TouchArea` if that has none.
/// Off, it lets touches through. `Tell(object, "OnClick")` is a full click.
class Button : public Component {
public:
    enum class State { Normal, Hover, Pressed, Disabled };

    Signal<Ref<SceneObject>> clicked;  ///< brings the button's object
    Signal<bool> pressed;              ///< true when a finger goes down on it, false when that is lifted
    Signal<Vec2> dragged;              ///< brings the movement, in units

    Ref<Widget> target;  ///< shows the state; when none, the first widget at or below its object

    // For a target that is a `Sprite`. A state without a name shows the normal sprite; with no names at all, the
    // sprite is left alone.
    std::string normalSprite;
    std::string hoverSprite;
    std::string pressedSprite;
    std::string disabledSprite;

    // These tint the target when it is drawn; its own colour stays as it is.
    Colour normalColour;
    Colour hoverColour{0.92f, 0.92f, 0.92f, 1};
    Colour pressedColour{0.75f, 0.75f, 0.75f, 1};
    Colour disabledColour{0.5f, 0.5f, 0.5f, 1};

    float pressedScale = 0.95f;  ///< of its object while pressed; 1 switches press scaling off

    State GetState() const;
    /// Sets `normalSprite`, and shows it at once where the state calls for it.
    void SetNormalSprite(std::string_view name);

    static void Describe(ClassList<Button>& it);

private:
    void OnCreate() override;
    void OnEnable() override { ShowState(); }
    void OnDisable() override;

    void OnClick();
    void OnPress(bool isDown);
    void OnDrag(Vec2 movement);
    void OnHover(bool isOver);

    void ShowState();
    void ShowPressScale();

    bool isPressed = false;
    bool isHovered = false;
    std::optional<Vec3> restingScale;  ///< while it is scaled for a press

    friend class TouchArea;
};

}  // namespace engine
