#pragma once

#include <coroutine>
#include <cstdint>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/core/Ref.hpp"

// A routine is a method that can wait:
//
//     Routine Turret::Fire() {
//         while (target) {
//             Shoot();
//             co_await Seconds(pause);
//         }
//     }
//
// `Run(Fire())` on a component runs it at once up to its first wait. It ends when its host's object is deactivated or
// destroyed; the step that is running always goes on to its next wait.
//
// - Take parameters by value: a reference, `string_view` or captured lambda dangles after the first wait. Whatever is
//   not the host itself is a `Ref`, tested again after each wait.
// - g++ 12 frees some temporaries of a statement with `co_await` twice. In such a statement write no braces, no lambda
//   that captures an owning value and no `?:` between owning temporaries: name them one line above.

namespace engine {

class RoutineRun;

/// Reads none once the routine has ended: done, stopped, failed or host gone. It can be awaited.
using RoutineHandle = Ref<RoutineRun>;

/// Goes on in the next frame.
struct NextFrame {};

/// Goes on after this much game time; with 0, in the next frame.
struct Seconds {
    explicit Seconds(double seconds) : length(seconds) {}
    double length;
};

/// The same on real time, which runs on at time scale 0.
struct RealSeconds {
    explicit RealSeconds(double seconds) : length(seconds) {}
    double length;
};

/// Goes on at the end of this frame, after all hits, clip events and layouts; asked for there, at the end of the next.
struct EndOfFrame {};

/// Goes on when the condition holds, tested once a frame from the next one on.
template <class Condition>
struct Until {
    static_assert(std::is_trivially_destructible_v<Condition>, "capture only Refs, numbers, references and this");
    explicit Until(Condition test) : condition(test) {}
    Condition condition;
};

/// A routine that has not been started. Give it to `Run`, or `co_await` it: then it has the same host as its waiter
/// and stops with it, and the waiter goes on as soon as it has ended, for whatever reason.
class [[nodiscard]] Routine {
public:
    using promise_type = RoutineRun;

    Routine(Routine&& other) noexcept : run(std::exchange(other.run, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine();

    /// The name of its function.
    std::string_view Name() const;

private:
    explicit Routine(RoutineRun* made) : run(made) {}
    RoutineRun* run;

    friend class RoutineRun;
    friend class Routines;
};

/// Runs all routines. Game code uses `Run`, `Stop` and `StopRoutines` of its component.
class Routines {
public:
    static RoutineHandle Start(Routine routine, AnyRef host);
    /// Safe at any time, also on one that has ended or is running.
    static void Stop(RoutineHandle handle);
    /// Stops the host's routines of this name; without a name, all of them.
    static void StopAll(AnyRef host, std::string_view name = {});

    /// Each resumes, in the order in which they were started, the routines whose wait is over.
    static void ResumeDue();
    static void ResumeAtEndOfFrame();
};

/// One run of a routine. Only the compiler and `Routines` use its members.
class RoutineRun final : public Tracked {
public:
    static void* operator new(std::size_t size);
    static void operator delete(void* frame, std::size_t size);

    Routine get_return_object(const char* function = __builtin_FUNCTION()) {
        name = function;
        return Routine(this);
    }
    std::suspend_always initial_suspend() { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();

    /// Suspends, unless what is waited for is over already.
    struct Pause {
        bool isOver = false;
        bool await_ready() const { return isOver; }
        void await_suspend(std::coroutine_handle<>) const {}
        void await_resume() const {}
    };

    /// Keeps the condition in the routine's own frame while it waits.
    template <class Condition>
    struct ConditionPause : Pause {
        Condition condition;
        void await_suspend(std::coroutine_handle<RoutineRun> waiting) {
            waiting.promise().WaitUntil(
                this, [](void* self) { return static_cast<bool>(static_cast<ConditionPause*>(self)->condition()); });
        }
    };

    Pause await_transform(NextFrame);
    Pause await_transform(Seconds seconds);
    Pause await_transform(RealSeconds seconds);
    Pause await_transform(EndOfFrame);
    Pause await_transform(RoutineHandle other);
    Pause await_transform(Routine&& routine);
    template <class Condition>
    ConditionPause<Condition> await_transform(Until<Condition> until) {
        return {{}, until.condition};
    }

private:
    enum class Wait : std::uint8_t { GameTime, RealTime, EndOfFrame, Condition, Routine };

    Pause Begin(Wait kind);
    void WaitUntil(void* state, bool (*test)(void*));
    bool IsDue();
    void Resume();
    void Stop();
    void End();
    std::coroutine_handle<RoutineRun> Frame() { return std::coroutine_handle<RoutineRun>::from_promise(*this); }

    std::string_view name;
    AnyRef host;
    RoutineHandle waiter;   ///< the routine that started this one as its child
    RoutineHandle awaited;  ///< the child or other routine that this one waits for
    Wait wait = Wait::GameTime;
    bool isRunning = false;
    bool isStopped = false;
    std::int64_t waitingSince = 0;  ///< the frame, or for `EndOfFrame` the number of such passes, when the wait began
    double dueTime = 0;
    void* conditionState = nullptr;
    bool (*conditionHolds)(void*) = nullptr;

    friend class Routine;
    friend class Routines;
};

}  // namespace engine
