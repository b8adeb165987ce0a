#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/animation/AnimatorGraph.hpp"
#include "engine/animation/DueEvents.hpp"
#include "engine/animation/Rig.hpp"
#include "engine/core/Event.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

/// Walks a graph of states and plays their clips on the bones at and below its object, on game time.
///
/// Each layer takes at most one transition in a step, and none while one is under way. Inactive, it keeps its
/// parameters and triggers; active again, it begins at its first states. An unknown name or layer is logged once.
class Animator : public Component {
public:
    Held<AnimatorGraph> graph;  ///< without one nothing moves; another one starts with fresh parameters
    float speed = 1;            ///< multiplies that of all states and transitions

    /// With name and layer, when a state's clip starts: so as the transition to it begins.
    Event<std::string_view, int> stateEntered;

    /// It stays set until a transition uses it up.
    void Trigger(std::string_view name) { Store(name, 1); }
    void ClearTrigger(std::string_view name) { Store(name, 0); }
    void Set(std::string_view name, bool flag) { Store(name, flag); }
    void Set(std::string_view name, int number) { Store(name, number); }
    void Set(std::string_view name, float number) { Store(name, number); }
    /// A flag or trigger is 0 or 1.
    float Get(std::string_view name);
    using Component::Get;

    /// 0 to 1.
    float LayerWeight(int layer);
    void SetLayerWeight(int layer, float weight);

    /// During a transition, still the old one.
    std::string_view State(int layer = 0);
    /// The passes through the clip of `State`; it goes on past 1, also where the clip stands at its end.
    float StateTime(int layer = 0);

    /// Goes back to the first states, with the parameters that the graph begins with and no trigger set.
    void Restart();

    /// Looks the bones up again, as happens whenever it becomes active: for when one was added or cut off.
    void FindBones() { rig.FindBones(Object()); }

    /// For the frame.
    static void StepAll();

    static void Describe(ClassList<Animator>& it);

private:
    /// One stay in a state.
    struct Visit {
        std::size_t state = 0;
        double time = 0;    ///< seconds of its clip
        bool isNew = true;  ///< it has not had its first step
        bool isAnnounced = false;
    };
    struct LayerRun {
        const AnimatorGraph::Layer* layer = nullptr;
        std::vector<Rig::Channels> channels;  ///< for each state
        float weight = 1;
        Visit present;
        std::optional<Visit> next;  ///< during a transition
        float transitionLength = 0;
        float transitionTime = 0;

        const AnimatorGraph::State& StateOf(const Visit& visit) const { return layer->states[visit.state]; }
        double Passes() const { return present.time / StateOf(present).clip->Length(); }
    };
    struct Entry {
        std::string_view state;
        int layer;
    };

    void OnEnable() override;
    void OnDisable() override;

    void Rewind();
    void FollowGraph();
    double* FindParameter(std::string_view name);
    LayerRun* FindLayer(int layer);
    void Store(std::string_view name, double value);

    void Step(float seconds);
    void StepLayer(LayerRun& run, float seconds);
    bool IsOpen(const LayerRun& run, const AnimatorGraph::Transition& transition) const;
    bool UsesTrigger(const AnimatorGraph::Transition& transition) const;
    const AnimatorGraph::Transition* Choose(const LayerRun& run) const;
    void Take(LayerRun& run, const AnimatorGraph::Transition& transition);
    void Announce(const LayerRun& run, Visit& visit);
    void Advance(const LayerRun& run, Visit& visit, float seconds);
    void Mix(const LayerRun& run, const Visit& visit, float share);
    void Pose();

    Held<AnimatorGraph> followed;  ///< the graph that all below was made for
    std::vector<double> values;    ///< of its parameters
    std::vector<LayerRun> runs;
    std::vector<Entry> dueEntries;
    Rig rig;
    DueEvents dueEvents;
};

}  // namespace engine
