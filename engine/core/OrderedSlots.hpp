#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

namespace engine {

/// The part of `OrderedMap` that is the same for all keys and values: places in walking order, found by hash.
/// It does not own the entries.
class OrderedSlots {
public:
    static constexpr int None = -1;

    struct Slot {
        void* entry = nullptr;  ///< null while the place is free
        unsigned hash = 0;
        int next = None;  ///< in the same bucket; of a free place, the one freed before it
    };

    OrderedSlots() noexcept;
    ~OrderedSlots();
    OrderedSlots(const OrderedSlots&) = delete;
    void Swap(OrderedSlots& other) noexcept;

    int Count() const { return count; }
    const Slot& operator[](int place) const { return slots[static_cast<std::size_t>(place)]; }

    /// The first place that may hold an entry with this hash; the others follow by `Slot::next`.
    int FirstInBucket(unsigned hash) const { return buckets.empty() ? None : buckets[hash & (buckets.size() - 1)]; }

    /// The first taken place after `place`, or `None`. The first of all comes after `None`.
    int After(int place) const;

    void Insert(void* entry, unsigned hash);
    void Free(int place);

    [[noreturn]] static void FailOnKey(std::string_view key);
    [[noreturn]] static void FailOnKey(long long key);

private:
    Slot& At(int place) { return slots[static_cast<std::size_t>(place)]; }
    int& Bucket(unsigned hash) { return buckets[hash & (buckets.size() - 1)]; }
    void Link(int place);
    void Grow();

    std::vector<Slot> slots;
    std::vector<int> buckets;  ///< a power of two of them
    int freedLast = None;
    int count = 0;
};

}  // namespace engine
