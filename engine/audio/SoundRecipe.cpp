/*
 * Turns a recipe into samples by computing every tone from its settings. `Check` comes first and
 * bounds the values and the total work; `Synthesise` relies on that. For each layer it renders a
 * tone once per note (wave, filters, loudness), adds it into one track at each place it is played,
 * then squeezes the sum, puts it in a room, fades its end and scales it. Check and synthesis walk
 * the notes through the same `ForEachTone`, so they agree on what is played. All chance comes from
 * one seeded source, so an added or dropped draw changes every later one.
 */
#include "engine/audio/SoundRecipe.hpp"

#include <algorithm>
#include <array>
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
constexpr float MostTakes = 9;
constexpr std::size_t FramesPerControl = 16;  ///< pitch, loudness and filters are worked out once in so many frames

// A quarter of a second is 8000 frames.
std::size_t FramesIn(float seconds) { return Nearest<std::size_t>(seconds * Rate); }

// ---- Notes

constexpr std::string_view RestNote = "-";
constexpr std::string_view OwnPitchNote = "x";

// The place of a letter in `Keys` is its number of semitones above C, with blanks for the sharps:
// C is 0, A is 9. "A4" gives 0 steps and 440 hertz; "C#4" gives 0 + 1 - 9 = -8 steps, about 277
// hertz. An empty note, as in "A3++C4", fails too.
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

    // A loop of 4 seconds with a step of 0.25 has 16 steps, and three chords are gone through
    // again and again to fill them. Without a loop each chord is played once. A rest still uses up
    // its step.
    const std::size_t count = recipe.loops ? Nearest<std::size_t>(recipe.seconds / layer.step) : chords.size();
    for (std::size_t index = 0; index < count; ++index) {
        for (const std::string& note : Split(chords[index % chords.size()], '+'))
            if (note != RestNote) play(note, layer.start + static_cast<float>(index) * layer.step);
    }
}

// ---- One tone

/// The frequency at a share, 0 to 1, of a sweep.
float SweepAt(const std::vector<float>& hertz, float share) {
    // Moves by equal ratios, as the ear hears pitch: halfway from 7000 to 300 is about 1449 hertz,
    // not 3650. At share 1 `index` is already the last entry, so `to` is held to the list; a
    // single frequency simply stays.
    const float place = share * static_cast<float>(hertz.size() - 1);
    const auto index = static_cast<std::size_t>(place);
    const float from = hertz[index];
    const float to = hertz[std::min(index + 1, hertz.size() - 1)];
    return from * std::pow(to / from, place - static_cast<float>(index));
}

/// What to add beside a jump from -1 to 1 at phase 0. A jump between two frames would sound of false overtones.
float Rounding(float phase, float cyclesPerFrame) {
    // Works on the one frame either side of the jump. With 0.01 cycles per frame, phase 0.004 is
    // 0.4 frames after it and gives -0.36, so a square wave starts at 0.64 instead of 1.
    const float framesAfter = phase / cyclesPerFrame, framesBefore = (1 - phase) / cyclesPerFrame;
    if (framesAfter < 1) return -(1 - framesAfter) * (1 - framesAfter);
    return framesBefore < 1 ? (1 - framesBefore) * (1 - framesBefore) : 0;
}

/// From -1 to 1, at a phase from 0 to 1.
float WaveAt(SoundLayer::Wave wave, float phase, float cyclesPerFrame) {
    switch (wave) {
    case SoundLayer::Wave::Sine: return std::sin(2 * Pi * phase);
    case SoundLayer::Wave::Triangle: return 4 * std::abs(phase - 0.5f) - 1;
    case SoundLayer::Wave::Square:
        // A square wave jumps twice, up at phase 0 and down at 0.5. The second rounding is
        // therefore subtracted, with the phase moved by half a cycle in whichever direction keeps
        // it between 0 and 1.
        return phase < 0.5f ? 1 + Rounding(phase, cyclesPerFrame) - Rounding(phase + 0.5f, cyclesPerFrame)
                            : Rounding(phase, cyclesPerFrame) - Rounding(phase - 0.5f, cyclesPerFrame) - 1;
    // A saw jumps down where `Rounding` expects a jump up, hence the minus.
    case SoundLayer::Wave::Saw: return 2 * phase - 1 - Rounding(phase, cyclesPerFrame);
    case SoundLayer::Wave::Noise: break;
    }
    return 0;
}

