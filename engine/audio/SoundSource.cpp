/*
 * Moves each playing source on by one frame and keeps its voice in the mixer up to date. `Play`
 * only claims a place in the shared list; the voice itself begins when `StepAll` reaches the
 * source. Its own `time` runs on with or without a speaker, and decides when the sound is over.
 */
#include "engine/audio/SoundSource.hpp"

#include <algorithm>

#include "engine/audio/Mixer.hpp"
#include "engine/audio/Speaker.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

constexpr float HighestPitch = 16;

// Voice numbers count up from 1, because 0 means no voice.
struct State {
    SoundListener listener;
    std::vector<Ref<SoundSource>> sources;  ///< those that hold a voice, oldest first
    std::uint64_t lastVoice = 0;
};
Static<State> state;

float UsablePitch(float pitch) { return pitch > 0 ? std::min(pitch, HighestPitch) : 0; }

}  // namespace

void SoundSource::Describe(ClassList<SoundSource>& it) {
    FIELDS(sound, volume, pitch, loop, playOnEnable);
    METHODS(Play, Stop, Pause, Resume);
}

SoundListener& SoundSource::Listener() { return state->listener; }

void SoundSource::OnEnable() {
    if (playOnEnable) Play();
}

void SoundSource::Play(float delay) {
    // Gives back the source's own place before another is claimed.
    Stop();
    // Not `IsActive`: the calls of a tree that wakes up may come before the source's own `OnEnable`.
    if (!sound || !IsOn() || !Object().IsActive() || !TakeVoice()) return;
    playing = sound;
    delayLeft = delay;
}

void SoundSource::Stop() {
    Silence();
    if (playing) std::erase(state->sources, this);
    playing = nullptr;
    time = 0;
    isPaused = false;
}

void SoundSource::Pause() {
    // The place in the list and `time` are kept, so after `Resume` the next step starts a new
    // voice where this one broke off.
    Silence();
    isPaused = true;
}

void SoundSource::Resume() { isPaused = false; }

bool SoundSource::TakeVoice() {
    std::vector<Ref<SoundSource>>& sources = state->sources;
    std::erase(sources, nullptr);
    if (sources.size() == MostVoices) {
        // If all of them loop, none gives way and the new sound is not played.
        const auto oldest = std::find_if(sources.begin(), sources.end(), [](auto source) { return !source->loop; });
        if (oldest == sources.end()) return false;
        (*oldest)->Stop();
    }
    sources.emplace_back(this);
    return true;
}

void SoundSource::StepAll() {
    std::erase(state->sources, nullptr);
    // Backwards, since one that ends leaves the list.
    for (std::size_t count = state->sources.size(); count > 0; --count) state->sources[count - 1]->Step();
}

void SoundSource::Step() {
    if (!IsActive()) return Stop();
    if (isPaused) return;
    if (delayLeft > Clock::Tolerance) {
        delayLeft -= Clock::FrameLength;
        return;
    }
    SendToSpeaker();

    const double length = playing->Length();
    time += Clock::FrameLength * UsablePitch(pitch);
    // A sound of length 0 must not reach `fmod`, and ends even if it loops.
    if (loop && length > 0) {
        time = std::fmod(time, length);
    } else if (time + Clock::Tolerance >= length) {
        // The speaker is a buffer behind: it plays the rest by itself.
        voice = 0;
        Stop();
    }
}

void SoundSource::SendToSpeaker() {
    Mixer* mixer = Speaker::GetMixer();
    if (!mixer) return;
    const Mixer::Manner manner{Clamp01(volume) * Clamp01(Listener().volume), UsablePitch(pitch), loop};
    if (voice) return mixer->Change(voice, manner);
    // Tried again every frame while `time` runs on, so a late sound joins at the place it would
    // have reached.
    if (!playing->IsReady()) return;
    // A fresh number lets the previous voice fade out beside the new one.
    voice = ++state->lastVoice;
    mixer->Start(voice, playing->GetSamples(), time, manner);
}

void SoundSource::Silence() {
    if (Mixer* mixer = Speaker::GetMixer(); mixer && voice) mixer->Stop(voice);
    voice = 0;
}

}  // namespace engine
