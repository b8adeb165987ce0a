#include "engine/scene/Signal.hpp"

#include "engine/core/Log.hpp"

namespace engine {

void Binding::Describe(ClassList<Binding>& it) { FIELDS(target, method, value); }

void Bindings::Describe(ClassList<Bindings>& it) { FIELDS(bindings); }

void Bindings::CallBindings(std::span<const Value> arguments) const {
    for (const Binding& binding : std::vector(bindings)) {
        if (!binding.target) continue;
        SceneObject& target = *binding.target;
        if (!CallByName(target, binding.method, binding.value.IsNone() ? arguments : std::span(&binding.value, 1))) {
            Log::Once("{}: nothing on it lists the bound method {}", target.Path(), binding.method);
        }
    }
}

}  // namespace engine
