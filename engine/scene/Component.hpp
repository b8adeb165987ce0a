#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/Class.hpp"
#include "engine/core/Recycling.hpp"
#include "engine/core/Routine.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

class Collider;
struct Contact;

/// A piece of behaviour or data on a scene object; the first base of every such class.
///
/// A class overrides the `On...` calls that it needs and names its fields and methods in `Describe` (see
/// "engine/core/ClassList.hpp"). An exception ends only the call that it happened in.
/// `Init` and event handlers may be called before `OnCreate`: give fields their defaults in the class.
class Component : public Tracked, public Recycled {
public:
    Component() = default;
    Component(const Component&) = delete;

    /// Its object. A plain reference, so that a method can finish after its object went. Not for constructors.
    SceneObject& Object() const { return *ownObject; }
    const Class& GetClass() const { return *ownClass; }
    std::string LogName() const override;

    /// The first component of a class on the same object, or none.
    template <class T>
    Ref<T> Get() const {
        return ownObject->Get<T>();
    }

    /// Its own flag. Switching it off ends its frame calls, but not its routines.
    bool IsOn() const { return isOn; }
    void SetOn(bool on);
    /// Whether it is on and its object is active: the time between `OnEnable` and `OnDisable`.
    bool IsActive() const { return isEnabled; }

    // These take the component alone off its object; `Object().Destroy()` takes everything.
    void Destroy();
    void DestroyNow();

    /// Runs a routine at once, up to its first wait. On an inactive object it never starts, which is logged.
    RoutineHandle Run(Routine routine);
    static void Stop(RoutineHandle routine) { Routines::Stop(routine); }
    /// Stops every run of the function of this name on this component; without a name, all its routines.
    void StopRoutines(std::string_view function = {});

    /// Calls a listed method after this much game time, also while the object is inactive. With no delay the call
    /// comes later in the same frame, even if the component is to be destroyed in it.
    void CallLater(std::string_view method, float seconds = 0);
    /// The same, again and again, at most once a frame.
    void CallEvery(std::string_view method, float firstSeconds, float everySeconds);
    /// Takes back the waiting calls of this method; without a name, all of them.
    void CancelCalls(std::string_view method = {});

    /// Rises with each component made. Every step of the frame serves components in this order.
    std::uint64_t CreationOrder() const { return creationOrder; }

protected:
    /// Once, when the object first becomes active, inside the call that makes it so. All of a tree come before its
    /// first `OnEnable`; the fields of a template are set and linked before.
    virtual void OnCreate() {}
    /// Once per change of `IsActive`, inside the call that changes it: so before the creator's `Init`.
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    /// Once, at the start of a frame, never inside the creator's call: so after its `Init` and `Show`.
    virtual void OnStart() {}
    /// When it goes, after `OnDisable`; only if `OnCreate` ran.
    virtual void OnDestroy() {}

    // On active components: the program goes to the background or comes back, gains or loses the input, or ends.
    virtual void OnPause(bool /*paused*/) {}
    virtual void OnFocus(bool /*focused*/) {}
    virtual void OnQuit() {}

    // From physics, to every component on either collider's object and on the object of its body.
    virtual void OnTriggerEnter(Ref<Collider> /*other*/) {}
    virtual void OnTriggerStay(Ref<Collider> /*other*/) {}
    virtual void OnTriggerExit(Ref<Collider> /*other*/) {}
    virtual void OnCollision(const Contact& /*contact*/) {}

private:
    // While active, after `OnStart`. A component that does not override one of these is asked only once.
    virtual void OnFixedStep();
    virtual void OnFrame();
    virtual void OnLateFrame();

    std::string_view FieldAt(const void* address) const override;

    // Not `object` and `type`: even a private member is shadowed by the locals of every derived class.
    SceneObject* ownObject = nullptr;
    const Class* ownClass = nullptr;
    std::uint64_t creationOrder = 0;
    bool isOn = true;
    bool isEnabled = false;
    bool isCreated = false;
    bool isStarted = false;
    bool isDoomed = false;
    bool isLeaving = false;
    bool hasRunRoutines = false;
    std::uint8_t unwantedSteps = 0;  ///< one bit for each `Lifecycle::Step`

    friend class Lifecycle;
    friend class Physics;
    friend class SceneObject;
    friend class TreeCopier;
};

}  // namespace engine
