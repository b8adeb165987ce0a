#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/view/ClickGuard.hpp"

union SDL_Event;
struct SDL_TouchFingerEvent;
struct SDL_WindowEvent;

namespace engine {

/// Turns the window's events into the game's input, screen size, pause and focus.
class WindowEvents {
public:
    /// To be called after each frame, before the next events: takes or frees the cursor, as the frame asked, and notes
    /// what it has brought up under the mouse.
    void FollowFrame();
    void Handle(const SDL_Event& event);
    bool IsHidden() const { return isHidden; }
    /// Whether the game got the last press, and the mouse was free. What was refused keeps no later event waiting.
    bool IsClicking() const { return isClicking; }

private:
    void OnTouch(const SDL_TouchFingerEvent& touch);
    void OnWindow(const SDL_WindowEvent& change);
    void SetHidden(bool hidden);

    /// The system's id of each of our fingers; a new touch takes the first free place.
    std::vector<std::optional<std::int64_t>> touches;
    bool isHidden = false;
    bool isMouseCaptured = false;
    bool isClicking = false;
    ClickGuard clicks;
};

}  // namespace engine
