/*
 * Turns what a component is asked to do into calls on `Lifecycle`, `Routines` and `LaterCalls`,
 * with the component itself as the target. `Lifecycle` reads `isOn` and sets the flags that follow
 * from it. A method for a later call is looked up by name when the call is asked for, so a wrong
 * name fails there and not when the call is due.
 */
#include "engine/scene/Component.hpp"

#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/scene/LaterCalls.hpp"
#include "engine/scene/Lifecycle.hpp"

namespace engine {
namespace {

const Method& ListedMethod(const Component& component, std::string_view name) {
    const Method* method = component.GetClass().Method(name);
    if (!method) Fail("{} lists no method {}", component.GetClass().Name(), name);
    return *method;
}

}  // namespace

std::string Component::LogName() const { return fmt::format("{}:{}", ownObject->Path(), ownClass->Name()); }

void Component::SetOn(bool on) {
    // Before `Adopt` has given the component an object, the flag is only stored, and `Adopt`
    // settles it. Setting the value it already has does nothing.
    if (std::exchange(isOn, on) != on && ownObject) Lifecycle::Settle(*this);
}

void Component::Destroy() { Lifecycle::Doom(*this); }

void Component::DestroyNow() { Lifecycle::Remove(*this); }

RoutineHandle Component::Run(Routine routine) {
    if (!ownObject->IsActive() || isLeaving) {
        Log::Warning("{} {}: not started, the object is inactive", LogName(), routine.Name());
        return nullptr;
    }
    hasRunRoutines = true;
    return Routines::Start(std::move(routine), Ref(this));
}

void Component::StopRoutines(std::string_view function) {
    if (!hasRunRoutines) return;
    // After one function is stopped others may still run, so the flag falls only when everything
    // is stopped.
    hasRunRoutines = !function.empty();
    Routines::StopAll(Ref(this), function);
}

void Component::CallLater(std::string_view method, float seconds) {
    LaterCalls::Add(Ref(this), seconds, ListedMethod(*this, method), std::nullopt);
}

void Component::CallEvery(std::string_view method, float firstSeconds, float everySeconds) {
    LaterCalls::Add(Ref(this), firstSeconds, ListedMethod(*this, method), everySeconds);
}

void Component::CancelCalls(std::string_view method) { LaterCalls::Cancel(Ref(this), method); }

void Component::OnFixedStep() { Lifecycle::Excuse(*this, Lifecycle::Step::Fixed); }

void Component::OnFrame() { Lifecycle::Excuse(*this, Lifecycle::Step::Frame); }

void Component::OnLateFrame() { Lifecycle::Excuse(*this, Lifecycle::Step::Late); }

std::string_view Component::FieldAt(const void* address) const {
    // A component that is not adopted yet has no class to search.
    if (!ownClass) return {};
    for (const Field& field : ownClass->Fields()) {
        if (field.In(this) == address) return field.name;
    }
    return {};
}

}  // namespace engine
