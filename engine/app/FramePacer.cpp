#include "engine/app/FramePacer.hpp"

#include <algorithm>

#include "engine/core/Clock.hpp"

namespace engine {

FramePacer::Turn FramePacer::Next(double now) {
    // Time lost in a load is not made up.
    const bool isHopelesslyLate = now - due > MostFramesPerPicture * Clock::FrameLength;
    if (isHopelesslyLate) due = now - (MostFramesPerPicture - 1) * Clock::FrameLength;

    const double wait = std::max(0.0, due - now);
    due += Clock::FrameLength;
    const bool isNextDueAlready = now + Clock::Tolerance >= due;
    const bool draws = ++framesSincePicture == MostFramesPerPicture || !isNextDueAlready;
    if (draws) framesSincePicture = 0;
    return {wait, draws};
}

FramePacer::Turn FramePacer::NextAtOnce(double now) {
    const bool draws = now >= due;
    // Two frame lengths, since showing a picture may itself wait one for the screen.
    if (draws) due = now + 2 * Clock::FrameLength;
    return {.draws = draws};
}

}  // namespace engine
