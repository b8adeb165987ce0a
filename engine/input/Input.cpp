#include "engine/input/Input.hpp"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Clock.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

using Phase = Finger::Phase;

constexpr int LookFingerId = 100;
constexpr double RepeatedTapSeconds = 0.35;
constexpr float RepeatedTapPixels = 40;

struct FingerEvent {
    int id;
    Phase phase;
    std::optional<Vec2> place;
};

/// What the keyboard did in one frame. Each mask has one bit for each `Key`.
struct Keys {
    unsigned down = 0;
    unsigned up = 0;
    unsigned taken = 0;
    std::string typed;
};

struct Tap {
    double time = 0;
    Vec2 place;
    int count = 0;
};

struct State {
    std::vector<FingerEvent> fedFingers;
    Keys fedKeys;
    std::optional<Vec2> fedPointer;
    float fedWheel = 0;
    Vec2 fedMouseMotion;
    unsigned fedHeldKeys = 0;

    std::vector<Finger> fingers;
    Keys keys;
    std::optional<Vec2> pointer;
    float wheel = 0;
    Vec2 mouseMotion;
    unsigned heldKeys = 0;
    bool isMouseCaptured = false;
    Tap lastTap;

    Ref<SceneObject> hovered;
    bool isOverUi = false;
};
Static<State> state;

unsigned BitOf(Key key) { return 1u << static_cast<int>(key); }

unsigned BitsMeantBy(Key key) { return key == Key::Any ? ~0u : BitOf(key); }

int CountTap(const Vec2& place) {
    Tap& last = state->lastTap;
    const bool repeats =
        Clock::RealTime() - last.time <= RepeatedTapSeconds && glm::distance(place, last.place) <= RepeatedTapPixels;
    last = {Clock::RealTime(), place, repeats ? last.count + 1 : 1};
    return last.count;
}

/// Answers false for an event that must wait: its finger came down or was lifted in this very frame.
bool Apply(const FingerEvent& event) {
    const auto finger = std::ranges::find(state->fingers, event.id, &Finger::id);
    if (finger == state->fingers.end()) {
        if (event.phase != Phase::Began) return true;
        state->fingers.push_back({.id = event.id, .place = *event.place, .tapCount = CountTap(*event.place)});
        return true;
    }
    if (finger->phase == Phase::Began || finger->IsLifted()) return false;

    const Vec2 place = event.place.value_or(finger->place);
    finger->movement += place - std::exchange(finger->place, place);
    const Phase whileDown = finger->movement == Vec2() ? Phase::Still : Phase::Moved;
    finger->phase = event.phase == Phase::Ended || event.phase == Phase::Cancelled ? event.phase : whileDown;
    return true;
}

}  // namespace

std::span<const Finger> Input::Fingers() { return state->fingers; }

std::optional<Vec2> Input::Pointer() { return state->pointer; }

float Input::Wheel() { return state->wheel; }

void Input::KeepMouseCaptured() { state->isMouseCaptured = true; }

bool Input::IsMouseCaptured() { return state->isMouseCaptured; }

Vec2 Input::MouseMotion() { return state->mouseMotion; }

void Input::SetLookFinger(Phase phase, const Vec2& place, const Vec2& movement) {
    state->fingers.push_back({.id = LookFingerId, .phase = phase, .place = place, .movement = movement});
}

bool Input::IsHeld(Key key) { return state->heldKeys & BitsMeantBy(key); }

bool Input::WentDown(Key key) { return state->keys.down & BitsMeantBy(key); }

bool Input::WentUp(Key key) { return state->keys.up & BitsMeantBy(key); }

bool Input::Take(Key key) {
    Keys& keys = state->keys;
    const unsigned untaken = keys.down & ~keys.taken & BitsMeantBy(key);
    keys.taken |= untaken;
    return untaken != 0;
}

std::string_view Input::TypedText() { return state->keys.typed; }

Ref<SceneObject> Input::Hovered() { return state->hovered; }

void Input::SetHovered(Ref<SceneObject> object) { state->hovered = object; }

bool Input::IsOverUi() { return state->isOverUi; }

void Input::SetOverUi(bool isOver) { state->isOverUi = isOver; }

void Input::Reset() {
    state->fedFingers.clear();
    state->fingers.clear();
    state->fedKeys = state->keys = {};
    state->fedWheel = state->wheel = 0;
    state->fedMouseMotion = state->mouseMotion = {};
    state->fedHeldKeys = state->heldKeys = 0;
}

void Input::BeginFrame() {
    state->keys = std::exchange(state->fedKeys, {});
    state->pointer = state->fedPointer;
    state->wheel = std::exchange(state->fedWheel, 0);
    state->mouseMotion = std::exchange(state->fedMouseMotion, {});
    state->heldKeys = state->fedHeldKeys;
    state->isMouseCaptured = false;

    std::erase_if(state->fingers, [](const Finger& finger) { return finger.IsLifted() || finger.id == LookFingerId; });
    for (Finger& finger : state->fingers) {
        finger.phase = Phase::Still;
        finger.movement = {};
    }
    std::vector<FingerEvent>& fed = state->fedFingers;
    auto next = fed.begin();
    while (next != fed.end() && Apply(*next)) ++next;
    fed.erase(fed.begin(), next);
}

void Input::Feed::Press(int finger, const Vec2& place) { state->fedFingers.push_back({finger, Phase::Began, place}); }

void Input::Feed::Move(int finger, const Vec2& place) { state->fedFingers.push_back({finger, Phase::Moved, place}); }

void Input::Feed::Release(int finger, const Vec2& place) { state->fedFingers.push_back({finger, Phase::Ended, place}); }

void Input::Feed::Cancel(int finger) { state->fedFingers.push_back({finger, Phase::Cancelled, std::nullopt}); }

void Input::Feed::Point(std::optional<Vec2> place) { state->fedPointer = place; }

void Input::Feed::MoveMouse(const Vec2& counts) { state->fedMouseMotion += counts; }

void Input::Feed::Roll(float notches) { state->fedWheel += notches; }

void Input::Feed::KeyDown(Key key) {
    state->fedKeys.down |= BitOf(key);
    state->fedHeldKeys |= BitOf(key);
}

void Input::Feed::KeyUp(Key key) {
    state->fedKeys.up |= BitOf(key);
    state->fedHeldKeys &= ~BitOf(key);
}

void Input::Feed::Type(std::string_view text) { state->fedKeys.typed += text; }

}  // namespace engine
