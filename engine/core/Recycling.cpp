#include "engine/core/Recycling.hpp"

#include <array>
#include <new>
#include <utility>

namespace engine {
namespace {

// A block that is kept would hide a use after its end from the address sanitizer.
#if defined(__SANITIZE_ADDRESS__)
constexpr bool KeepsBlocks = false;
#elif defined(__clang__)
constexpr bool KeepsBlocks = !__has_feature(address_sanitizer);
#else
constexpr bool KeepsBlocks = true;
#endif

constexpr std::size_t Grain = 64;
constexpr std::size_t LargestKept = 4096;

struct SpareBlock {
    SpareBlock* next;
};
constinit std::array<SpareBlock*, LargestKept / Grain> spareBlocks{};

bool IsKept(std::size_t size) { return KeepsBlocks && size < LargestKept; }

}  // namespace

void* Recycling::Take(std::size_t size) {
    if (!IsKept(size)) return ::operator new(size);
    SpareBlock*& first = spareBlocks[size / Grain];
    return first ? std::exchange(first, first->next) : ::operator new((size / Grain + 1) * Grain);
}

void Recycling::Give(void* block, std::size_t size) {
    if (!IsKept(size)) return ::operator delete(block);
    SpareBlock*& first = spareBlocks[size / Grain];
    first = new (block) SpareBlock{first};
}

}  // namespace engine
