#include "engine/core/Recycling.hpp"

#include <algorithm>
#include <array>
#include <new>
#include <utility>

#include <sanitizer/asan_interface.h>

namespace engine {
namespace {

constexpr std::size_t Grain = 64;
constexpr std::size_t LargestKept = 16384;

/// A battle that outgrows what its loading left over gets small blocks many at a time, and the more of a size the more
/// there are of it. A debug build makes each alone: only then can the address sanitizer tell which of them are lost.
std::size_t BytesToMake([[maybe_unused]] std::size_t bytesMade) {
#ifdef NDEBUG
    return std::max(std::size_t{65536}, bytesMade / 2);
#else
    return 0;
#endif
}

struct SpareBlock {
    SpareBlock* next;
};
constinit std::array<SpareBlock*, LargestKept / Grain> spareBlocks{};
constinit std::array<std::size_t, LargestKept / Grain> bytesMade{};

std::size_t RoomFor(std::size_t size) { return (size / Grain + 1) * Grain; }

void MakeSpareBlocks(std::size_t size) {
    const std::size_t room = RoomFor(size);
    std::size_t& made = bytesMade[size / Grain];
    const std::size_t total = std::max(BytesToMake(made) / room, std::size_t{1}) * room;
    made += total;
    auto* const blocks = static_cast<std::byte*>(::operator new(total));
    for (std::size_t start = 0; start < total; start += room) Recycling::Give(blocks + start, size);
}

}  // namespace

void* Recycling::Take(std::size_t size) {
    if (size >= LargestKept) return ::operator new(size);
    SpareBlock*& first = spareBlocks[size / Grain];
    if (!first) MakeSpareBlocks(size);
    ASAN_UNPOISON_MEMORY_REGION(first, size);
    return std::exchange(first, first->next);
}

void Recycling::Give(void* block, std::size_t size) {
    if (size >= LargestKept) return ::operator delete(block);
    SpareBlock*& first = spareBlocks[size / Grain];
    first = new (block) SpareBlock{first};
    // So that the address sanitizer still sees a use after the end.
    ASAN_POISON_MEMORY_REGION(first + 1, RoomFor(size) - sizeof(SpareBlock));
}

}  // namespace engine
