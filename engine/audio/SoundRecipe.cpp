#include "engine/audio/SoundRecipe.hpp"

#include <algorithm>
#include <map>

#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

using Track = std::vector<float>;

constexpr float Rate = 32000;
constexpr float LongestSeconds = 120;
constexpr float MostSecondsOfWork = 2000;  ///< of all tones together, each counted once more for each filter
constexpr float ShortestStep = 0.01f;
constexpr std::size_t FramesPerControl = 16;  ///< pitch, loudness and filters are worked out once in so many frames

std::size_t FramesIn(float seconds) { return Nearest<std::size_t>(seconds * Rate); }

// ---- Notes

constexpr std::string_view RestNote = "-";
constexpr std::string_view OwnPitchNote = "x";

float PitchOfNote(std::string_view note) {
    constexpr std::string_view Keys = "C D EF G A B";
    const std::size_t key = note.empty() ? Keys.npos : Keys.find(note.front());
    const bool isSharp = note.size() > 1 && note[1] == '#';
    const std::optional<int> octave = key == Keys.npos ? std::nullopt : ParseWhole(note.substr(isSharp ? 2 : 1));
    if (!octave || *octave < 0 || *octave > 8) Fail("notes: \"{}\" is no note", note);
    const int stepsFromA4 = (*octave - 4) * 12 + static_cast<int>(key) + isSharp - 9;
    return 440 * std::exp2(static_cast<float>(stepsFromA4) / 12);
}

/// Calls `play(note, startSeconds)` for each tone of a layer.
void ForEachTone(const SoundRecipe& recipe, const SoundLayer& layer, const auto& play) {
    std::vector<std::string> chords = Split(layer.notes, ' ');
    std::erase(chords, "");
    if (chords.empty()) return play(std::string(OwnPitchNote), layer.start);

    const std::size_t count = recipe.loops ? Nearest<std::size_t>(recipe.seconds / layer.step) : chords.size();
    for (std::size_t index = 0; index < count; ++index) {
        for (const std::string& note : Split(chords[index % chords.size()], '+'))
            if (note != RestNote) play(note, layer.start + static_cast<float>(index) * layer.step);
    }
}

// ---- One tone

/// The frequency at a share, 0 to 1, of a sweep.
float SweepAt(const std::vector<float>& hertz, float share) {
    const float place = share * static_cast<float>(hertz.size() - 1);
    const auto index = static_cast<std::size_t>(place);
    const float from = hertz[index];
    const float to = hertz[std::min(index + 1, hertz.size() - 1)];
    return from * std::pow(to / from, place - static_cast<float>(index));
}

/// From -1 to 1, at a phase from 0 to 1.
float WaveAt(SoundLayer::Wave wave, float phase) {
    switch (wave) {
    case SoundLayer::Wave::Sine: return std::sin(2 * Pi * phase);
    case SoundLayer::Wave::Triangle: return 4 * std::abs(phase - 0.5f) - 1;
    case SoundLayer::Wave::Square: return phase < 0.5f ? 1 : -1;
    case SoundLayer::Wave::Saw: return 2 * phase - 1;
    case SoundLayer::Wave::Noise: break;
    }
    return 0;
}

Track Oscillate(const SoundLayer& layer, const std::vector<float>& hertz, Random& chance) {
    constexpr std::size_t FramesPerWander = 800;
    constexpr float WanderEase = 0.04f;
    const float noiseShare = layer.wave == SoundLayer::Wave::Noise ? 1 : layer.breath;

    Track tone(FramesIn(layer.seconds));
    float phase = 0, secondPhase = 0.3f, cyclesPerFrame = 0, wander = 0, wanderGoal = 0;
    for (std::size_t frame = 0; frame < tone.size(); ++frame) {
        if (frame % FramesPerWander == 0) wanderGoal = chance.Real(-layer.jitter, layer.jitter);
        if (frame % FramesPerControl == 0) {
            wander = Lerp(wander, wanderGoal, WanderEase);
            const float share = static_cast<float>(frame) / static_cast<float>(tone.size());
            cyclesPerFrame = SweepAt(hertz, share) * (1 + wander) / Rate;
        }
        phase += cyclesPerFrame;
        phase -= std::floor(phase);
        secondPhase += cyclesPerFrame * (1 + layer.detune);
        secondPhase -= std::floor(secondPhase);

        float value = WaveAt(layer.wave, phase);
        if (layer.detune > 0) value = (value + WaveAt(layer.wave, secondPhase)) / 2;
        tone[frame] = noiseShare > 0 ? Lerp(value, chance.Real(-1, 1), noiseShare) : value;
    }
    return tone;
}

