#pragma once

#include <cstdint>

#include "engine/core/Date.hpp"

namespace engine {

/// Game time, real time and the calendar. All are read once a frame, so two reads agree. Times are seconds.
///
/// At rest all clocks are simulated: each frame moves them by 1/60 s, so that a run repeats.
class Clock {
public:
    /// The length of a frame at time scale 1, whatever the machine does.
    static constexpr double FrameLength = 1.0 / 60;
    /// Sums of frame lengths miss round numbers by a hair: a time counts as reached this much earlier.
    static constexpr double Tolerance = 1e-5;

    /// The game time that this frame stands for; inside fixed-step and contact calls, the fixed step.
    static float FrameTime();
    /// The same without the time scale.
    static constexpr float RealFrameTime() { return static_cast<float>(FrameLength); }
    /// The sum of all frame times.
    static double GameTime();
    /// Time since the program started, device sleep included.
    static double RealTime();
    /// Rises by exactly 1 in each frame; the first frame is 1.
    static std::int64_t FrameNumber();

    /// How fast game time runs, from the next frame on; 0 stops it.
    static float Scale();
    static void SetScale(float scale);

    /// The game time between two physics steps; 0.02 at rest.
    static float FixedStep();
    static void SetFixedStep(float seconds);

    /// The device's date and time of day, which the player can set at will.
    static Date Local();
    static Date Utc();

    // For the program and for tests.

    /// From now on real time and the calendar are the device's own.
    static void FollowDevice();
    /// Sets the calendar, which runs on from there. Real time does not jump.
    static void SetUtc(Date now);
    /// Lets real time and the calendar jump ahead, as when the device slept.
    static void Skip(double seconds);

    // For the frame.

    static void BeginFrame();
    /// Answers true once for each fixed step that is due; until it answers false, `FrameTime` is the fixed step.
    static bool NextFixedStep();
};

}  // namespace engine
