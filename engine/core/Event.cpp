#include "engine/core/Event.hpp"

#include <algorithm>

namespace engine {

void EventBase::Clear() {
    for (Entry& entry : entries) entry.thunk = nullptr;
    ForgetDead();
}

bool EventBase::IsEmpty() const { return std::ranges::none_of(entries, &Entry::IsLive); }

void EventBase::Append(const Entry& entry) {
    // An event that is seldom raised must not collect the handlers of every screen that ever was.
    if (entries.size() == entries.capacity()) ForgetDead();
    entries.push_back(entry);
}

void EventBase::RemoveLast(const Entry& entry) {
    // Thunks are not compared: `this`, a `Ref` and a derived class each give the same handler another one.
    const auto found = std::find_if(entries.rbegin(), entries.rend(), [&](const Entry& other) {
        return other.thunk && other.function == entry.function && other.owner.Id() == entry.owner.Id();
    });
    if (found == entries.rend()) return;
    found->thunk = nullptr;
    ForgetDead();
}

void EventBase::ForgetDead() {
    if (raising == 0) std::erase_if(entries, [](const Entry& entry) { return !entry.IsLive(); });
}

}  // namespace engine
