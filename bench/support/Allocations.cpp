/*
 * Replaces the global `new` and `delete` to count calls of `new` for each thread. An
 * AllocationCounter reports the growth between its making and its end, so allocations on other
 * threads do not show.
 */
#include "bench/support/Allocations.hpp"

#include <cstdlib>
#include <new>

namespace {

constinit thread_local std::uint64_t allocationCount = 0;

}  // namespace

void* operator new(std::size_t size) {
    ++allocationCount;
    // malloc may return null for size 0, which would look like a failure.
    if (void* memory = std::malloc(size > 0 ? size : 1)) return memory;
    throw std::bad_alloc();
}

void operator delete(void* memory) noexcept { std::free(memory); }

void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace engine {

AllocationCounter::AllocationCounter(benchmark::State& measured) : state(measured), countAtStart(allocationCount) {}

AllocationCounter::~AllocationCounter() {
    const auto count = static_cast<double>(allocationCount - countAtStart);
    state.counters["allocations"] = {count, benchmark::Counter::kAvgIterations};
}

}  // namespace engine
