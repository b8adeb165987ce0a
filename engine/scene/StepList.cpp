#include "engine/scene/StepList.hpp"

#include <algorithm>

namespace engine {

void StepListBase::Add(Component& component) {
    const auto place = PlaceOf(component);
    if (place == entries.end() || place->order != component.CreationOrder()) {
        entries.insert(place, {component.CreationOrder(), component});
    } else if (!place->component) {
        place->component = component;
    } else {
        return;
    }
    hasChanged = true;
}

// Only marks the entry: a screen that takes thousands with it must not move the rest thousands of times.
void StepListBase::Remove(Component& component) {
    const auto place = PlaceOf(component);
    if (place == entries.end() || place->order != component.CreationOrder()) return;
    place->component = nullptr;
    hasChanged = true;
}

const std::vector<Ref<Component>>& StepListBase::Snapshot() {
    if (!std::exchange(hasChanged, false)) return snapshot;
    std::erase_if(entries, [](const Entry& entry) { return !entry.component; });
    snapshot.clear();
    for (const Entry& entry : entries) snapshot.push_back(entry.component);
    return snapshot;
}

std::vector<StepListBase::Entry>::iterator StepListBase::PlaceOf(const Component& component) {
    return std::ranges::lower_bound(entries, component.CreationOrder(), {}, &Entry::order);
}

}  // namespace engine
