#pragma once

#include <string_view>

#include "engine/view/View.hpp"

struct SDL_Window;

namespace engine {

/// The system's window and its OpenGL context. Off-screen it is a context alone.
class Window {
public:
    /// Throws with the reason when the machine has no display or no OpenGL 3.3.
    Window(View::Mode mode, std::string_view title);
    Window(const Window&) = delete;
    ~Window();

    /// Shows what was drawn.
    void Present();

private:
    void Open(View::Mode mode, std::string_view title);
    void Close();

    SDL_Window* window = nullptr;
    void* context = nullptr;
};

}  // namespace engine
