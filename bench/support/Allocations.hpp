#pragma once

#include <cstdint>

#include <benchmark/benchmark.h>

namespace engine {

/// Reports, as the counter "allocations", how often `new` was called in an iteration on average while it lives.
/// Made after the warm-up, right before the timed loop.
class AllocationCounter {
public:
    explicit AllocationCounter(benchmark::State& measured);
    AllocationCounter(const AllocationCounter&) = delete;
    ~AllocationCounter();

private:
    benchmark::State& state;
    std::uint64_t countAtStart;
};

}  // namespace engine