/// A state-variable filter in the form that stays stable while its frequency moves.
void AddFiltered(const Track& input, const SoundFilter& filter, Track& output) {
    const float damping = 1 / filter.sharpness;
    float gain = 0, bandMemory = 0, lowMemory = 0;
    for (std::size_t frame = 0; frame < input.size(); ++frame) {
        if (frame % FramesPerControl == 0)
            gain = std::tan(Pi * SweepAt(filter.hertz, static_cast<float>(frame) / static_cast<float>(input.size())) /
                            Rate);
        const float high = (input[frame] - (damping + gain) * bandMemory - lowMemory) / (1 + gain * (gain + damping));
        const float band = gain * high + bandMemory;
        const float low = gain * band + lowMemory;
        bandMemory = band + gain * high;
        lowMemory = low + gain * band;

        using enum SoundFilter::Pass;
        output[frame] += filter.volume * (filter.pass == Low ? low : filter.pass == High ? high : band * damping);
    }
}

void ShapeLoudness(Track& tone, const SoundLayer& layer) {
    const float lossPerFrame = std::pow(10.f, -layer.decay / 20 / static_cast<float>(tone.size()));
    float loudness = layer.volume;
    for (std::size_t frame = 0; frame < tone.size(); ++frame) {
        const float time = static_cast<float>(frame) / Rate;
        const float rise = time < layer.attack ? time / layer.attack : 1;
        const float left = layer.seconds - time;
        tone[frame] *= loudness * rise * (left < layer.release ? left / layer.release : 1);
        loudness *= lossPerFrame;
    }
}

Track ToneOf(const SoundLayer& layer, std::string_view note, Random& chance) {
    Track tone = Oscillate(layer, note == OwnPitchNote ? layer.hertz : std::vector{PitchOfNote(note)}, chance);
    if (!layer.filters.empty()) {
        Track filtered(tone.size());
        for (const SoundFilter& filter : layer.filters) AddFiltered(tone, filter, filtered);
        tone = std::move(filtered);
    }
    ShapeLoudness(tone, layer);
    return tone;
}

// ---- The whole sound

void AddAt(Track& sum, const Track& part, std::size_t start, bool wraps) {
    std::size_t place = wraps ? start % sum.size() : start;
    for (const float value : part) {
        if (place >= sum.size() && !wraps) return;
        if (place == sum.size()) place = 0;
        sum[place++] += value;
    }
}

void ScaleToPeak(Track& track, float peak) {
    float loudest = 0;
    for (const float value : track) loudest = std::max(loudest, std::abs(value));
    if (loudest == 0) return;
    for (float& value : track) value *= peak / loudest;
}

/// The echo alone: four feedback delays of unrelated lengths, each duller with every round, then two smearing ones.
Track EchoOf(Track dry, float seconds) {
    constexpr std::size_t Delays[] = {953, 1187, 1319, 1399};
    constexpr std::size_t SmearDelays[] = {163, 53};
    constexpr float Dulling = 0.35f, Smear = 0.6f;
    constexpr float Floor = 1e-18f;  // keeps a dying echo out of the slow range of tiny numbers
    dry.resize(dry.size() + FramesIn(seconds));

    Track echo(dry.size());
    for (const std::size_t delay : Delays) {
        const float feedback = std::pow(0.001f, static_cast<float>(delay) / Rate / seconds);
        Track ring(delay);
        float dulled = 0;
        for (std::size_t frame = 0; frame < dry.size(); ++frame) {
            float& cell = ring[frame % delay];
            echo[frame] += cell / 2;
            dulled = Lerp(cell, dulled, Dulling);
            cell = dry[frame] + dulled * feedback + Floor;
        }
    }
    for (const std::size_t delay : SmearDelays) {
        Track ring(delay);
        for (std::size_t frame = 0; frame < echo.size(); ++frame) {
            const float delayed = ring[frame % delay];
            ring[frame % delay] = echo[frame] + delayed * Smear;
            echo[frame] = delayed - ring[frame % delay] * Smear;
        }
    }
    return echo;
}