Track Oscillate(const SoundLayer& layer, const std::vector<float>& hertz, Random& chance) {
    constexpr std::size_t FramesPerWander = 800;
    constexpr float WanderEase = 0.04f;
    constexpr float RoughPitch = 0.15f;  ///< how far a rough cycle's length strays, against its loudness
    const float noiseShare = layer.wave == SoundLayer::Wave::Noise ? 1 : layer.breath;

    Track tone(FramesIn(layer.seconds));
    // A struck tone keeps its full length but is silent after the blow. The filters need those
    // empty frames to ring on in.
    const std::size_t end = layer.strike > 0 ? std::min(tone.size(), FramesIn(layer.strike)) : tone.size();
    // The second tone starts at another phase, so that the two don't begin in step.
    float phase = 0, secondPhase = 0.3f, cyclesPerFrame = 0, wander = 0, wanderGoal = 0;
    float cyclePitch = 1, cycleLoudness = 1;
    for (std::size_t frame = 0; frame < end; ++frame) {
        // A new goal comes every 800 frames, and `wander` goes 4 percent of the way to it every 16
        // frames. In those 50 steps it covers about 87 percent, so the pitch drifts and does not
        // jump.
        if (frame % FramesPerWander == 0) wanderGoal = chance.Real(-layer.jitter, layer.jitter);
        if (frame % FramesPerControl == 0) {
            wander = Lerp(wander, wanderGoal, WanderEase);
            // Measured against the whole tone, not `end`, so a strike doesn't hurry the sweep.
            const float share = static_cast<float>(frame) / static_cast<float>(tone.size());
            cyclesPerFrame = SweepAt(hertz, share) * (1 + wander) / Rate;
        }
        phase += cyclesPerFrame * cyclePitch;
        if (phase >= 1) {
            phase -= std::floor(phase);
            // Drawn only where a cycle begins; a change in the middle of one would break the wave.
            if (layer.rough > 0) {
                cyclePitch = 1 + layer.rough * chance.Real(-RoughPitch, RoughPitch);
                cycleLoudness = 1 - layer.rough * chance.Unit();
            }
        }
        secondPhase += cyclesPerFrame * (1 + layer.detune);
        secondPhase -= std::floor(secondPhase);

        float value = WaveAt(layer.wave, phase, cyclesPerFrame) * cycleLoudness;
        // Halved so that two tones stay within -1 to 1. A detune of 0.01 puts 444.4 hertz beside
        // 440, which beats about four times a second.
        if (layer.detune > 0) value = (value + WaveAt(layer.wave, secondPhase, cyclesPerFrame)) / 2;
        tone[frame] = noiseShare > 0 ? Lerp(value, chance.Real(-1, 1) * cycleLoudness, noiseShare) : value;
    }
    return tone;
}

