#pragma once

#include <cstdint>

#include "engine/audio/Sound.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

/// Who hears all sources.
struct SoundListener {
    float volume = 1;  ///< 0 to 1
};

/// Plays one sound at a time, on real time and equally loud wherever it stands. An object may carry several.
///
/// It stops at the end of a sound that does not loop; by `Stop`; when it is switched off or inactive; and when a
/// newer sound needs its voice, of which there are `MostVoices`: the oldest that does not loop gives way.
class SoundSource : public Component {
public:
    static constexpr std::size_t MostVoices = 32;

    Held<Sound> sound;  ///< what the next `Play` plays; may be none
    float volume = 1;   ///< 0 to 1
    float pitch = 1;    ///< 2 is twice as fast and an octave higher
    bool loop = false;
    bool playOnEnable = false;

    /// Starts from the beginning after `delay` seconds. Does nothing without a sound or while it is not active.
    void Play(float delay = 0);
    void Stop();
    void Pause();
    /// Goes on from where it was paused.
    void Resume();
    /// True during the delay too; false while paused.
    bool IsPlaying() const { return playing && !isPaused; }
    /// How far into the sound it is, in seconds.
    float Time() const { return static_cast<float>(time); }

    static SoundListener& Listener();

    static void Describe(ClassList<SoundSource>& it);

    /// For the frame, after all that may start or change a sound.
    static void StepAll();

private:
    void OnEnable() override;
    void OnDisable() override { Stop(); }

    bool TakeVoice();
    void Step();
    void SendToSpeaker();
    void Silence();

    Held<Sound> playing;
    double delayLeft = 0;
    double time = 0;
    bool isPaused = false;
    std::uint64_t voice = 0;  ///< in the mixer; 0 while it is not heard
};

}  // namespace engine
