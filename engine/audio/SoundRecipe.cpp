#include "engine/audio/SoundRecipe.hpp"

#include <algorithm>

#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

constexpr float LongestSeconds = 120;
constexpr float ReleaseSeconds = 0.005f;  ///< a tone that is cut off clicks
constexpr float HissesPerCycle = 16;
constexpr float Rest = 0;

float PitchOf(std::string_view note) {
    if (note == "-") return Rest;
    constexpr std::string_view Keys = "C D EF G A B";
    const std::size_t key = Keys.find(note.front());
    const bool isSharp = note.substr(1).starts_with('#');
    const std::optional<int> octave = ParseWhole(note.substr(isSharp ? 2 : 1));
    if (key == Keys.npos || !octave || *octave < 0 || *octave > 8) Fail("notes: \"{}\" is no note", note);
    const int stepsFromA4 = (*octave - 4) * 12 + static_cast<int>(key) + isSharp - 9;
    return 440 * std::exp2(static_cast<float>(stepsFromA4) / 12);
}

/// From -1 to 1, at a phase from 0 to 1.
float WaveAt(SoundRecipe::Wave wave, float phase) {
    switch (wave) {
    case SoundRecipe::Wave::Sine: break;
    case SoundRecipe::Wave::Triangle: return 4 * std::abs(phase - 0.5f) - 1;
    case SoundRecipe::Wave::Square: return phase < 0.5f ? 1 : -1;
    case SoundRecipe::Wave::Saw: return 2 * phase - 1;
    }
    return std::sin(2 * Pi * phase);
}

float LoudnessAt(const SoundRecipe& recipe, float time) {
    const float rise = time < recipe.attack ? time / recipe.attack : 1;
    const float release = Clamp01((recipe.seconds - time) / ReleaseSeconds);
    return Clamp01(recipe.volume) * rise * release * std::pow(Clamp01(1 - time / recipe.seconds), recipe.fade);
}

void AppendTone(Samples& samples, const SoundRecipe& recipe, float startPitch, float endPitch) {
    const auto rate = static_cast<float>(samples.framesPerSecond);
    const auto count = Nearest<std::size_t>(recipe.seconds * rate);
    if (startPitch <= Rest) return samples.values.resize(samples.values.size() + count);

    Random chance(samples.values.size());
    float phase = 0;
    float hissAge = 1;
    float hiss = 0;
    for (std::size_t index = 0; index < count; ++index) {
        const float time = static_cast<float>(index) / rate;
        const float cycles = startPitch * std::pow(endPitch / startPitch, time / recipe.seconds) / rate;
        phase = std::fmod(phase + cycles, 1.f);
        hissAge += cycles * HissesPerCycle;
        if (hissAge >= 1) {
            hiss = chance.Real(-1, 1);
            hissAge = 0;
        }
        const float value = Lerp(WaveAt(recipe.wave, phase), hiss, recipe.noise) * LoudnessAt(recipe, time);
        samples.values.push_back(Whole<std::int16_t>(value * 32767));
    }
}

}  // namespace

void SoundRecipe::Describe(ClassList<SoundRecipe>& it) {
    FIELDS(wave, seconds, pitch, endPitch, noise, attack, fade, volume, notes);
}

Samples SoundRecipe::Synthesise() const {
    std::vector<std::string> tune = Split(notes, ' ');
    std::erase(tune, "");
    const float length = seconds * static_cast<float>(std::max<std::size_t>(tune.size(), 1));
    if (!(length > 0 && length <= LongestSeconds)) Fail("seconds: it must last above 0 and at most {}", LongestSeconds);

    Samples samples;
    if (tune.empty()) AppendTone(samples, *this, pitch, endPitch > 0 ? endPitch : pitch);
    for (const std::string& note : tune) AppendTone(samples, *this, PitchOf(note), PitchOf(note));
    return samples;
}

}  // namespace engine
