#include "engine/scene/Signal.hpp"

#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

/// Content can tie a button to its own click, which would overflow the stack.
constexpr int DeepestCalls = 32;
Static<int> callDepth;
/// A call may change the list that it came from, so each depth runs from a copy, whose memory is used again.
Static<std::array<std::vector<Binding>, DeepestCalls>> runningBindings;

}  // namespace

void Binding::Describe(ClassList<Binding>& it) { FIELDS(target, method, value); }

void Bindings::Describe(ClassList<Bindings>& it) { FIELDS(bindings); }

void Bindings::CallBindings(std::span<const Value> arguments) const {
    if (*callDepth == DeepestCalls)
        return Log::Once("bindings call each other in a circle: {}", bindings.front().method);
    std::vector<Binding>& running = runningBindings->at(static_cast<std::size_t>((*callDepth)++));
    running = bindings;
    for (const Binding& binding : running) {
        if (!binding.target) continue;
        SceneObject& target = *binding.target;
        if (!CallByName(target, binding.method, binding.value.IsNone() ? arguments : std::span(&binding.value, 1))) {
            Log::Once("{}: nothing on it lists the bound method {}", target.Path(), binding.method);
        }
    }
    --*callDepth;
}

}  // namespace engine
