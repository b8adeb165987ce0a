#pragma once

#include <cstddef>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace engine {

/// Memory that is kept by size when it is given back, so that what comes and goes all through a battle allocates
/// nothing once the game is warm. For the frame's thread only.
struct Recycling {
    static void* Take(std::size_t size);
    static void Give(void* block, std::size_t size);
};

/// The base of a class whose objects live in such memory.
struct Recycled {
    static void* operator new(std::size_t size) { return Recycling::Take(size); }
    static void operator delete(void* block, std::size_t size) { Recycling::Give(block, size); }
};

template <class T>
struct RecyclingAllocator {
    using value_type = T;

    RecyclingAllocator() = default;
    template <class Other>
    RecyclingAllocator(const RecyclingAllocator<Other>&) {}

    T* allocate(std::size_t count) { return static_cast<T*>(Recycling::Take(count * sizeof(T))); }
    void deallocate(T* block, std::size_t count) { Recycling::Give(block, count * sizeof(T)); }
    bool operator==(const RecyclingAllocator&) const = default;
};

template <class T>
using RecycledVector = std::vector<T, RecyclingAllocator<T>>;

template <class Key, class T>
using RecycledMap = std::map<Key, T, std::less<>, RecyclingAllocator<std::pair<const Key, T>>>;

using RecycledText = std::basic_string<char, std::char_traits<char>, RecyclingAllocator<char>>;

template <class T, class... Arguments>
std::shared_ptr<T> MakeRecycled(Arguments&&... arguments) {
    return std::allocate_shared<T>(RecyclingAllocator<T>(), std::forward<Arguments>(arguments)...);
}

}  // namespace engine
