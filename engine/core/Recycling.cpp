#include "engine/core/Recycling.hpp"

#include <array>
#include <new>
#include <utility>

#include <sanitizer/asan_interface.h>

namespace engine {
namespace {

constexpr std::size_t Grain = 64;
constexpr std::size_t LargestKept = 4096;

struct SpareBlock {
    SpareBlock* next;
};
constinit std::array<SpareBlock*, LargestKept / Grain> spareBlocks{};

std::size_t RoomFor(std::size_t size) { return (size / Grain + 1) * Grain; }

}  // namespace

void* Recycling::Take(std::size_t size) {
    if (size >= LargestKept) return ::operator new(size);
    SpareBlock*& first = spareBlocks[size / Grain];
    if (!first) return ::operator new(RoomFor(size));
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
