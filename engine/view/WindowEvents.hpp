#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/input/Input.hpp"

union SDL_Event;
struct SDL_TouchFingerEvent;
struct SDL_WindowEvent;

namespace engine {

/// Turns the window's events into the game's input, screen size, pause and focus.
class WindowEvents {
public:
    /// Takes or frees the cursor, as the last frame asked. To be called each time before events are read.
    void FollowMouseCapture();
    void Handle(const SDL_Event& event);
    bool IsHidden() const { return isHidden; }

private:
    void OnTouch(const SDL_TouchFingerEvent& touch);
    void OnWindow(const SDL_WindowEvent& change);
    void SetHidden(bool hidden);
    bool IsStrayShot();

    /// The system's id of each of our fingers; a new touch takes the first free place.
    std::vector<std::optional<std::int64_t>> touches;
    bool isHidden = false;
    bool isMouseCaptured = false;
    Key lastPress = Key::Any;  ///< since the mouse was captured, its buttons included

    // Milliseconds.
    std::uint64_t readAt = 0;  ///< when the events were read that are handled now
    std::uint64_t lastReadAt = 0;
    std::uint64_t shotsEndAt = 0;  ///< from when on a press is a click again
};

}  // namespace engine
