#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/scene/Component.hpp"

namespace engine {

/// Keeps the roots of the scene and makes every life-cycle call. For the engine only.
///
/// Any of these calls may switch, move or destroy anything. So flags change first, and `Settle` then makes the calls
/// that are still owed, looking at each component anew.
class Lifecycle {
public:
    enum class Step { Fixed, Frame, Late };
    enum class Reach { Changed, WholeTree };

    // The steps of the frame.
    static void RunStarts();
    static void Run(Step step);
    static void RunDestruction();

    // Each tells all active components.
    static void TellPause(bool paused);
    static void TellFocus(bool focused);
    static void TellQuit();

    /// The objects in the scene that have no parent, kept ones included.
    static RecycledVector<Transform*>& Roots();

    /// Rises whenever an object is attached, detached or reordered, for those who keep what they found in the tree.
    static std::uint64_t TreeVersion();
    static void NoteTreeChange();

    /// Calls `visit` for the components that the object has now, passing over those that go meanwhile.
    template <class Visit>
    static void ForEachComponent(SceneObject& object, Visit visit) {
        Batch batch;
        batch.AddOwn(object);
        batch.ForEach(visit);
    }

    /// Ties a new component to its object.
    static void Adopt(Component& component, SceneObject& object, const Class& type);

    /// Works out what is active after a change of flag or parent, and makes the calls that follow.
    static void Settle(SceneObject& object, Reach reach = Reach::Changed);
    /// The same for several trees that come alive together: all `OnCreate` calls come before the first `OnEnable`.
    static void Settle(std::span<const Ref<SceneObject>> objects);
    static void Settle(Component& component);

    /// The component does not use this step and is not asked again.
    static void Excuse(Component& component, Step step);

    // `Doom` removes at the end of the frame, `Remove` now.
    static void Doom(SceneObject& object);
    static void Doom(Component& component);
    static void Remove(SceneObject& object);
    static void Remove(Component& component);

private:
    /// A list of components that lives for one call, on a stack that all calls share, so that none allocates.
    class Batch {
    public:
        Batch() : first(Stack().size()) {}
        Batch(const Batch&) = delete;
        ~Batch() { Stack().resize(first); }

        void AddOwn(const SceneObject& object);
        void AddTree(const SceneObject& object);

        template <class Visit>
        void ForEach(Visit visit) {
            for (std::size_t index = first, end = Stack().size(); index < end; ++index) {
                if (Component* component = Stack()[index].Get()) visit(*component);
            }
        }

    private:
        static std::vector<Ref<Component>>& Stack();
        std::size_t first;
    };

    static void UpdateFlags(SceneObject& object, Reach reach, Batch& changed);
    static void MakeOwedCalls(Batch& changed);
    static void Create(Component& component);
    static void JoinSteps(Component& component);
    static void LeaveSteps(Component& component);
    static void TakeLeave(Component& component);
    static void Bury(SceneObject& object);

    template <class Call>
    static void TellAll(std::string_view name, Call call);
};

}  // namespace engine
