#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/core/Guard.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

/// The part of `StepList` that is the same for every class.
class StepListBase {
public:
    /// Adding twice, and removing one that is absent, do nothing.
    void Add(Component& component);
    void Remove(Component& component);

protected:
    /// The members as they are now; the list stays as it is until the next call.
    const std::vector<Ref<Component>>& Snapshot();

private:
    struct Entry {
        std::uint64_t order;
        Ref<Component> component;  ///< none when removed
    };

    std::vector<Entry>::iterator PlaceOf(const Component& component);

    std::vector<Entry> entries;
    std::vector<Ref<Component>> snapshot;
    bool hasChanged = false;
};

/// The components that one step of the frame serves, in creation order. A class joins in `OnEnable` and leaves in
/// `OnDisable`, or as soon as it has nothing to do.
template <class T>
class StepList : public StepListBase {
public:
    /// Walks the list as it stands now, passing over whatever is switched off or destroyed meanwhile. Each visit is
    /// guarded, and logged under `call` if it throws. Walks of one list must not nest.
    template <class Visit>
    void Walk(std::string_view call, Visit visit) {
        for (const Ref<Component> member : Snapshot()) {
            Component* component = member.Get();
            if (component && component->IsActive()) Guarded(member, call, [&] { visit(static_cast<T&>(*component)); });
        }
    }

    bool IsEmpty() { return Snapshot().empty(); }
};

}  // namespace engine
