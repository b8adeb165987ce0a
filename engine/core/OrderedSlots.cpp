/*
 * Keeps entries in a vector whose index is the walking order, and chains them by hash through
 * `next`. Free slots use the same field for a chain that starts at `freedLast`, and `Insert` takes
 * from it before lengthening the vector. Duplicates are not noticed here, so callers look the key
 * up first.
 */
#include "engine/core/OrderedSlots.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/Error.hpp"

namespace engine {

OrderedSlots::OrderedSlots() noexcept = default;
OrderedSlots::~OrderedSlots() = default;

void OrderedSlots::Swap(OrderedSlots& other) noexcept {
    slots.swap(other.slots);
    buckets.swap(other.buckets);
    std::swap(freedLast, other.freedLast);
    std::swap(count, other.count);
}

int OrderedSlots::After(int place) const {
    while (++place < std::ssize(slots))
        if ((*this)[place].entry) return place;
    return None;
}

void OrderedSlots::Insert(void* entry, unsigned hash) {
    int place = freedLast;
    if (place == None) {
        // Also true at 0 and 0, so buckets exist before `Link` needs one.
        if (slots.size() == buckets.size()) Grow();
        place = static_cast<int>(slots.size());
        slots.emplace_back();
    } else {
        freedLast = At(place).next;
    }
    At(place) = {entry, hash};
    Link(place);
    ++count;
}

void OrderedSlots::Free(int place) {
    // Points at whichever number leads to `place`, bucket head or `next`, so both unlink alike.
    // `place` must be taken.
    int* link = &Bucket(At(place).hash);
    while (*link != place) link = &At(*link).next;
    *link = At(place).next;
    At(place) = {.next = std::exchange(freedLast, place)};
    --count;
}

void OrderedSlots::Link(int place) { At(place).next = std::exchange(Bucket(At(place).hash), place); }

// Only a map without free places grows, so every slot is linked anew.
void OrderedSlots::Grow() {
    const std::size_t size = std::max<std::size_t>(8, buckets.size() * 2);
    slots.reserve(size);
    buckets.assign(size, None);
    for (int place = 0; place < count; ++place) Link(place);
}

void OrderedSlots::FailOnKey(std::string_view key) { Fail("the map has no key \"{}\"", key); }

void OrderedSlots::FailOnKey(long long key) { Fail("the map has no key {}", key); }

}  // namespace engine
