#pragma once

#include <cstddef>

/// The free spins of the lucky spin's reels, and the waits for the next ones.
namespace game::FreeSpins {

bool IsHeld(std::size_t reel);

/// Takes the reel's free spin, if it has one, and begins its wait.
void Use(std::size_t reel);

/// Gives one spin to each reel that has room and whose wait is over.
void Refill();

/// Whole seconds until the next one comes back; 0 when none is missing.
int SecondsUntilNext();

/// Before the profile is saved: brings the waits up to date, and notes when that was.
void CountDown();
/// After the profile was loaded: takes off what has passed since.
void CatchUp();

}  // namespace game::FreeSpins
