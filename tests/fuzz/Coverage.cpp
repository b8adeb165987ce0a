// g++ reports each basic block by a call, where libFuzzer expects counters that the compiler has laid out. It also
// reads counters from a section of its own, so the calls are counted there.

#include <cstdint>

namespace {

constexpr int CounterBits = 16;
[[gnu::used, gnu::section("__libfuzzer_extra_counters")]] alignas(64) std::uint8_t counters[1 << CounterBits];

}  // namespace

extern "C" {

// Optimised and unchecked, since it runs some million times a second.
[[gnu::optimize("O2"), gnu::no_sanitize("address", "undefined")]] void __wrap___sanitizer_cov_trace_pc() {
    // Counted from a place in the program, so that a seed gives the same run wherever the program is loaded.
    const std::uint64_t block =
        reinterpret_cast<std::uintptr_t>(__builtin_return_address(0)) - reinterpret_cast<std::uintptr_t>(counters);
    std::uint8_t& counter = counters[block * 0x9E3779B97F4A7C15 >> (64 - CounterBits)];
    if (counter < UINT8_MAX) ++counter;
}

// libFuzzer learns from comparisons of whole numbers only.
void __sanitizer_cov_trace_cmpf(float, float) {}
void __sanitizer_cov_trace_cmpd(double, double) {}
}
