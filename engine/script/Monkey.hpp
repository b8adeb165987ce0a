#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Random.hpp"
#include "engine/core/Ref.hpp"

namespace engine {

class TouchArea;

/// A player without a plan, who presses mostly what can be pressed: for a script's `monkey FRAMES`.
///
/// Its chance is its own and derives from the run's seed. The log names each input before it is made, so that the log
/// of a failure shows what led to it.
class Monkey {
public:
    /// `sparedButton` is the end of a widget's path, which it meets only by accident; empty for none.
    Monkey(std::function<void()> frameRunner, std::string sparedButton)
        : runFrame(std::move(frameRunner)), spared(std::move(sparedButton)) {}

    /// It stops early when the game is left.
    void Play(int frames);

private:
    struct Habit {
        int weight;  ///< how often, against the others
        void (Monkey::*act)();
    };
    static const Habit Habits[];

    void ActOnce();
    void Press();
    void Hold();
    void Drag();
    void UseManyFingers();
    void PressBack();
    void PressKey();
    void Look();
    void Type();
    void LeaveAndReturn();
    void SetCalendar();

    Vec2 AnyPlace();
    Ref<TouchArea> AnyPressable();
    /// On a widget, as long as there is one; else anywhere.
    Vec2 PlaceToPress(std::string_view verb);
    void RunFrames(int count);

    std::function<void()> runFrame;
    std::string spared;
    Random chance = Random::FromClock();
    int framesLeft = 0;
};

}  // namespace engine
