#pragma once

#include <optional>
#include <vector>

#include "engine/input/Input.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

class Slider;
class TouchArea;
class Widget;

/// A key, or a button of the mouse, that stands for a finger on a button of the screen.
struct KeyBinding {
    Key key = Key::Any;
    Ref<SceneObject> button;
    bool isHeld = false;  ///< the key pressed the button and has not let go of it

    static void Describe(ClassList<KeyBinding>& it);
};

/// Lets mouse and keys play a screen that is made for fingers: one mouse cannot drag the view and hold a button at
/// once.
///
///     "DesktopControls": {"captureWhile": "FireBtn", "wheel": "ZoomSlider",
///                         "keys": [{"key": "LeftMouse", "button": "FireBtn"}, {"key": "R", "button": "ReloadBtn"}]}
///
/// While the mouse is captured its motion is a finger on the left half of the screen, which presses no widget.
/// A key presses its button only while a finger could. Real touches work as they do without it.
class DesktopControls : public Component {
public:
    /// How far one count of the mouse turns the view, at a field of view of 60 degrees.
    static constexpr float DegreesPerCount = 0.1f;

    Ref<SceneObject> captureWhile;  ///< the mouse is captured while this button can be pressed, and Alt is not held
    std::vector<KeyBinding> keys;
    Ref<Slider> wheel;               ///< moved by the mouse wheel while it is active; may be none
    std::vector<Ref<Widget>> faint;  ///< hide less of the view while the mouse is captured, once a key has pressed any
    Vec2 turnAcrossScreen{180, 90};  ///< the degrees by which the game turns for a drag over the whole screen

    /// The counts of the mouse that turn the main camera by so many degrees, to the right and up.
    static Vec2 CountsForTurn(const Vec2& degrees);

    static void Describe(ClassList<DesktopControls>& it);

private:
    void OnFrame() override;
    void OnDisable() override;

    void FollowKey(KeyBinding& binding);
    void FadeButtons(bool capturesMouse);
    void MoveLookFinger();
    void SetLookFingerDown();

    std::optional<Vec2> lookPlace;  ///< pixels; none until the captured mouse has moved
    Vec2 owedMovement;              ///< pixels that the finger has still to go
    bool isPlayedByKeys = false;    ///< the last button was pressed by a key, not by a finger
};

}  // namespace engine
