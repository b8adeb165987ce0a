#include "engine/view/WindowEvents.hpp"

#include <algorithm>
#include <utility>

#include <SDL.h>

#include "engine/app/App.hpp"
#include "engine/input/Device.hpp"
#include "engine/input/Input.hpp"

namespace engine {
namespace {

constexpr int MouseFinger = 0;

// Digits go by their place on the keyboard, since some layouts reach them only with the shift key.
constexpr std::pair<SDL_Scancode, Key> KeysByPlace[] = {
    {SDL_SCANCODE_1, Key::One}, {SDL_SCANCODE_2, Key::Two}, {SDL_SCANCODE_3, Key::Three}};
constexpr std::pair<SDL_Keycode, Key> KeysByMeaning[] = {{SDLK_ESCAPE, Key::Back},
                                                         {SDLK_AC_BACK, Key::Back},
                                                         {SDLK_PAUSE, Key::Pause},
                                                         {SDLK_MENU, Key::Menu},
                                                         {SDLK_APPLICATION, Key::Menu},
                                                         {SDLK_LALT, Key::Alt},
                                                         {SDLK_RALT, Key::Alt},
                                                         {SDLK_SPACE, Key::Space},
                                                         {SDLK_RETURN, Key::Enter},
                                                         {SDLK_KP_ENTER, Key::Enter},
                                                         {SDLK_e, Key::E},
                                                         {SDLK_g, Key::G},
                                                         {SDLK_h, Key::H},
                                                         {SDLK_q, Key::Q},
                                                         {SDLK_r, Key::R}};

Key KeyOf(const SDL_Keysym& pressed) {
    for (const auto& [place, key] : KeysByPlace)
        if (place == pressed.scancode) return key;
    for (const auto& [code, key] : KeysByMeaning)
        if (code == pressed.sym) return key;
    return Key::Any;
}

Vec2 FromTopLeft(const Vec2& pixels) { return {pixels.x, Device::ScreenSize().y - pixels.y}; }

void OnKeyDown(const SDL_KeyboardEvent& key) {
    const SDL_Keycode code = key.keysym.sym;
    if (!key.repeat) Input::Feed::KeyDown(KeyOf(key.keysym));
    if (code == SDLK_BACKSPACE) Input::Feed::Type({&Input::Backspace, 1});
    if (code == SDLK_RETURN || code == SDLK_KP_ENTER) Input::Feed::Type({&Input::Enter, 1});
}

void OnMouseButton(const SDL_MouseButtonEvent& button) {
    const bool isLeft = button.button == SDL_BUTTON_LEFT;
    if (!isLeft && button.button != SDL_BUTTON_RIGHT) return;
    const Key key = isLeft ? Key::LeftMouse : Key::RightMouse;
    const Vec2 place = FromTopLeft(Vec2(button.x, button.y));
    if (button.type == SDL_MOUSEBUTTONUP) {
        // Both, since the mouse may have been captured or freed while its button was down.
        if (isLeft) Input::Feed::Release(MouseFinger, place);
        Input::Feed::KeyUp(key);
    } else if (Input::IsMouseCaptured()) {
        Input::Feed::KeyDown(key);
    } else if (isLeft) {
        Input::Feed::Press(MouseFinger, place);
    }
}

void OnMouseMove(const SDL_MouseMotionEvent& motion) {
    if (Input::IsMouseCaptured()) return Input::Feed::MoveMouse(Vec2(motion.xrel, -motion.yrel));
    const Vec2 place = FromTopLeft(Vec2(motion.x, motion.y));
    Input::Feed::Point(place);
    Input::Feed::Move(MouseFinger, place);
}

}  // namespace

void WindowEvents::FollowFrame() {
    clicks.Follow();
    const bool wanted = Input::IsMouseCaptured();
    if (std::exchange(isMouseCaptured, wanted) == wanted) return;
    SDL_SetRelativeMouseMode(wanted ? SDL_TRUE : SDL_FALSE);
    if (wanted) return Input::Feed::Point(std::nullopt);
    // SDL leaves it where the aiming has pushed it, which is mostly the window's rim. The screen may have bars beside it.
    SDL_Window* const window = SDL_GetMouseFocus();
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    SDL_WarpMouseInWindow(window, width / 2, height / 2);
}

void WindowEvents::Handle(const SDL_Event& event) {
    switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
        isClicking = !isMouseCaptured && clicks.LetsPress();
        if (isMouseCaptured || isClicking) OnMouseButton(event.button);
        break;
    case SDL_MOUSEBUTTONUP: OnMouseButton(event.button); break;
    case SDL_MOUSEMOTION: OnMouseMove(event.motion); break;
    case SDL_MOUSEWHEEL: Input::Feed::Roll(event.wheel.preciseY); break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: OnTouch(event.tfinger); break;
    case SDL_KEYDOWN: OnKeyDown(event.key); break;
    case SDL_KEYUP: Input::Feed::KeyUp(KeyOf(event.key.keysym)); break;
    case SDL_TEXTINPUT: Input::Feed::Type(event.text.text); break;
    case SDL_WINDOWEVENT: OnWindow(event.window); break;
    case SDL_APP_WILLENTERBACKGROUND: SetHidden(true); break;
    case SDL_APP_DIDENTERFOREGROUND: SetHidden(false); break;
    case SDL_QUIT: Device::Quit(); break;
    }
}

void WindowEvents::OnTouch(const SDL_TouchFingerEvent& touch) {
    auto slot = std::find(touches.begin(), touches.end(), touch.fingerId);
    if (slot == touches.end()) {
        if (touch.type != SDL_FINGERDOWN) return;
        if (!isMouseCaptured && !clicks.LetsPress()) return;
        slot = std::find(touches.begin(), touches.end(), std::nullopt);
        if (slot == touches.end()) slot = touches.emplace(slot);
    }
    const int finger = static_cast<int>(slot - touches.begin());
    const Vec2 place = FromTopLeft(Vec2(touch.x, touch.y) * Device::ScreenSize());
    if (touch.type == SDL_FINGERDOWN) {
        *slot = touch.fingerId;
        Input::Feed::Press(finger, place);
    } else if (touch.type == SDL_FINGERUP) {
        slot->reset();
        Input::Feed::Release(finger, place);
    } else {
        Input::Feed::Move(finger, place);
    }
}

void WindowEvents::OnWindow(const SDL_WindowEvent& change) {
    switch (change.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED: Device::SetScreenSize(change.data1, change.data2); break;
    case SDL_WINDOWEVENT_HIDDEN:
    case SDL_WINDOWEVENT_MINIMIZED: SetHidden(true); break;
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_MAXIMIZED:
    case SDL_WINDOWEVENT_RESTORED: SetHidden(false); break;
    case SDL_WINDOWEVENT_FOCUS_GAINED: App::Focus(true); break;
    case SDL_WINDOWEVENT_FOCUS_LOST: App::Focus(false); break;
    case SDL_WINDOWEVENT_LEAVE: Input::Feed::Point(std::nullopt); break;
    }
}

void WindowEvents::SetHidden(bool hidden) {
    if (std::exchange(isHidden, hidden) == hidden) return;
    // A finger lifted while the window is away is never reported.
    touches.clear();
    Input::Reset();
    App::Pause(hidden);
}

}  // namespace engine
