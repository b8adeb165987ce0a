/*
 * Decides when components are created, enabled, stepped and destroyed. A change to an object first
 * updates the flags down its tree and collects the components concerned in a `Batch`; only then
 * are the calls made that the change owes. Enabled components wait in `starting` until `RunStarts`
 * moves them to the lists that `Run` walks. Destruction is either noted by `Doom` for
 * `RunDestruction` or done at once by `Remove`. Game code runs inside most of these steps and may
 * call back in, so flags are written before the call that they announce.
 */
#include "engine/scene/Lifecycle.hpp"

#include <algorithm>
#include <array>

#include "engine/core/Retire.hpp"
#include "engine/core/Static.hpp"
#include "engine/scene/StepList.hpp"

namespace engine {
namespace {

using Step = Lifecycle::Step;

constexpr std::array Steps{Step::Fixed, Step::Frame, Step::Late};

struct State {
    RecycledVector<Transform*> roots;
    std::uint64_t treeVersion = 0;
    std::uint64_t componentsMade = 0;
    StepList<Component> starting;
    std::array<StepList<Component>, Steps.size()> stepping;
    std::vector<Ref<Tracked>> doomed;
    std::vector<Ref<Component>> batches;
};
Static<State> state;

StepList<Component>& ListOf(Step step) { return state->stepping[static_cast<std::size_t>(step)]; }

constexpr std::uint8_t BitOf(Step step) { return static_cast<std::uint8_t>(1 << static_cast<int>(step)); }

}  // namespace

void Lifecycle::RunStarts() {
    // An `OnStart` may activate further components, which join this list, so it is walked until
    // none are left.
    while (!state->starting.IsEmpty()) {
        state->starting.Walk("OnStart", [](Component& component) {
            // The order matters: `JoinSteps` would put a component that is not marked as started
            // back on this list. It joins before `OnStart` so that, if it switches itself off
            // there, `LeaveSteps` finds it on the step lists.
            state->starting.Remove(component);
            component.isStarted = true;
            JoinSteps(component);
            component.OnStart();
        });
    }
}

void Lifecycle::Run(Step step) {
    switch (step) {
    case Step::Fixed: return ListOf(step).Walk("OnFixedStep", [](Component& component) { component.OnFixedStep(); });
    case Step::Frame: return ListOf(step).Walk("OnFrame", [](Component& component) { component.OnFrame(); });
    case Step::Late: return ListOf(step).Walk("OnLateFrame", [](Component& component) { component.OnLateFrame(); });
    }
}

void Lifecycle::RunDestruction() {
    std::vector<Ref<Tracked>>& doomed = state->doomed;
    // An `OnDestroy` may doom more, which lands at the end and is served in the same run. The size
    // is therefore read anew each time, and the reference is copied because the vector may grow.
    for (std::size_t index = 0; index < doomed.size(); ++index) {
        const Ref<Tracked> next = doomed[index];
        if (const auto object = next.As<SceneObject>()) Remove(*object);
        if (const auto component = next.As<Component>()) Remove(*component);
    }
    doomed.clear();
}

template <class Call>
void Lifecycle::TellAll(std::string_view name, Call call) {
    StepList<Component> listeners;
    Batch all;
    for (Transform* root : state->roots) all.AddTree(static_cast<SceneObject&>(*root));
    all.ForEach([&](Component& component) { listeners.Add(component); });
    listeners.Walk(name, call);
}

void Lifecycle::TellPause(bool paused) {
    TellAll("OnPause", [paused](Component& component) { component.OnPause(paused); });
}

void Lifecycle::TellFocus(bool focused) {
    TellAll("OnFocus", [focused](Component& component) { component.OnFocus(focused); });
}

void Lifecycle::TellQuit() {
    TellAll("OnQuit", [](Component& component) { component.OnQuit(); });
}

RecycledVector<Transform*>& Lifecycle::Roots() { return state->roots; }

std::uint64_t Lifecycle::TreeVersion() { return state->treeVersion; }

void Lifecycle::NoteTreeChange() { ++state->treeVersion; }

// Object and class must be set first, since `Create` and `Settle` read them. On an inactive object
// neither makes a call; both are made up for when the object becomes active.
void Lifecycle::Adopt(Component& component, SceneObject& object, const Class& type) {
    component.ownObject = &object;
    component.ownClass = &type;
    component.creationOrder = ++state->componentsMade;
    Create(component);
    Settle(component);
}

void Lifecycle::Settle(SceneObject& object, Reach reach) {
    Batch changed;
    UpdateFlags(object, reach, changed);
    MakeOwedCalls(changed);
}

void Lifecycle::Settle(std::span<const Ref<SceneObject>> objects) {
    Batch changed;
    // One batch for all the objects, so every `OnCreate` among them comes before the first
    // `OnEnable`.
    for (const Ref<SceneObject> object : objects) UpdateFlags(*object, Reach::Changed, changed);
    MakeOwedCalls(changed);
}

void Lifecycle::UpdateFlags(SceneObject& object, Reach reach, Batch& changed) {
    const SceneObject* parent = object.ParentPointer();
    // The parent's result is used as it stands, so parents must be updated before their children.
    // A child that is on below an inactive parent is inactive but keeps `isOn`, and so comes back
    // with the parent.
    const bool isActive = object.isOn && !object.isLeaving && (parent ? parent->isActive : !object.isStored);
    const bool isDying = object.isDoomed || (parent && parent->isDying);
    // Children take only these two values from their parent, so if neither changed, nothing below
    // can have changed. Any other reach goes down regardless.
    if (isActive == object.isActive && isDying == object.isDying && reach == Reach::Changed) return;

    if (isActive != object.isActive) changed.AddOwn(object);
    object.isActive = isActive;
    object.isDying = isDying;
    for (Transform* child : object.below) UpdateFlags(static_cast<SceneObject&>(*child), reach, changed);
}

// The flags of the whole tree are final before the first game code runs. `Create` and `Settle`
// check them again for each component, so if an `OnCreate` switches the object off, those after it
// get no call for a state that has passed.
void Lifecycle::MakeOwedCalls(Batch& changed) {
    changed.ForEach([](Component& component) {
        if (!component.ownObject->isActive) component.StopRoutines();
    });
    changed.ForEach(Create);
    changed.ForEach([](Component& component) { Settle(component); });
}

void Lifecycle::Create(Component& component) {
    if (component.isCreated || component.isLeaving || !component.ownObject->isActive) return;
    // Set before the call, so that a change of activity inside `OnCreate` cannot create it twice.
    component.isCreated = true;
    Guarded(Ref(component), "OnCreate", [&] { component.OnCreate(); });
}

void Lifecycle::Settle(Component& component) {
    const bool isEnabled =
        component.isOn && component.isCreated && !component.isLeaving && component.ownObject->isActive;
    // Only a real change goes on. The new value is stored first, so a component that switches
    // itself off in `OnEnable` gets its `OnDisable` at once, nested in that call.
    if (std::exchange(component.isEnabled, isEnabled) == isEnabled) return;
    if (isEnabled) {
        JoinSteps(component);
        Guarded(Ref(component), "OnEnable", [&] { component.OnEnable(); });
    } else {
        LeaveSteps(component);
        Guarded(Ref(component), "OnDisable", [&] { component.OnDisable(); });
    }
}

void Lifecycle::JoinSteps(Component& component) {
    if (!component.isStarted) return state->starting.Add(component);
    for (const Step step : Steps) {
        if (!(component.unwantedSteps & BitOf(step))) ListOf(step).Add(component);
    }
}

void Lifecycle::LeaveSteps(Component& component) {
    if (!component.isStarted) return state->starting.Remove(component);
    for (const Step step : Steps) {
        // `Excuse` has already taken the component off the lists whose bit is set.
        if (!(component.unwantedSteps & BitOf(step))) ListOf(step).Remove(component);
    }
}

void Lifecycle::Excuse(Component& component, Step step) {
    component.unwantedSteps |= BitOf(step);
    ListOf(step).Remove(component);
}

void Lifecycle::Doom(SceneObject& object) {
    if (std::exchange(object.isDoomed, true)) return;
    state->doomed.emplace_back(object);
    // Spreads `isDying` to everything below. The object stays active until `RunDestruction`
    // reaches it.
    Settle(object);
}

void Lifecycle::Doom(Component& component) {
    if (!std::exchange(component.isDoomed, true)) state->doomed.emplace_back(component);
}

void Lifecycle::Remove(SceneObject& object) {
    if (std::exchange(object.isLeaving, true)) return;
    const Ref<SceneObject> alive = object;
    object.isDoomed = true;
    // `isLeaving` makes the object inactive, so the whole tree gets its `OnDisable` before the
    // first `OnDestroy`.
    Settle(object);

    // All take their leave before the first reference reads none. Whatever is moved out before its turn stays;
    // whatever is moved in is met in a further round.
    for (bool metAny = true; metAny && alive;) {
        metAny = false;
        Batch tree;
        tree.AddTree(object);
        tree.ForEach([&](Component& component) {
            // Passes over those that left in an earlier round or a nested removal, and those that
            // an `OnDestroy` has moved elsewhere.
            if (component.isLeaving || !component.ownObject->IsAtOrBelow(object)) return;
            metAny = true;
            // From here on neither its object nor one above can be moved out, or it would outlive its last call.
            for (SceneObject* held = component.ownObject; held != &object; held = held->ParentPointer()) {
                held->isLeaving = true;
            }
            TakeLeave(component);
        });
    }
    // An `OnDestroy` may have removed an object further up, which buried this one too.
    if (!alive) return;
    object.Detach();
    Bury(object);
}

void Lifecycle::Remove(Component& component) {
    if (component.isLeaving) return;
    const Ref<Component> alive = component;
    TakeLeave(component);
    if (!alive) return;

    component.Expire();
    auto& siblings = component.ownObject->components;
    // Looked up only now, because the calls in `TakeLeave` may have changed the list.
    const auto place = std::ranges::find(siblings, &component, &std::unique_ptr<Component>::get);
    Retire(std::move(*place));
    siblings.erase(place);
}

void Lifecycle::TakeLeave(Component& component) {
    // Must come first: it makes `Settle` disable the component and keeps `Run` from starting new
    // routines during its last calls.
    component.isLeaving = true;
    component.StopRoutines();
    Settle(component);
    if (component.isCreated) Guarded(Ref(component), "OnDestroy", [&] { component.OnDestroy(); });
}

void Lifecycle::Bury(SceneObject& object) {
    // `Bury` does not take an object off its parent's list. For children the exchange empties that
    // list; the topmost object must be detached beforehand.
    for (Transform* child : std::exchange(object.below, {})) Bury(static_cast<SceneObject&>(*child));
    for (const auto& component : object.components) component->Expire();
    object.above = nullptr;
    object.isStored = object.isDoomed = object.isLeaving = true;
    object.Expire();
    // The tree links are plain pointers; ownership is taken up here and passed on to `Retire`.
    Retire(std::unique_ptr<SceneObject>(&object));
}

void Lifecycle::Batch::AddOwn(const SceneObject& object) {
    for (const auto& component : object.components) Stack().emplace_back(*component);
}

void Lifecycle::Batch::AddTree(const SceneObject& object) {
    AddOwn(object);
    for (const Transform* child : object.below) AddTree(static_cast<const SceneObject&>(*child));
}

std::vector<Ref<Component>>& Lifecycle::Batch::Stack() { return state->batches; }

}  // namespace engine
