#include "engine/view/Window.hpp"

#include <algorithm>
#include <string>

#include <SDL.h>

#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/input/Device.hpp"

namespace engine {
namespace {

constexpr int SmallestSide = 240;

// Of width to height. Displays that are sold as 21:9 are up to 2.4 times as wide as high.
constexpr double NarrowestShape = 4.0 / 3;
constexpr double WidestShape = 2.4;

glm::ivec2 ScreenWithin(const glm::ivec2& window) {
    return {std::min(window.x, Nearest(window.y * WidestShape)),
            std::min(window.y, Nearest(window.x / NarrowestShape))};
}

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

    size = Device::ScreenSize();
    Device::SetScreenSize(ScreenWithin(size).x, ScreenWithin(size).y);
    SDL_SetWindowMinimumSize(window, SmallestSide, SmallestSide);
    // Best is to wait for the display only when the picture is on time.
    if (SDL_GL_SetSwapInterval(-1) != 0) SDL_GL_SetSwapInterval(1);
}

void Window::Close() {
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

glm::ivec2 Window::Bars() const { return (size - glm::ivec2(Device::ScreenSize())) / 2; }

void Window::FitToScreen(SDL_Event& event) {
    const glm::ivec2 bars = Bars();
    const auto shift = [bars](auto& mouse) {
        mouse.x -= bars.x;
        mouse.y -= bars.y;
    };
    if (event.type == SDL_MOUSEMOTION) {
        shift(event.motion);
    } else if (event.type == SDL_MOUSEBUTTONDOWN || event.type == SDL_MOUSEBUTTONUP) {
        shift(event.button);
    } else if (event.type == SDL_FINGERDOWN || event.type == SDL_FINGERMOTION || event.type == SDL_FINGERUP) {
        const Vec2 shares = (Vec2(event.tfinger.x, event.tfinger.y) * Vec2(size) - Vec2(bars)) / Device::ScreenSize();
        event.tfinger.x = shares.x;
        event.tfinger.y = shares.y;
    } else if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
        size = {event.window.data1, event.window.data2};
        event.window.data1 = ScreenWithin(size).x;
        event.window.data2 = ScreenWithin(size).y;
    }
}

void Window::Present() { SDL_GL_SwapWindow(window); }

}  // namespace engine
