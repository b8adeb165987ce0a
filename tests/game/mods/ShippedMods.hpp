/*
 * Gives tests names for the ids of the shipped mods, a short way to their manager and a counter of
 * heap allocations.
 */
#pragma once

#include <functional>

#include <sanitizer/allocator_interface.h>

#include "game/shop/mods/ModManager.hpp"

namespace game {

/// Ids of the shipped mods. Those from 21 on last for a limited time.
namespace ModId {
enum {
    DeepMagazine = 1,
    QuickHands,
    HairTrigger,
    SpeedLoader,
    CryoRounds,
    PartingGift,
    DrillTips,
    Harvester,
    GeneLab,
    Headhunter,
    Drone,
    DrumFeed = 21,
    Adrenaline,
    Overclock,
};
}

inline ModManager& Mods() { return ModManager::Instance(); }

inline int AllocationsOf(const std::function<void()>& work) {
    static int count = 0;
    // The hook is installed on the first call and stays in place, so only the difference around
    // work() counts. Frees are ignored.
    [[maybe_unused]] static const int hooked = __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, std::size_t) { ++count; }, [](const volatile void*) {});
    const int before = count;
    work();
    return count - before;
}

}  // namespace game
