#include "engine/view/Window.hpp"

#include <string>

#include <SDL.h>

#include "engine/core/Error.hpp"
#include "engine/input/Device.hpp"

namespace engine {
namespace {

constexpr int SmallestSide = 240;

void StartVideo(View::Mode mode) {
    const bool isOffScreen = mode == View::Mode::OffScreen;
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // Its handlers turn Ctrl-C into an event, and without a window nobody reads those.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, isOffScreen ? "1" : "0");
    if (isOffScreen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    const int status = SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    if (status != 0) Fail("{}", SDL_GetError());
}

/// Without a display the library quietly takes a driver that shows nothing.
bool FellBackToNoDisplay() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return (driver == "offscreen" || driver == "dummy") && !SDL_GetHint(SDL_HINT_VIDEODRIVER);
}

}  // namespace

Window::Window(View::Mode mode, std::string_view title) {
    StartVideo(mode);
    try {
        Open(mode, title);
    } catch (const Error&) {
        Close();
        throw;
    }
}

Window::~Window() { Close(); }

void Window::Open(View::Mode mode, std::string_view title) {
    const bool isShown = mode == View::Mode::Window;
    if (isShown && FellBackToNoDisplay()) Fail("there is no display");

    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    window = SDL_CreateWindow(std::string(title).c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                              Device::Info().screenWidth, Device::Info().screenHeight,
                              SDL_WINDOW_OPENGL | (isShown ? SDL_WINDOW_RESIZABLE : SDL_WINDOW_HIDDEN));
    if (window) context = SDL_GL_CreateContext(window);
    if (!context) Fail("no OpenGL 3.3: {}", SDL_GetError());
    if (!isShown) return;

    SDL_SetWindowMinimumSize(window, SmallestSide, SmallestSide);
    // Best is to wait for the display only when the picture is on time.
    if (SDL_GL_SetSwapInterval(-1) != 0) SDL_GL_SetSwapInterval(1);
}

void Window::Close() {
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::Present() { SDL_GL_SwapWindow(window); }

}  // namespace engine
