#pragma once

#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "engine/audio/Samples.hpp"

namespace engine {

/// Adds voices up to one stream of two channels. `Mix` may run on another thread than the rest.
class Mixer {
public:
    static constexpr int FramesPerSecond = 44100;

    /// What may change while a voice plays.
    struct Manner {
        float volume = 1;  ///< 0 to 1
        float pitch = 1;   ///< 0 or more
        bool loops = false;
    };

    /// Begins `fromSecond` into the samples, in place of a voice with the same id. A voice ends by itself.
    void Start(std::uint64_t id, std::shared_ptr<const Samples> samples, double fromSecond, const Manner& manner);
    // Both do nothing for a voice that has ended.
    void Change(std::uint64_t id, const Manner& manner);
    /// It fades within a hundredth of a second, since a sound that is cut off clicks.
    void Stop(std::uint64_t id);

    /// Writes the next frames, left and right in turn, each from -1 to 1.
    void Mix(std::span<float> stream);

private:
    struct Voice {
        std::uint64_t id;
        std::shared_ptr<const Samples> samples;
        double frame;
        Manner manner;
        bool isStopping = false;
        float share = 1;  ///< of its volume; sinks to 0 while it is stopping
        bool hasEnded = false;
    };

    static void AddVoice(Voice& voice, std::span<float> stream);

    std::mutex mutex;
    std::vector<Voice> voices;
};

}  // namespace engine