/// A state-variable filter in the form that stays stable while its frequency moves.
void AddFiltered(const Track& input, const SoundFilter& filter, Track& output) {
    const float damping = 1 / filter.sharpness;
    float gain = 0, bandMemory = 0, lowMemory = 0;
    for (std::size_t frame = 0; frame < input.size(); ++frame) {
        // The tangent grows without bound at half of `Rate`, 16000 hertz. `RequireSweep` stops at
        // 15000, and `Varied` can raise that to 15750 at most, so a change to any of these three
        // numbers must keep the order.
        if (frame % FramesPerControl == 0)
            gain = std::tan(Pi * SweepAt(filter.hertz, static_cast<float>(frame) / static_cast<float>(input.size())) /
                            Rate);
        // Solved so that `high` already takes account of this frame's own `band` and `low`; using
        // those of the last frame would cost the stability.
        const float high = (input[frame] - (damping + gain) * bandMemory - lowMemory) / (1 + gain * (gain + damping));
        const float band = gain * high + bandMemory;
        const float low = gain * band + lowMemory;
        bandMemory = band + gain * high;
        lowMemory = low + gain * band;

        using enum SoundFilter::Pass;
        // Adds to the output, since each filter hears the same raw tone. The band is multiplied by
        // the damping because its peak grows with the sharpness; this way it passes its middle
        // frequency at the same level however sharp it is.
        output[frame] += filter.volume * (filter.pass == Low ? low : filter.pass == High ? high : band * damping);
    }
}

void ScaleToPeak(Track& track, float peak) {
    float loudest = 0;
    for (const float value : track) loudest = std::max(loudest, std::abs(value));
    // Silence has no peak to scale by, and would be divided by 0.
    if (loudest == 0) return;
    for (float& value : track) value *= peak / loudest;
}

void ShapeLoudness(Track& tone, const SoundLayer& layer) {
    // Spreads the decibels over all frames as one constant factor: with a decay of 60 the last
    // frame has about a thousandth of the loudness. An attack of 0 never reaches the division
    // below, as no time is less than 0.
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
    // A named note replaces the layer's sweep by one steady pitch; "x" keeps the sweep.
    Track tone = Oscillate(layer, note == OwnPitchNote ? layer.hertz : std::vector{PitchOfNote(note)}, chance);
    if (!layer.filters.empty()) {
        Track filtered(tone.size());
        for (SoundFilter filter : layer.filters) {
            // Else the sharper and the lower of them would take up less of a blow.
            if (layer.strike > 0) filter.volume *= filter.sharpness / filter.hertz.front();
            AddFiltered(tone, filter, filtered);
        }
        tone = std::move(filtered);
    }
    // Comes before the loudness is shaped, or the layer's `volume` would be scaled away again.
    if (layer.strike > 0) ScaleToPeak(tone, 1);
    ShapeLoudness(tone, layer);
    return tone;
}

/// The layer as another take has it.
SoundLayer Varied(SoundLayer layer, Random& chance) {
    const float pitch = chance.Real(0.95f, 1.05f);
    for (float& hertz : layer.hertz) hertz *= pitch;
    for (SoundFilter& filter : layer.filters)
        for (float& hertz : filter.hertz) hertz *= pitch;
    layer.volume *= chance.Real(0.85f, 1.15f);
    return layer;
}

// ---- The whole sound

void AddAt(Track& sum, const Track& part, std::size_t start, bool wraps) {
    // In a loop of 100 frames a tone that starts at 130 is added from 30 on, and goes round as
    // often as its length demands. Otherwise whatever lies past the end is dropped.
    std::size_t place = wraps ? start % sum.size() : start;
    for (const float value : part) {
        if (place >= sum.size() && !wraps) return;
        if (place == sum.size()) place = 0;
        sum[place++] += value;
    }
}

/// Smears a sound without a change of its tone.
class Smearer {
public:
    explicit Smearer(std::size_t delay) : ring(delay) {}

    // One loud value of 1 comes out as -0.6 at once, then as 0.64 and 0.384 after one and two
    // delays. The same `Share` in both lines is what lets every frequency through equally loud.
    float Next(float value) {
        constexpr float Share = 0.6f;
        float& cell = ring[place];
        place = place + 1 == ring.size() ? 0 : place + 1;
        const float delayed = cell;
        cell = value + delayed * Share;
        return delayed - cell * Share;
    }

private:
    Track ring;
    std::size_t place = 0;
};

