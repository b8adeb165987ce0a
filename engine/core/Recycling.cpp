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

/// A battle that outgrows what its loading left over gets small blocks many at a time. A debug build makes each alone:
/// only then can the address sanitizer tell which of them are lost.
#ifdef NDEBUG
constexpr std::size_t BytesMadeAtOnce = 65536;
#else
constexpr std::size_t BytesMadeAtOnce = 0;
#endif

struct SpareBlock {
    SpareBlock* next;
};
constinit std::array<SpareBlock*, LargestKept / Grain> spareBlocks{};

std::size_t RoomFor(std::size_t size) { return (size / Grain + 1) * Grain; }

void MakeSpareBlocks(std::size_t size) {
    const std::size_t room = RoomFor(size);
    const std::size_t total = std::max(BytesMadeAtOnce / room, std::size_t{1}) * room;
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
