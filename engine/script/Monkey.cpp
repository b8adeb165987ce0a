#include "engine/script/Monkey.hpp"

#include <array>
#include <numeric>

#include "engine/app/App.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Log.hpp"
#include "engine/input/Device.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

constexpr int MostFingers = 5;
constexpr int LongestRest = 30;   ///< frames between two inputs
constexpr int LongestHold = 120;  ///< frames
constexpr int SecondsPerDay = 86400;

/// What a player, a clipboard or a stray sleeve may enter.
constexpr std::string_view Texts[] = {
    "a", "0", "-1", "WELCOME", "\n", "\b\b\b", "Zoë \"x\"\\|;<b>", "日本語", "{0}%s", "99999999999999999999"};

}  // namespace

const Monkey::Habit Monkey::Habits[] = {
    {600, &Monkey::Press},         {80, &Monkey::Hold},      {80, &Monkey::Drag}, {40, &Monkey::UseManyFingers},
    {60, &Monkey::PressBack},      {60, &Monkey::PressKey},  {40, &Monkey::Look}, {20, &Monkey::Type},
    {10, &Monkey::LeaveAndReturn}, {5, &Monkey::SetCalendar}};

void Monkey::Play(int frames) {
    framesLeft = frames;
    while (framesLeft > 0) {
        ActOnce();
        RunFrames(1 + chance.Below(LongestRest));
    }
}

void Monkey::ActOnce() {
    static const int total = std::accumulate(std::begin(Habits), std::end(Habits), 0,
                                             [](int sum, const Habit& habit) { return sum + habit.weight; });
    int draw = chance.Below(total);
    for (const Habit& habit : Habits) {
        draw -= habit.weight;
        if (draw < 0) return (this->*habit.act)();
    }
}

void Monkey::Press() {
    const Vec2 place = PlaceToPress("presses");
    Input::Feed::Press(0, place);
    RunFrames(1);
    Input::Feed::Release(0, place);
}

void Monkey::Hold() {
    const Vec2 place = PlaceToPress("holds");
    Input::Feed::Press(0, place);
    RunFrames(chance.Below(LongestHold));
    Input::Feed::Release(0, place);
}

void Monkey::Drag() {
    const Vec2 from = PlaceToPress("drags");
    const Vec2 to = AnyPlace();
    const int frames = chance.Between(1, LongestRest);
    Input::Feed::Press(0, from);
    for (int frame = 1; frame <= frames; ++frame) {
        RunFrames(1);
        Input::Feed::Move(0, Blend(from, to, static_cast<float>(frame) / static_cast<float>(frames)));
    }
    RunFrames(1);
    Input::Feed::Release(0, to);
}

void Monkey::UseManyFingers() {
    std::array<Vec2, MostFingers> places;
    const int count = chance.Between(2, MostFingers);
    for (int finger = 0; finger < count; ++finger) {
        places[finger] = PlaceToPress("adds a finger on");
        Input::Feed::Press(finger, places[finger]);
        RunFrames(chance.Below(3));
    }
    for (int finger = 0; finger < count; ++finger) {
        if (chance.Below(MostFingers) == 0) {
            Input::Feed::Cancel(finger);
        } else {
            Input::Feed::Release(finger, places[finger]);
        }
        RunFrames(chance.Below(3));
    }
}

void Monkey::PressBack() {
    Log::Info("monkey: key back");
    Input::Feed::KeyDown(Key::Back);
    RunFrames(1);
    Input::Feed::KeyUp(Key::Back);
}

void Monkey::PressKey() {
    const Key key{chance.Below(NumberOf(Key::Three) + 1)};
    Log::Info("monkey: key {}", NameOf(key));
    Input::Feed::KeyDown(key);
    RunFrames(chance.Between(1, LongestRest));
    Input::Feed::KeyUp(key);
}

void Monkey::Look() {
    const Vec2 counts = chance.InCircle(1000);
    Log::Info("monkey: moves the mouse by {:.0f} {:.0f}", counts.x, counts.y);
    Input::Feed::MoveMouse(counts);
}

void Monkey::Type() {
    const std::string_view text = Texts[chance.Below(static_cast<int>(std::size(Texts)))];
    Log::Info("monkey: types {:?}", text);
    Input::Feed::Type(text);
}

void Monkey::LeaveAndReturn() {
    const int seconds = chance.Below(chance.Below(3) == 0 ? 3 * SecondsPerDay : 60);
    Log::Info("monkey: leaves for {} s", seconds);
    App::Pause(true);
    Clock::Skip(seconds);
    App::Pause(false);
}

void Monkey::SetCalendar() {
    const int seconds = chance.Between(-7, 7) * SecondsPerDay + chance.Below(SecondsPerDay);
    Log::Info("monkey: sets the calendar by {} s", seconds);
    Clock::SetUtc(Clock::Utc() + Duration::FromSeconds(seconds));
}

Vec2 Monkey::AnyPlace() {
    const Vec2 size = Device::ScreenSize();
    const float x = chance.Real(0, size.x);
    return {x, chance.Real(0, size.y)};
}

Ref<TouchArea> Monkey::AnyPressable() {
    std::vector<Ref<TouchArea>> areas;
    for (const Ref<TouchArea> area : Scenes::All<TouchArea>(Which::Active)) {
        const bool isSpared = !spared.empty() && area->Object().Path().ends_with(spared);
        if (!isSpared && area->CanBePressed()) areas.push_back(area);
    }
    return areas.empty() ? nullptr : areas[static_cast<std::size_t>(chance.Below(static_cast<int>(areas.size())))];
}

Vec2 Monkey::PlaceToPress(std::string_view verb) {
    const Ref<TouchArea> area = chance.Below(10) > 0 ? AnyPressable() : nullptr;
    const Vec2 place = area ? UiRoot::UnitsToPixels(*area->MiddleOnScreen()) : AnyPlace();
    Log::Info("monkey: {} {:.0f} {:.0f} {}", verb, place.x, place.y, area ? area->Object().Path() : "");
    return place;
}

void Monkey::RunFrames(int count) {
    for (; count > 0 && framesLeft > 0; --count, --framesLeft) {
        runFrame();
        if (Device::WantsToQuit()) {
            Log::Info("monkey: has left the game after {} frames", Clock::FrameNumber());
            framesLeft = 0;
        }
    }
}

}  // namespace engine
