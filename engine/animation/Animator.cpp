/*
 * Steps the active animators once a frame. For each layer a step chooses a transition, moves the
 * clip times on and collects what became due; then the layers are mixed into one pose on the rig.
 * Only after that do the handlers run, so they find the bones posed and the layers at rest. Nearly
 * everything rests on FollowGraph, which rebuilds the parameter values and layer runs when `graph`
 * has been exchanged, and so has to come before they are used.
 */
#include "engine/animation/Animator.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"
#include "engine/scene/StepList.hpp"

namespace engine {
namespace {

using Condition = AnimatorGraph::Condition;
using Transition = AnimatorGraph::Transition;

Static<StepList<Animator>> activeAnimators;

}  // namespace

void Animator::Describe(ClassList<Animator>& it) { FIELDS(graph, speed); }

void Animator::OnEnable() {
    activeAnimators->Add(*this);
    FindBones();
    FollowGraph();
}

void Animator::OnDisable() {
    activeAnimators->Remove(*this);
    Rewind();
}

void Animator::Restart() {
    FollowGraph();
    Rewind();
    // Without a graph FollowGraph has left `values` empty, so the null graph is not touched.
    for (std::size_t index = 0; index < values.size(); ++index) values[index] = graph->parameters[index].start;
}

void Animator::Rewind() {
    for (LayerRun& run : runs) {
        // A fresh visit is state 0 at time 0, new and not announced, so the next step announces
        // the first state again.
        run.present = {};
        run.next.reset();
    }
}

void Animator::FollowGraph() {
    // Callers come here before each use, so assigning `graph` is enough to change it; the work is
    // done at the next call.
    if (followed == graph) return;
    followed = graph;
    values.clear();
    runs.clear();
    rig = {};
    if (!graph) return;

    for (const AnimatorGraph::Parameter& parameter : graph->parameters) values.push_back(parameter.start);
    for (const AnimatorGraph::Layer& layer : graph->layers) {
        // The run points into the graph's own layers, which is why it must be dropped together
        // with `followed`. Its channels are indexed by state, as Mix expects.
        LayerRun& run = runs.emplace_back(LayerRun{.layer = &layer, .weight = Clamp01(layer.weight)});
        for (const AnimatorGraph::State& state : layer.states) run.channels.push_back(rig.Bind(*state.clip, Object()));
    }
    // In one step a layer can announce two states: its first one, and the target of a transition
    // taken at once.
    dueEntries.reserve(2 * runs.size());
}

// Parameters and layers. Without a graph nothing is logged: a damaged one has had its line.

double* Animator::FindParameter(std::string_view name) {
    FollowGraph();
    if (!graph) return nullptr;
    // The pointer leads into `values` and holds only until another graph is followed.
    if (const std::optional<std::size_t> index = graph->FindParameter(name)) return &values[*index];
    Log::Once("The animator graph {} has no parameter \"{}\"", graph->name, name);
    return nullptr;
}

Animator::LayerRun* Animator::FindLayer(int layer) {
    FollowGraph();
    if (layer >= 0 && layer < std::ssize(runs)) return &runs[static_cast<std::size_t>(layer)];
    if (graph) Log::Once("The animator graph {} has no layer {}", graph->name, layer);
    return nullptr;
}

void Animator::Store(std::string_view name, double value) {
    if (double* parameter = FindParameter(name)) *parameter = value;
}

float Animator::Get(std::string_view name) {
    const double* parameter = FindParameter(name);
    return parameter ? static_cast<float>(*parameter) : 0;
}

float Animator::LayerWeight(int layer) {
    const LayerRun* run = FindLayer(layer);
    return run ? run->weight : 0;
}

void Animator::SetLayerWeight(int layer, float weight) {
    if (LayerRun* run = FindLayer(layer)) run->weight = Clamp01(weight);
}

std::string_view Animator::State(int layer) {
    const LayerRun* run = FindLayer(layer);
    return run ? run->StateOf(run->present).name : std::string_view();
}

float Animator::StateTime(int layer) {
    const LayerRun* run = FindLayer(layer);
    return run ? static_cast<float>(run->Passes()) : 0;
}

// The step

void Animator::StepAll() {
    const float seconds = Clock::FrameTime();
    if (seconds > 0) activeAnimators->Walk("states", [seconds](Animator& animator) { animator.Step(seconds); });
}

void Animator::Step(float seconds) {
    FollowGraph();
    // A speed that is not finite stands still instead of spoiling the times. A negative one plays
    // backwards.
    const float ownSeconds = std::isfinite(speed) ? seconds * speed : 0;
    for (LayerRun& run : runs) StepLayer(run, ownSeconds);
    Pose();

    // A handler may give the animator another graph, and the names that are due belong to this one.
    const Held<AnimatorGraph> kept = followed;
    // IsActive is asked again for each entry, since a handler may switch the animator off; the
    // remaining entries are then dropped.
    for (std::size_t index = 0; index < dueEntries.size() && IsActive(); ++index) {
        stateEntered.Raise(dueEntries[index].state, dueEntries[index].layer);
    }
    dueEntries.clear();
    dueEvents.Fire(*this);
}

// The transition is chosen before time moves on, so that the game sees a state's time past its end for one frame.
void Animator::StepLayer(LayerRun& run, float seconds) {
    // Does something only for a first state after a rewind; Take has already announced the others.
    Announce(run, run.present);
    if (const Transition* transition = run.next ? nullptr : Choose(run)) Take(run, *transition);
    Advance(run, run.present, seconds);
    if (!run.next) return;

    Advance(run, *run.next, seconds);
    // The absolute value lets a transition finish even when the speed is negative.
    run.transitionTime += std::abs(seconds);
    // The new state keeps the time it gathered during the transition, so its clip runs on without
    // a jump. The tolerance keeps rounding from costing another frame.
    if (run.transitionTime + Stretch::Tolerance >= run.transitionLength) run.present = *std::exchange(run.next, {});
}

bool Animator::IsOpen(const LayerRun& run, const Transition& transition) const {
    // `after` counts passes through the clip: with 0.9 and a clip of 2 seconds, the transition
    // opens once more than 1.8 seconds have passed. Without conditions, this alone decides.
    if (transition.after && std::abs(run.Passes()) <= *transition.after) return false;
    return std::ranges::all_of(transition.conditions, [this](const Condition& condition) {
        return condition.HoldsFor(values[condition.parameter]);
    });
}

bool Animator::UsesTrigger(const Transition& transition) const {
    return std::ranges::any_of(transition.conditions, [this](const Condition& condition) {
        return followed->parameters[condition.parameter].isTrigger;
    });
}

// The first open transition wins, and those from any state go before the present state's own, so
// their order in the graph is their priority.
const Transition* Animator::Choose(const LayerRun& run) const {
    for (const Transition& transition : run.layer->fromAnyState) {
        // A flag that stays set would otherwise start its state anew in every step.
        const bool wouldRepeat = transition.to == run.present.state && !UsesTrigger(transition);
        if (!wouldRepeat && IsOpen(run, transition)) return &transition;
    }
    for (const Transition& transition : run.StateOf(run.present).transitions) {
        if (IsOpen(run, transition)) return &transition;
    }
    return nullptr;
}

void Animator::Take(LayerRun& run, const Transition& transition) {
    for (const Condition& condition : transition.conditions) {
        // Only triggers that this transition asks for are used up; others stay set for a later
        // one.
        if (followed->parameters[condition.parameter].isTrigger) values[condition.parameter] = 0;
    }
    Visit visit{.state = transition.to};
    // Must come before the visit is copied into the run, or the copy would be announced a second
    // time.
    Announce(run, visit);
    rig.Hold();
    // A transition without length switches at once, which also keeps Pose from dividing by zero.
    if (transition.seconds > 0) {
        run.next = visit;
        run.transitionLength = transition.seconds;
        run.transitionTime = 0;
    } else {
        run.present = visit;
    }
}

void Animator::Announce(const LayerRun& run, Visit& visit) {
    if (std::exchange(visit.isAnnounced, true)) return;
    // The layer's number comes from the run's address, so `run` must be an element of `runs`,
    // never a copy.
    dueEntries.push_back({run.StateOf(visit).name, static_cast<int>(&run - runs.data())});
}

void Animator::Advance(const LayerRun& run, Visit& visit, float seconds) {
    const AnimatorGraph::State& state = run.StateOf(visit);
    // For example, 0.02 seconds at state speed 1.5 with a parameter of 2 move the clip by 0.06
    // seconds.
    const double way = seconds * state.speed * (state.speedParameter ? values[*state.speedParameter] : 1);
    if (way == 0 || !std::isfinite(way)) return;

    // The first step covers no time, so the clip's start is shown for a frame. A state that stands
    // still remains new until it first moves.
    const bool isFirst = std::exchange(visit.isNew, false);
    const Stretch stretch{visit.time, isFirst ? visit.time : visit.time + way, state.clip->wrap == WrapMode::Loop,
                          isFirst};
    visit.time = stretch.to;
    // A layer of weight 0 keeps time but has no clip events.
    if (run.weight > 0) dueEvents.Collect(*state.clip, stretch);
}

void Animator::Pose() {
    for (auto run = runs.rbegin(); run != runs.rend(); ++run) {
        if (run != runs.rbegin()) rig.NextLayer();
        // A quarter of the way through, the old state has the share 0.75 and the new one 0.25.
        const float arrived = run->next ? Clamp01(run->transitionTime / run->transitionLength) : 0;
        Mix(*run, run->present, 1 - arrived);
        if (run->next) Mix(*run, *run->next, arrived);
    }
    rig.Apply();
}

void Animator::Mix(const LayerRun& run, const Visit& visit, float share) {
    const Clip& clip = *run.StateOf(visit).clip;
    const double passes = visit.time / clip.Length();
    // At 2.5 seconds a clip of 2 seconds has made 1.25 passes: looping it stands at 0.25,
    // otherwise at its end, 1. Played backwards to -0.25 passes, it stands at 0.75 or 0.
    const double place = clip.wrap == WrapMode::Loop ? passes - std::floor(passes) : std::clamp(passes, 0., 1.);
    rig.Add(clip, run.channels[visit.state], static_cast<float>(place), run.weight * share);
}

}  // namespace engine
