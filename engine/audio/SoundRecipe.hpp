#pragma once

#include <string>
#include <vector>

#include "engine/audio/Samples.hpp"
#include "engine/core/Class.hpp"

namespace engine {

/// Shapes one layer's tone. A *sweep* is a list of frequencies in hertz that is gone through evenly while the tone
/// lasts.
struct SoundFilter {
    enum class Pass { Low, Band, High };

    Pass pass = Pass::Low;
    std::vector<float> hertz{1000};  ///< a sweep
    float sharpness = 0.7f;          ///< 0.5 is gentle; 4 rings like a throat or a pipe, 200 like metal
    float volume = 1;

    static void Describe(ClassList<SoundFilter>& it);
};

/// One voice of a sound: a single tone, or the same tone for each of its `notes`.
struct SoundLayer {
    enum class Wave { Sine, Triangle, Square, Saw, Noise };

    Wave wave = Wave::Sine;
    std::vector<float> hertz{440};     ///< a sweep
    float start = 0;                   ///< seconds into the sound
    float seconds = 0.2f;              ///< how long the tone lasts
    float volume = 1;                  ///< against the other layers
    float attack = 0.001f;             ///< seconds in which the tone rises
    float release = 0.005f;            ///< its last seconds, in which it sinks to silence
    float decay = 0;                   ///< decibels that it loses, evenly, while it lasts; 60 is a full dying away
    float jitter = 0;                  ///< the share by which its pitch wanders
    float breath = 0;                  ///< the share of noise in it
    float rough = 0;                   ///< the share by which each cycle differs from the last, as in a hoarse throat
    float detune = 0;                  ///< above 0 a second tone sounds, higher by this share
    std::vector<SoundFilter> filters;  ///< they work side by side, and their outputs are added
    /// Above 0 the tone falls silent after so many seconds, and the filters ring on as struck metal, wood or bone does:
    /// each as loud as its `volume`, and longer the sharper it is. Their sum is scaled to a peak of 1.
    float strike = 0;

    /// Played one every `step` seconds: "A4" is 440 hertz, "#" sharpens, "A3+C4+E4" is a chord, "x" the layer's own
    /// pitch, "-" a rest. In a sound that loops they are repeated to its end.
    std::string notes;
    float step = 0.25f;

    static void Describe(ClassList<SoundLayer>& it);
};

/// A sound made of layers: the members of a ".sound.json" file. With `"like": "./Other"` a file begins as that recipe.
///
///     {"seconds": 0.6, "drive": 3, "room": 0.5, "layers": [
///       {"wave": "Noise", "seconds": 0.2, "decay": 50, "filters": [{"pass": "Low", "hertz": [7000, 300]}]},
///       {"wave": "Sine", "hertz": [160, 45], "seconds": 0.15, "decay": 40, "volume": 0.5}]}
struct SoundRecipe {
    float seconds = 0;   ///< the whole length at `speed` 1
    bool loops = false;  ///< what rings past the end is heard at the beginning
    std::vector<SoundLayer> layers;
    float drive = 0;         ///< how hard the sum is squeezed: 0 not at all, 3 for a shot
    float room = 0;          ///< seconds that the echo takes to die away; it has two sides, and so has the sound
    float roomShare = 0.2f;  ///< how loud the echo is
    float peak = 0.5f;       ///< the loudest sample, up to 1; the sound is scaled to it, so it never clips
    float speed = 1;         ///< higher and shorter, or lower and longer
    int seed = 0;            ///< of its noise and jitter
    int takes = 1;           ///< that are played in turn, each a little different: for what is heard again and again

    float Length() const { return seconds / speed; }

    /// Throws for a note that is none, and for a sound that is too long or too much work.
    void Check() const;

    /// The same samples for the same take, from 0, every time. The recipe must have passed `Check`.
    Samples Synthesise(int take = 0) const;

    static void Describe(ClassList<SoundRecipe>& it);
};

}  // namespace engine
