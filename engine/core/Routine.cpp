/*
 * Drives coroutines as routines tied to a host. Start lists a run in the shared schedule and takes
 * it to its first wait; each co_await then records in the run what it waits for. ResumeDue and
 * ResumeAtEndOfFrame walk that list and go on with the runs whose wait is over. A run that is done
 * or stopped destroys its own frame, and a parent waiting for it as a child goes on straight away.
 */
#include "engine/core/Routine.hpp"

#include <vector>

#include "engine/core/Clock.hpp"
#include "engine/core/Guard.hpp"
#include "engine/core/Recycling.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

struct Schedule {
    std::vector<RoutineHandle> runs;  ///< in order of starting
    std::int64_t endOfFramePasses = 0;

    ~Schedule() {
        for (const RoutineHandle run : runs) Routines::Stop(run);
    }
};
Static<Schedule> schedule;

}  // namespace

Routine::~Routine() {
    // Only a routine that was never started still has its run here, since Start takes it away.
    if (run) run->Frame().destroy();
}

std::string_view Routine::Name() const { return run ? run->name : ""; }

RoutineHandle Routines::Start(Routine routine, AnyRef host) {
    // Without this exchange the parameter's destructor would destroy the frame of a started
    // routine.
    const RoutineHandle run = std::exchange(routine.run, nullptr);
    run->host = host;
    schedule->runs.push_back(run);
    run->Resume();
    return run;
}

void Routines::Stop(RoutineHandle handle) {
    if (handle) handle->Stop();
}

void Routines::StopAll(AnyRef host, std::string_view name) {
    const std::vector<RoutineHandle>& runs = schedule->runs;
    // Ending a run destroys its locals, which may start routines and grow the list, hence an index
    // and a count taken beforehand.
    for (std::size_t index = 0, count = runs.size(); index < count; ++index) {
        RoutineRun* run = runs[index].Get();
        if (run && run->host.Id() == host.Id() && (name.empty() || run->name == name)) run->Stop();
    }
}

void Routines::ResumeDue() {
    std::vector<RoutineHandle>& runs = schedule->runs;
    // Ended runs leave the list only here, before the loop, so indexes hold while routines run.
    std::erase(runs, nullptr);
    for (std::size_t index = 0, count = runs.size(); index < count; ++index) {
        // A copy of the handle, because a push_back during Resume may move the entries.
        const RoutineHandle run = runs[index];
        if (run && run->IsDue()) run->Resume();
    }
}

void Routines::ResumeAtEndOfFrame() {
    // Raised first, so a routine that waits again during pass 5 records 5 and is not resumed
    // before pass 6.
    const std::int64_t pass = ++schedule->endOfFramePasses;
    const std::vector<RoutineHandle>& runs = schedule->runs;
    for (std::size_t index = 0, count = runs.size(); index < count; ++index) {
        RoutineRun* run = runs[index].Get();
        if (run && run->wait == RoutineRun::Wait::EndOfFrame && run->waitingSince < pass) run->Resume();
    }
}

void* RoutineRun::operator new(std::size_t size) { return Recycling::Take(size); }

void RoutineRun::operator delete(void* frame, std::size_t size) { Recycling::Give(frame, size); }

// After this the coroutine stands at its final suspend, so Resume ends it like one that returned.
void RoutineRun::unhandled_exception() { LogFailure(host, name); }

// Zero seconds are due at once, but IsDue refuses a wait begun in the same frame.
RoutineRun::Pause RoutineRun::await_transform(NextFrame) { return await_transform(Seconds(0)); }

RoutineRun::Pause RoutineRun::await_transform(Seconds seconds) {
    dueTime = Clock::GameTime() + seconds.length;
    return Begin(Wait::GameTime);
}

RoutineRun::Pause RoutineRun::await_transform(RealSeconds seconds) {
    dueTime = Clock::RealTime() + seconds.length;
    return Begin(Wait::RealTime);
}

RoutineRun::Pause RoutineRun::await_transform(EndOfFrame) { return Begin(Wait::EndOfFrame); }

RoutineRun::Pause RoutineRun::await_transform(RoutineHandle other) {
    awaited = other;
    Begin(Wait::Routine);
    // A stopped run suspends even if the other is over, so that it runs no further and Resume can
    // end it.
    return {.isOver = !awaited && !isStopped};
}

RoutineRun::Pause RoutineRun::await_transform(Routine&& routine) {
    if (isStopped) return {};
    const RoutineHandle child = Routines::Start(std::move(routine), host);
    // Set after the child's first step: a child that ends within it leaves an empty handle, and
    // the parent does not pause at all.
    if (child) child->waiter = this;
    return await_transform(child);
}

RoutineRun::Pause RoutineRun::Begin(Wait kind) {
    wait = kind;
    waitingSince = kind == Wait::EndOfFrame ? schedule->endOfFramePasses : Clock::FrameNumber();
    return {};
}

void RoutineRun::WaitUntil(void* state, bool (*test)(void*)) {
    conditionState = state;
    conditionHolds = test;
    Begin(Wait::Condition);
}

bool RoutineRun::IsDue() {
    if (wait == Wait::Routine) return !awaited;
    if (wait == Wait::EndOfFrame || waitingSince == Clock::FrameNumber()) return false;
    // Put as "not less", so that a NaN due time counts as over instead of waiting for ever.
    if (wait == Wait::GameTime) return !(Clock::GameTime() + Clock::Tolerance < dueTime);
    if (wait == Wait::RealTime) return !(Clock::RealTime() + Clock::Tolerance < dueTime);

    bool holds = false;
    // The condition lives in this frame, so a Stop from inside it may only set the flag.
    isRunning = true;
    if (!Guarded(host, name, [&] { holds = conditionHolds(conditionState); })) isStopped = true;
    isRunning = false;
    // One whose condition failed or stopped it is due to be ended.
    return holds || isStopped;
}

void RoutineRun::Resume() {
    isRunning = true;
    if (!isStopped) Frame().resume();
    isRunning = false;
    if (!isStopped && !Frame().done()) return;

    // Copied out because End destroys the frame, and this object with it.
    const RoutineHandle next = waiter;
    End();
    if (next && !next->isRunning) next->Resume();
}

void RoutineRun::Stop() {
    // A child's step that is under way may still use its waiters' locals, so they end when that step does.
    bool isInUse = false;
    for (RoutineRun* run = this; run;) {
        run->isStopped = true;
        isInUse |= run->isRunning;
        RoutineRun* child = run->awaited.Get();
        // Goes down only to children this run started; a routine awaited by handle keeps running.
        run = child && child->waiter == run ? child : nullptr;
    }
    // Otherwise the Resume under way ends its run after the step and then resumes the waiter,
    // which, being stopped too, only ends itself, and so on up the chain.
    if (!isInUse) End();
}

void RoutineRun::End() {
    // Handles read none from here on, so destructors run below find the routine already ended.
    Expire();
    RoutineRun* child = awaited.Get();
    if (child && child->waiter == RoutineHandle(this)) child->Stop();
    Frame().destroy();
}

}  // namespace engine
