#include "engine/scene/StepList.hpp"

#include <algorithm>

namespace engine {
namespace {

/// Room that is made at once, not in the thick of a battle.
constexpr std::size_t UsualMembers = 256;

void DropRemoved(auto& entries) {
    std::erase_if(entries, [](const auto& entry) { return !entry.component; });
}

}  // namespace

void StepListBase::Add(Component& component) {
    entries.reserve(UsualMembers);
    // A list that nobody walks, as that of the drawables without a picture, must not grow by its removed entries.
    if (entries.size() == entries.capacity()) DropRemoved(entries);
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
    DropRemoved(entries);
    snapshot.clear();
    snapshot.reserve(entries.capacity());
    for (const Entry& entry : entries) snapshot.push_back(entry.component);
    return snapshot;
}

std::vector<StepListBase::Entry>::iterator StepListBase::PlaceOf(const Component& component) {
    return std::ranges::lower_bound(entries, component.CreationOrder(), {}, &Entry::order);
}

}  // namespace engine
