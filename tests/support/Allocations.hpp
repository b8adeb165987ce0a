/*
 * Counts allocations as the difference of a running total before and after the work; the
 * sanitizer's hooks go in once and then stay.
 */
#pragma once

#include <functional>

#include <sanitizer/allocator_interface.h>

namespace engine {

/// How often `work` takes memory.
inline int AllocationsOf(const std::function<void()>& work) {
    static int count = 0;
    [[maybe_unused]] static const int hooked = __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, std::size_t) { ++count; }, [](const volatile void*) {});
    const int before = count;
    work();
    return count - before;
}

}  // namespace engine