/// A sound that is cut off clicks.
void FadeEnd(Track& track) {
    const std::size_t count = std::min(track.size() / 8, FramesIn(0.03f));
    for (std::size_t left = 0; left < count; ++left)
        track[track.size() - 1 - left] *= static_cast<float>(left) / static_cast<float>(count);
}

void RequireRange(std::string_view name, float value, float least, float most) {
    if (!(value >= least && value <= most)) Fail("{}: it must be from {} to {}", name, least, most);
}

void RequireSweep(const std::vector<float>& hertz) {
    if (hertz.empty()) Fail("hertz: it needs a frequency");
    for (const float frequency : hertz) RequireRange("hertz", frequency, 1, 15000);
}

void CheckLayer(const SoundLayer& layer) {
    RequireSweep(layer.hertz);
    RequireRange("start", layer.start, 0, LongestSeconds);
    RequireRange("seconds", layer.seconds, 0.001f, LongestSeconds);
    RequireRange("step", layer.step, ShortestStep, LongestSeconds);
    RequireRange("volume", layer.volume, 0, 100);
    RequireRange("decay", layer.decay, 0, 120);
    for (const float share : {layer.jitter, layer.breath, layer.detune}) RequireRange("a share", share, 0, 1);
    for (const SoundFilter& filter : layer.filters) {
        RequireSweep(filter.hertz);
        RequireRange("sharpness", filter.sharpness, 0.1f, 200);
        RequireRange("volume", filter.volume, 0, 100);
    }
}

}  // namespace

void SoundFilter::Describe(ClassList<SoundFilter>& it) { FIELDS(pass, hertz, sharpness, volume); }

void SoundLayer::Describe(ClassList<SoundLayer>& it) {
    FIELDS(wave, hertz, start, seconds, volume, attack, release, decay, jitter, breath, detune, filters, notes, step);
}

void SoundRecipe::Describe(ClassList<SoundRecipe>& it) {
    FIELDS(seconds, loops, layers, drive, room, roomShare, peak, speed, seed);
}

void SoundRecipe::Check() const {
    RequireRange("seconds", seconds, 0.001f, LongestSeconds);
    RequireRange("speed", speed, 0.25f, 4);
    RequireRange("drive", drive, 0, 20);
    RequireRange("room", room, 0, 10);
    RequireRange("roomShare", roomShare, 0, 10);
    RequireRange("peak", peak, 0, 1);
    float work = 0;
    const auto addWork = [&work](float more) {
        if ((work += more) > MostSecondsOfWork) Fail("layers: they are too much work");
    };
    for (const SoundLayer& layer : layers) {
        CheckLayer(layer);
        addWork(seconds / layer.step * ShortestStep);
        ForEachTone(*this, layer, [&](const std::string& note, float) {
            if (note != OwnPitchNote) PitchOfNote(note);
            addWork(std::max(layer.seconds, ShortestStep) * static_cast<float>(1 + layer.filters.size()));
        });
    }
}

Samples SoundRecipe::Synthesise() const {
    Random chance(static_cast<std::uint64_t>(seed));
    Track sum(FramesIn(seconds));
    for (const SoundLayer& layer : layers) {
        std::map<std::string, Track> tones;
        ForEachTone(*this, layer, [&](const std::string& note, float start) {
            if (!tones.contains(note)) tones[note] = ToneOf(layer, note, chance);
            AddAt(sum, tones[note], FramesIn(start), loops);
        });
    }
    if (drive > 0) {
        ScaleToPeak(sum, drive);
        for (float& value : sum) value = std::tanh(value);
    }
    if (room > 0) {
        Track echo = EchoOf(sum, room);
        for (float& value : echo) value *= roomShare;
        AddAt(sum, echo, 0, loops);
    }
    if (!loops) FadeEnd(sum);
    ScaleToPeak(sum, peak * 32767);

    Samples samples{.framesPerSecond = Nearest(Rate * speed)};
    samples.values.reserve(sum.size());
    for (const float value : sum) samples.values.push_back(Whole<std::int16_t>(value));
    return samples;
}

}  // namespace engine