/// The sound in its room, left and right in turn. It goes round in eight delays of unrelated lengths, which pass
/// everything on to each other and dull it with every round; four are heard on each side.
Track InRoom(const Track& dry, const SoundRecipe& recipe) {
    using Lines = std::array<float, 8>;
    constexpr Lines HallDelays{743, 1693, 947, 1481, 1151, 1297, 2129, 1877};
    constexpr std::size_t RingLength = 4096;  // a power of two above the longest delay
    constexpr float HallSeconds = 1.5f, Dulling = 0.35f;
    constexpr float Floor = 1e-18f;  // keeps a dying echo out of the slow range of tiny numbers

    std::array<std::size_t, 8> delays{};
    Lines feedbacks{}, dulled{};
    for (std::size_t line = 0; line < delays.size(); ++line) {
        // A room of 1.5 seconds or more uses the full delays; a smaller one shortens them, down to
        // a quarter, so its echoes come closer together.
        delays[line] = Nearest<std::size_t>(HallDelays[line] * Lerp(0.25f, 1.f, Clamp01(recipe.room / HallSeconds)));
        // Each round loses just enough to be 60 decibels down after `room` seconds. With 1.5
        // seconds, a delay of 1693 frames keeps about 0.78 per round.
        feedbacks[line] = std::pow(0.001f, static_cast<float>(delays[line]) / Rate / recipe.room);
    }

    Track frames(dry.size() * 2);
    Smearer smearer(163), fineSmearer(53);
    std::vector<Lines> ring(RingLength);
    // A loop runs on after its last frame until the echo has died away, and the remainder of the
    // division below lays that tail over the beginning.
    const std::size_t end = recipe.loops ? dry.size() + FramesIn(recipe.room) : dry.size();
    for (std::size_t frame = 0; frame < end; ++frame) {
        std::array<float, 2> heard{};
        float passedOn = 0;
        for (std::size_t line = 0; line < delays.size(); ++line) {
            // In the first frames the subtraction wraps below 0, which is harmless because the
            // ring's length is a power of two: frame 0 with delay 743 reads place 3353, still
            // silent.
            const float value = ring[(frame - delays[line]) % RingLength][line];
            heard[line % 2] += value;
            dulled[line] = Lerp(value, dulled[line], Dulling);
            // The 4 is half the number of delays. Taking this sum from every line mixes them
            // without a gain or loss of energy, so the feedbacks alone decide how fast the echo
            // fades; another number of delays needs another divisor.
            passedOn += dulled[line] * feedbacks[line] / 4;
        }
        const float direct = frame < dry.size() ? dry[frame] : 0;
        const float fresh = fineSmearer.Next(smearer.Next(direct)) + Floor;
        for (std::size_t line = 0; line < delays.size(); ++line)
            ring[frame % RingLength][line] = fresh + dulled[line] * feedbacks[line] - passedOn;

        const std::size_t place = frame % dry.size() * 2;
        for (std::size_t side = 0; side < 2; ++side)
            frames[place + side] += direct + heard[side] * recipe.roomShare / 2;
    }
    return frames;
}

/// A sound that is cut off clicks.
void FadeEnd(Track& track) {
    // Counts values, not frames: up to 1920, which at speed 1 is 0.06 seconds in one channel and
    // 0.03 in two. A short sound fades over its last eighth at most.
    const std::size_t count = std::min(track.size() / 8, FramesIn(0.06f));
    for (std::size_t left = 0; left < count; ++left)
        track[track.size() - 1 - left] *= static_cast<float>(left) / static_cast<float>(count);
}

void RequireRange(std::string_view name, float value, float least, float most) {
    // Put as a negation so that a value that is not a number fails as well.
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
    for (const float share : {layer.jitter, layer.breath, layer.rough, layer.detune})
        RequireRange("a share", share, 0, 1);
    for (const SoundFilter& filter : layer.filters) {
        RequireSweep(filter.hertz);
        RequireRange("sharpness", filter.sharpness, 0.1f, 2000);
        RequireRange("volume", filter.volume, 0, 100);
    }
}

}  // namespace

