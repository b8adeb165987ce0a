#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "engine/core/Math.hpp"
#include "engine/core/Ref.hpp"

namespace engine {

class SceneObject;

/// A finger on the screen; the mouse, while its button is down, is finger 0.
struct Finger {
    /// Each finger has one frame of `Began` and a later one of `Ended` or `Cancelled`, however quick it was.
    enum class Phase { Began, Moved, Still, Ended, Cancelled };

    int id = 0;
    Phase phase = Phase::Began;
    Vec2 place;        ///< pixels from the lower left
    Vec2 movement;     ///< pixels since the last frame
    int tapCount = 1;  ///< 2 for the second of two quick taps at one place

    bool IsLifted() const { return phase == Phase::Ended || phase == Phase::Cancelled; }
};

/// `Any` is asked for to mean every key, and fed for those that have no name here. The mouse's buttons are keys
/// only while it is captured.
enum class Key { Back, Pause, Menu, Any, LeftMouse, RightMouse, Alt, Space, Enter, E, G, H, Q, R, One, Two, Three };

/// What the player does, as of the start of this frame.
class Input {
public:
    // What `TypedText` holds for these keys.
    static constexpr char Backspace = '\b';
    static constexpr char Enter = '\n';

    /// In the order in which they came down.
    static std::span<const Finger> Fingers();
    /// Where the mouse is, in pixels from the lower left; none without one.
    static std::optional<Vec2> Pointer();
    /// Notches that its wheel was turned since the last frame; above 0 is away from the player.
    static float Wheel();

    /// Hides the cursor and has the mouse report `MouseMotion` in place of a pointer. It holds for one frame, so the
    /// mouse is free again as soon as nobody asks.
    static void KeepMouseCaptured();
    static bool IsMouseCaptured();
    /// The counts by which the captured mouse moved since the last frame, to the right and up.
    static Vec2 MouseMotion();
    /// Adds a last finger for the rest of this frame. It comes after the touches were brought to the widgets.
    static void SetLookFinger(Finger::Phase phase, const Vec2& place, const Vec2& movement);

    static bool IsHeld(Key key);
    static bool WentDown(Key key);
    static bool WentUp(Key key);
    /// Answers true once for a press, so that two screens do not close on one key. Look with `WentDown`, and take the
    /// key only in the branch that acts.
    static bool Take(Key key);

    /// What was typed since the last frame.
    static std::string_view TypedText();

    /// During a widget's handler the control concerned, else what lies under the pointer; may be none.
    static Ref<SceneObject> Hovered();
    /// Holds until the next frame's touches.
    static void SetHovered(Ref<SceneObject> object);
    /// Whether a finger or the mouse is on a touch area.
    static bool IsOverUi();

    /// Forgets all fingers and keys. What a finger held is let go without a click.
    static void Reset();

    /// Makes an object the hovered one while a widget's handlers run.
    class Concerning {
    public:
        explicit Concerning(Ref<SceneObject> object) : before(Hovered()) { SetHovered(object); }
        Concerning(const Concerning&) = delete;
        ~Concerning() { SetHovered(before); }

    private:
        Ref<SceneObject> before;
    };

    /// For the window, scripts and tests. What is fed shows from the next frame on. Places are pixels from the lower
    /// left; moving or lifting a finger that is not down does nothing.
    struct Feed {
        static void Press(int finger, const Vec2& place);
        static void Move(int finger, const Vec2& place);
        static void Release(int finger, const Vec2& place);
        static void Cancel(int finger);
        /// The mouse, whether its button is down or not; none when it has left the window.
        static void Point(std::optional<Vec2> place);
        static void MoveMouse(const Vec2& counts);
        static void Roll(float notches);
        static void KeyDown(Key key);
        static void KeyUp(Key key);
        static void Type(std::string_view text);
    };

    // For the frame.
    static void BeginFrame();
    static void SetOverUi(bool isOver);
};

}  // namespace engine
