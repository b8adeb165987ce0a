/*
 * Keeps all waiting calls in one list, in the order of asking. `BeginWaits` drops the spent ones
 * and marks the end of the list; `RunDue` then serves what lies before the mark, and
 * `RunUndelayed` serves what was added after it. Calls that are made or cancelled only lose their
 * target, so indexes hold during a walk.
 */
#include "engine/scene/LaterCalls.hpp"

#include <algorithm>
#include <vector>

#include "engine/core/Clock.hpp"
#include "engine/core/Guard.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

/// A method that asks for itself again without delay must not hold the frame for ever.
constexpr int MostRoundsAtEndOfFrame = 8;

struct Call {
    AnyRef target;  ///< none once made or taken back
    Method method;
    void (*unnamed)(Tracked&) = nullptr;
    double dueTime = 0;
    std::optional<float> every;
    bool isUndelayed = false;

    bool Matches(AnyRef owner, std::string_view name) const {
        return target.Id() == owner.Id() && !unnamed && (name.empty() || method.name == name);
    }
};

struct WaitingCalls {
    std::vector<Call> calls;
    std::size_t askedBeforeWaits = 0;
};
Static<WaitingCalls> waitingCalls;

void Enqueue(Call call, float seconds) {
    // Written as a negation so that zero, negative numbers and NaN all count as no delay.
    call.isUndelayed = !(seconds > 0);
    call.dueTime = Clock::GameTime() + (call.isUndelayed ? 0 : seconds);
    waitingCalls->calls.push_back(call);
}

void Make(Call& waiting) {
    // The method may ask for further calls, which can move the list's storage. So the entry is
    // brought up to date first, and only this copy is used from there on.
    const Call call = waiting;
    waiting.isUndelayed = false;
    if (call.every) {
        // A period shorter than a frame must neither pile up nor run on while time stands still.
        waiting.dueTime = std::max(call.dueTime + *call.every, Clock::GameTime() + 2 * Clock::Tolerance);
    } else {
        waiting.target = {};
    }
    Tracked& target = *call.target.Target();
    if (call.unnamed) return call.unnamed(target);
    Guarded(call.target, call.method.name, [&] { call.method.call(target, {}); });
}

}  // namespace

void LaterCalls::Add(AnyRef target, float seconds, const Method& method, std::optional<float> every) {
    Enqueue({.target = target, .method = method, .every = every}, seconds);
}

void LaterCalls::Add(AnyRef target, float seconds, void (*call)(Tracked&)) {
    Enqueue({.target = target, .unnamed = call}, seconds);
}

void LaterCalls::Cancel(AnyRef target, std::string_view method) {
    for (Call& call : waitingCalls->calls) {
        if (call.Matches(target, method)) call.target = {};
    }
}

void LaterCalls::BeginWaits() {
    std::erase_if(waitingCalls->calls, [](const Call& call) { return !call.target; });
    waitingCalls->askedBeforeWaits = waitingCalls->calls.size();
}

void LaterCalls::RunDue() {
    for (std::size_t index = 0; index < waitingCalls->askedBeforeWaits; ++index) {
        Call& call = waitingCalls->calls[index];
        if (call.target && call.dueTime <= Clock::GameTime() + Clock::Tolerance) Make(call);
    }
}

void LaterCalls::RunUndelayed() {
    std::size_t index = waitingCalls->askedBeforeWaits;
    for (int round = 0; round < MostRoundsAtEndOfFrame; ++round) {
        // Each round takes what the round before it added. A method that keeps asking for itself
        // runs 8 times; the ninth call stays in the list and is due for `RunDue` after the next
        // `BeginWaits`.
        for (const std::size_t end = waitingCalls->calls.size(); index < end; ++index) {
            Call& call = waitingCalls->calls[index];
            if (call.target && call.isUndelayed) Make(call);
        }
    }
}

}  // namespace engine
