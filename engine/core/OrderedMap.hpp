#pragma once

#include <cstdint>
#include <initializer_list>
#include <iterator>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/OrderedSlots.hpp"

namespace engine {

/// A hash map that is walked in insertion order: `for (auto& [key, value] : map)`.
/// A new key takes the place freed last, else goes to the end; writing an existing key keeps its place.
/// Values never move in memory. `T` may be incomplete where the map is declared.
template <class Key, class T>
class OrderedMap {
public:
    struct Entry {
        const Key key;
        T value;
    };

    /// How a key is handed in: a text needs no string of its own.
    using KeyView = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, Key>;

    template <class Item>
    struct Iterator {
        using iterator_category = std::forward_iterator_tag;
        using value_type = Entry;
        using difference_type = std::ptrdiff_t;
        using pointer = Item*;
        using reference = Item&;

        Item& operator*() const { return *operator->(); }
        Item* operator->() const { return static_cast<Item*>((*slots)[place].entry); }
        Iterator& operator++() { return *this = {slots, slots->After(place)}; }
        Iterator operator++(int) { return std::exchange(*this, {slots, slots->After(place)}); }
        bool operator==(const Iterator& other) const { return place == other.place; }

        const OrderedSlots* slots = nullptr;
        int place = OrderedSlots::None;
    };
    using iterator = Iterator<Entry>;
    using const_iterator = Iterator<const Entry>;
    using value_type = Entry;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) : OrderedMap() {
        for (const Entry& entry : entries) Set(entry.key, entry.value);
    }

    /// A copy has the same order, and no freed places.
    OrderedMap(const OrderedMap& other) : OrderedMap() {
        for (const Entry& entry : other) Insert(new Entry(entry));
    }
    OrderedMap(OrderedMap&& other) noexcept { slots.Swap(other.slots); }
    OrderedMap& operator=(OrderedMap other) noexcept {
        slots.Swap(other.slots);
        return *this;
    }
    ~OrderedMap() {
        for (Entry& entry : *this) delete &entry;
    }

    int Count() const { return slots.Count(); }
    bool IsEmpty() const { return Count() == 0; }
    bool Has(KeyView key) const { return PlaceOf(key) != OrderedSlots::None; }

    /// The value of `key`, or null.
    T* Find(KeyView key) { return ValueOf(key); }
    const T* Find(KeyView key) const { return ValueOf(key); }

    /// The value of `key`; throws when there is none.
    T& At(KeyView key) { return Required(key); }
    const T& At(KeyView key) const { return Required(key); }

    /// The value of `key`, added as `T()` when there is none.
    T& operator[](KeyView key) {
        T* held = ValueOf(key);
        return held ? *held : Insert(new Entry{Key(key), T()});
    }

    /// Adds or overwrites, and gives the value as the map holds it.
    T& Set(KeyView key, T value) {
        T* held = ValueOf(key);
        if (!held) return Insert(new Entry{Key(key), std::move(value)});
        *held = std::move(value);
        return *held;
    }

    /// Answers whether the key was there.
    bool Remove(KeyView key) {
        const int place = PlaceOf(key);
        if (place == OrderedSlots::None) return false;
        const Entry* entry = EntryAt(place);
        slots.Free(place);
        delete entry;
        return true;
    }

    void Clear() { *this = OrderedMap(); }

    /// A copy of the keys in order: walk this when the loop adds or removes.
    std::vector<Key> Keys() const {
        std::vector<Key> keys;
        keys.reserve(static_cast<std::size_t>(Count()));
        for (const Entry& entry : *this) keys.push_back(entry.key);
        return keys;
    }

    /// Equal maps have the same keys and values in the same order.
    bool operator==(const OrderedMap& other) const {
        if (Count() != other.Count()) return false;
        for (auto mine = begin(), theirs = other.begin(); mine != end(); ++mine, ++theirs)
            if (!(mine->key == theirs->key && mine->value == theirs->value)) return false;
        return true;
    }

    iterator begin() { return {&slots, slots.After(OrderedSlots::None)}; }
    iterator end() { return {}; }
    const_iterator begin() const { return {&slots, slots.After(OrderedSlots::None)}; }
    const_iterator end() const { return {}; }

private:
    // The standard hash of a number is the number itself: the product spreads ids like 1000, 2000 over the buckets.
    static unsigned HashOf(KeyView key) {
        return static_cast<unsigned>(std::uint64_t{std::hash<KeyView>()(key)} * 0x9E3779B97F4A7C15u >> 32);
    }

    Entry* EntryAt(int place) const { return static_cast<Entry*>(slots[place].entry); }

    int PlaceOf(KeyView key) const {
        const unsigned hash = HashOf(key);
        int place = slots.FirstInBucket(hash);
        while (place != OrderedSlots::None && !(slots[place].hash == hash && EntryAt(place)->key == key))
            place = slots[place].next;
        return place;
    }

    T* ValueOf(KeyView key) const {
        const int place = PlaceOf(key);
        return place == OrderedSlots::None ? nullptr : &EntryAt(place)->value;
    }

    T& Required(KeyView key) const {
        if (T* held = ValueOf(key)) return *held;
        if constexpr (std::is_integral_v<Key> || std::is_enum_v<Key>)
            OrderedSlots::FailOnKey(static_cast<long long>(key));
        else if constexpr (std::is_same_v<KeyView, std::string_view>)
            OrderedSlots::FailOnKey(key);
        else
            OrderedSlots::FailOnKey("?");
    }

    T& Insert(Entry* entry) {
        slots.Insert(entry, HashOf(entry->key));
        return entry->value;
    }

    OrderedSlots slots;
};

}  // namespace engine