void SoundFilter::Describe(ClassList<SoundFilter>& it) { FIELDS(pass, hertz, sharpness, volume); }

void SoundLayer::Describe(ClassList<SoundLayer>& it) {
    FIELDS(wave, hertz, start, seconds, volume, attack, release, decay, jitter, breath, rough, detune, filters, strike,
           notes, step);
}

void SoundRecipe::Describe(ClassList<SoundRecipe>& it) {
    FIELDS(seconds, loops, layers, drive, room, roomShare, peak, speed, seed, takes);
}

void SoundRecipe::Check() const {
    RequireRange("seconds", seconds, 0.001f, LongestSeconds);
    RequireRange("speed", speed, 0.25f, 4);
    RequireRange("drive", drive, 0, 20);
    RequireRange("room", room, 0, 10);
    RequireRange("roomShare", roomShare, 0, 10);
    RequireRange("peak", peak, 0, 1);
    RequireRange("takes", static_cast<float>(takes), 1, MostTakes);
    float work = 0;
    const auto addWork = [&work](float more) {
        // Throws as soon as the limit is passed, so a huge recipe is given up in the middle of its
        // notes.
        if ((work += more) > MostSecondsOfWork) Fail("layers: they are too much work");
    };
    for (const SoundLayer& layer : layers) {
        CheckLayer(layer);
        // Pays for the steps themselves, as a row of rests would otherwise cost nothing.
        // `CheckLayer` has made sure by now that `step` is not 0.
        addWork(seconds / layer.step * ShortestStep);
        ForEachTone(*this, layer, [&](const std::string& note, float) {
            // Called only to throw for a bad note.
            if (note != OwnPitchNote) PitchOfNote(note);
            // A tone of one second with two filters counts as 3. Repeated notes count each time,
            // although they are rendered once.
            addWork(std::max(layer.seconds, ShortestStep) * static_cast<float>(1 + layer.filters.size()));
        });
    }
}

Samples SoundRecipe::Synthesise(int take) const {
    constexpr int SeedsBetweenTakes = 1000;
    // Seed 5 gives 5 for the first take and 2005 for the third.
    Random chance(static_cast<std::uint64_t>(seed + take * SeedsBetweenTakes));
    Track sum(FramesIn(seconds));
    for (const SoundLayer& written : layers) {
        const SoundLayer layer = take == 0 ? written : Varied(written, chance);
        std::map<std::string, Track> tones;
        ForEachTone(*this, layer, [&](const std::string& note, float start) {
            // A repeated note is the very same track and draws no new chance. The map belongs to
            // one layer, since the next one sounds different at the same note.
            if (!tones.contains(note)) tones[note] = ToneOf(layer, note, chance);
            AddAt(sum, tones[note], FramesIn(start), loops);
        });
    }
    if (drive > 0) {
        // Scaled first, so `drive` means the same for any sum. At 3 the peak becomes 0.995 and a
        // value half as high 0.905: the quiet parts come up.
        ScaleToPeak(sum, drive);
        for (float& value : sum) value = std::tanh(value);
    }
    // `speed` only changes the rate at which the frames are played: 1.5 gives 48000 a second.
    Samples samples{.channels = room > 0 ? 2 : 1, .framesPerSecond = Nearest(Rate * speed)};
    if (room > 0) sum = InRoom(sum, *this);
    // Follows the room, so that the echo fades too. A loop is left alone, as a fade would be heard
    // at its seam.
    if (!loops) FadeEnd(sum);
    // Last of all, since the steps before it change the peak.
    ScaleToPeak(sum, peak * 32767);
    samples.values.resize(sum.size());
    std::ranges::transform(sum, samples.values.begin(), Whole<std::int16_t>);
    return samples;
}

}  // namespace engine
