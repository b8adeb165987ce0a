/*
 * Adds up the playing voices into a stereo stream of interleaved floats. `Start`, `Change` and
 * `Stop` edit the list of voices under the same lock that `Mix` holds while it reads them.
 * Stopping only marks a voice: `AddVoice` fades it out and sets `hasEnded`, and a later `Stop`,
 * also the one within `Start`, removes it.
 */
#include "engine/audio/Mixer.hpp"

#include <algorithm>
#include <cmath>

#include "engine/core/Numbers.hpp"

namespace engine {
namespace {

/// Leaves all but the loudest values as they are, and bends those so that many voices at once do not crackle.
float Limited(float value) {
    constexpr float Knee = 0.75f;
    const float excess = std::abs(value) - Knee;
    // The curve leaves the knee at the slope of the straight part and stays within 1: an input of
    // 1.25 gives about 0.99.
    return excess <= 0 ? value : std::copysign(Knee + (1 - Knee) * std::tanh(excess / (1 - Knee)), value);
}

}  // namespace

void Mixer::Start(std::uint64_t id, std::shared_ptr<const Samples> samples, double fromSecond, const Manner& manner) {
    // Before the lock, which `Stop` takes itself. The old voice fades while the new one begins, so
    // both may have this id for a moment.
    Stop(id);
    // A voice without frames would have no position to wrap to in `AddVoice`.
    if (samples->FrameCount() == 0) return;
    const double frame = fromSecond * samples->framesPerSecond;
    const std::lock_guard lock(mutex);
    voices.push_back({id, std::move(samples), frame, manner});
}

void Mixer::Change(std::uint64_t id, const Manner& manner) {
    const std::lock_guard lock(mutex);
    for (Voice& voice : voices) {
        // A fading voice keeps its manner, so a new one of the same id does not alter it.
        if (voice.id == id && !voice.isStopping) voice.manner = manner;
    }
}

void Mixer::Stop(std::uint64_t id) {
    // Ended voices are dropped here, so that the device's thread never frees memory.
    const std::lock_guard lock(mutex);
    std::erase_if(voices, [](const Voice& voice) { return voice.hasEnded; });
    for (Voice& voice : voices) voice.isStopping |= voice.id == id;
}

void Mixer::Mix(std::span<float> stream) {
    std::fill(stream.begin(), stream.end(), 0.f);
    const std::lock_guard lock(mutex);
    for (Voice& voice : voices) {
        if (!voice.hasEnded) AddVoice(voice, stream);
    }
    // After all voices are in, since it is their sum that can grow too large.
    for (float& value : stream) value = Limited(value);
}

void Mixer::AddVoice(Voice& voice, std::span<float> stream) {
    const Samples& samples = *voice.samples;
    const std::size_t frameCount = samples.FrameCount();
    const auto channels = static_cast<std::size_t>(samples.channels);
    // Source frames per output frame: at pitch 1, samples of half the output's rate advance by
    // 0.5.
    const double stride = double{voice.manner.pitch} * samples.framesPerSecond / FramesPerSecond;
    // A full share of 1 fades out within a hundredth of a second, which avoids a click.
    constexpr float LossPerFrame = 100.f / FramesPerSecond;

    for (std::size_t out = 0; out + 1 < stream.size(); out += 2, voice.frame += stride) {
        if (voice.frame >= static_cast<double>(frameCount)) {
            voice.hasEnded = !voice.manner.loops;
            if (voice.hasEnded) return;
            // Keeps the part beyond the end, so a loop does not drift: 1000.5 of 1000 frames goes
            // on at 0.5.
            voice.frame = std::fmod(voice.frame, static_cast<double>(frameCount));
        }
        if (voice.isStopping) voice.share -= LossPerFrame;
        voice.hasEnded = voice.share <= 0;
        if (voice.hasEnded) return;
        const float gain = voice.manner.volume * voice.share / 32768;
        const auto before = static_cast<std::size_t>(voice.frame);
        // The last frame blends into the first when looping, and otherwise into itself, so nothing
        // past the end is read.
        const std::size_t after = before + 1 < frameCount ? before + 1 : voice.manner.loops ? 0 : before;
        const auto share = static_cast<float>(voice.frame - static_cast<double>(before));
        for (std::size_t side = 0; side < 2; ++side) {
            // With one channel both sides get channel 0.
            const std::size_t channel = side % channels;
            stream[out + side] += gain * Lerp(samples.values[before * channels + channel],
                                              samples.values[after * channels + channel], share);
        }
    }
}

}  // namespace engine
