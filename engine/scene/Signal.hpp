#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/Event.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

/// A call that content ties to a widget's event.
struct Binding {
    Ref<SceneObject> target;  ///< every component of it that lists the method is called, active or not
    std::string method;
    Value value;  ///< what the method gets; when none, it gets what the event brings

    static void Describe(ClassList<Binding>& it);
};

/// The part of a `Signal` that templates fill and copies take over.
struct Bindings {
    std::vector<Binding> bindings;

    static void Describe(ClassList<Bindings>& it);

protected:
    void CallBindings(std::span<const Value> arguments) const;
};

/// An `Event` that can be a listed field, such as a button's `clicked`: it calls its bindings, then the handlers that
/// code added. Both lists may be changed from inside their own run.
template <class... Args>
class Signal : public Bindings, public Event<Args...> {
public:
    using ListedAs = Bindings;

    void Raise(Args... arguments) {
        if (!bindings.empty()) CallBindings(std::array<Value, sizeof...(Args)>{Value(arguments)...});
        Event<Args...>::Raise(arguments...);
    }

    /// Removes bindings and handlers.
    void Clear() {
        bindings.clear();
        Event<Args...>::Clear();
    }

    bool IsEmpty() const { return bindings.empty() && Event<Args...>::IsEmpty(); }
};

}  // namespace engine
