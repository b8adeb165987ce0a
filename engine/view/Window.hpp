#pragma once

#include <string_view>

#include "engine/core/Math.hpp"
#include "engine/view/View.hpp"

union SDL_Event;
struct SDL_Window;

namespace engine {

/// The system's window and its OpenGL context. Off-screen it is a context alone.
/// The game's *screen* is all of a window from 4:3 to 21:9, and the middle of any other, between black bars.
class Window {
public:
    /// Throws with the reason when the machine has no display or no OpenGL 3.3.
    Window(View::Mode mode, std::string_view title);
    Window(const Window&) = delete;
    ~Window();

    /// The pixels of bar left of the screen, and below it.
    glm::ivec2 Bars() const;
    /// Makes the places and sizes in an event those of the screen, and takes note of a new size.
    void FitToScreen(SDL_Event& event);

    /// Shows what was drawn.
    void Present();

private:
    void Open(View::Mode mode, std::string_view title);
    void Close();

    glm::ivec2 size;
    SDL_Window* window = nullptr;
    void* context = nullptr;
};

}  // namespace engine
