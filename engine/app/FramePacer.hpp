#pragma once

namespace engine {

/// Spreads frames over the machine's time: sixty a second. A slow machine draws less often, then runs slowly.
class FramePacer {
public:
    static constexpr int MostFramesPerPicture = 4;

    struct Turn {
        double wait = 0;  ///< seconds until the frame is due
        bool draws = true;
    };

    /// When and how the next frame runs. `now` is in seconds, from any steady clock.
    Turn Next(double now);
    /// The same for a run that never waits: it draws thirty pictures a second.
    Turn NextAtOnce(double now);

private:
    double due = 0;
    int framesSincePicture = 0;
};

}  // namespace engine
