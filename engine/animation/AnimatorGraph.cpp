/*
 * Turns the JSON of an animator graph into parameters, layers, states and transitions that refer
 * to one another by index. `Read` takes the parameters and triggers first, because conditions and
 * speeds in the layers look their names up in the very graph that is being filled. Within a layer
 * the states come before the transitions for the same reason. An unknown name ends in `Fail`.
 * `HoldsFor` then tests a condition against a value with no name involved.
 */
#include "engine/animation/AnimatorGraph.hpp"

#include <algorithm>

#include "engine/assets/ContentNode.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

using Condition = AnimatorGraph::Condition;
using Layer = AnimatorGraph::Layer;
using Test = Condition::Test;
using Transition = AnimatorGraph::Transition;

// The spaces are part of the sign: "speed>1" matches none of these and is looked up whole as a
// parameter's name.
constexpr std::pair<std::string_view, Test> Signs[] = {
    {" == ", Test::Equal}, {" != ", Test::Unequal}, {" < ", Test::Less}, {" > ", Test::Greater}};

std::size_t ParameterNamed(const AnimatorGraph& graph, std::string_view name) {
    const std::optional<std::size_t> index = graph.FindParameter(name);
    if (!index) Fail("there is no parameter \"{}\"", name);
    return *index;
}

// "speed > 0.5" splits at the sign into the name "speed" and the number 0.5. With no sign,
// "grounded" holds for anything but 0 and "!grounded" for 0 alone, through the default `number`.
Condition ParseCondition(const AnimatorGraph& graph, std::string_view text) {
    for (const auto& [sign, test] : Signs) {
        const std::size_t at = text.find(sign);
        if (at == std::string_view::npos) continue;
        const auto number = ParseReal<float>(text.substr(at + sign.size()));
        if (!number) Fail("the condition \"{}\" does not end in a number", text);
        return {ParameterNamed(graph, text.substr(0, at)), test, *number};
    }
    if (text.starts_with('!')) return {ParameterNamed(graph, text.substr(1)), Test::Equal};
    return {ParameterNamed(graph, text), Test::Unequal};
}

Transition ReadTransition(const AnimatorGraph& graph, const Layer& layer, const ContentNode& node) {
    node.AllowOnly({"to", "when", "after", "seconds"});
    const std::string target = node["to"].Get().ToText();
    const auto state = std::ranges::find(layer.states, target, &AnimatorGraph::State::name);
    if (state == layer.states.end()) Fail("a transition leads to \"{}\", which is no state of its layer", target);

    Transition transition{.to = static_cast<std::size_t>(state - layer.states.begin())};
    for (const ContentNode& condition : node["when"].OneOrMany()) {
        transition.conditions.push_back(ParseCondition(graph, condition.Get().ToText()));
    }
    // A transition with neither conditions nor "after" gets 1, so that it waits for one pass
    // instead of leaving at once. With conditions alone `after` stays empty, and they decide by
    // themselves.
    if (float passes = 1; node["after"].Read(passes) || transition.conditions.empty()) transition.after = passes;
    node["seconds"].Read(transition.seconds);
    return transition;
}

std::vector<Transition> ReadTransitions(const AnimatorGraph& graph, const Layer& layer, const ContentNode& list) {
    std::vector<Transition> transitions;
    for (const ContentNode& node : list.OneOrMany()) transitions.push_back(ReadTransition(graph, layer, node));
    return transitions;
}

AnimatorGraph::State ReadState(const AnimatorGraph& graph, const ContentNode& node) {
    node.AllowOnly({"clip", "speed", "speedParameter", "transitions"});
    AnimatorGraph::State state{.name = node.Name()};
    if (!node["clip"].Read(state.clip)) state.clip = Held<Clip>::Make();
    node["speed"].Read(state.speed);
    if (std::string name; node["speedParameter"].Read(name)) state.speedParameter = ParameterNamed(graph, name);
    return state;
}

Layer ReadLayer(const AnimatorGraph& graph, const ContentNode& node) {
    node.AllowOnly({"weight", "states", "fromAnyState"});
    Layer layer;
    node["weight"].Read(layer.weight);
    const std::vector<ContentNode> states = node["states"].Members();
    if (states.empty()) Fail("a layer has no states");
    for (const ContentNode& state : states) layer.states.push_back(ReadState(graph, state));
    // A second pass, since a transition may lead to a state further down the list. Both lists have
    // the same order, so one index serves both.
    for (std::size_t index = 0; index < states.size(); ++index) {
        layer.states[index].transitions = ReadTransitions(graph, layer, states[index]["transitions"]);
    }
    layer.fromAnyState = ReadTransitions(graph, layer, node["fromAnyState"]);
    return layer;
}

}  // namespace

// A NaN value satisfies `Unequal` alone, as no other comparison with it is true.
bool AnimatorGraph::Condition::HoldsFor(double value) const {
    switch (test) {
    case Test::Equal: return value == number;
    case Test::Unequal: return value != number;
    case Test::Less: return value < number;
    case Test::Greater: return value > number;
    }
    return false;
}

// The first match wins, so a parameter hides a trigger of the same name.
std::optional<std::size_t> AnimatorGraph::FindParameter(std::string_view wanted) const {
    const auto found = std::ranges::find(parameters, wanted, &Parameter::name);
    if (found == parameters.end()) return std::nullopt;
    return static_cast<std::size_t>(found - parameters.begin());
}

void AnimatorGraph::Read(const ContentFile& file) {
    const ContentNode root = file.Json();
    root.AllowOnly({"parameters", "triggers", "layers"});
    for (const ContentNode& node : root["parameters"].Members()) {
        parameters.push_back({node.Name(), node.Get().ToDouble()});
    }
    for (const ContentNode& node : root["triggers"].Entries()) {
        // Triggers share the indices of the parameters, so a condition names either in the same
        // way.
        parameters.push_back({.name = node.Get().ToText(), .isTrigger = true});
    }
    for (const ContentNode& node : root["layers"].OneOrMany()) layers.push_back(ReadLayer(*this, node));
    if (layers.empty()) Fail("it has no layers");
}

}  // namespace engine
