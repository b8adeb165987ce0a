#pragma once

#include <string>

#include "engine/audio/Samples.hpp"
#include "engine/core/Class.hpp"

namespace engine {

/// A placeholder sound in a few numbers: the members of a ".sound.json" file.
///
///     {"wave": "Saw", "seconds": 0.2, "pitch": 400, "endPitch": 60, "noise": 0.7, "fade": 3}    a shot
///     {"wave": "Triangle", "seconds": 0.25, "notes": "A2 C3 E3 - G#2 B2 E3 -"}                  a tune to loop
struct SoundRecipe {
    enum class Wave { Sine, Triangle, Square, Saw };

    Wave wave = Wave::Sine;
    float seconds = 0.2f;   ///< of the tone, or of each note
    float pitch = 440;      ///< hertz
    float endPitch = 0;     ///< where the pitch slides to; 0: it stays
    float noise = 0;        ///< the share of hiss, 0 to 1; the lower the pitch, the duller it is
    float attack = 0.005f;  ///< seconds in which a tone rises to full volume
    float fade = 1;         ///< how it dies away: 0 not at all, 1 evenly, more for a sharper fall
    float volume = 0.5f;    ///< 0 to 1
    std::string notes;      ///< played in turn in place of `pitch`: "A4" is 440 hertz, "#" sharpens, "-" is a rest

    /// The same samples every time. Throws for a note that is none, and for more than two minutes of sound.
    Samples Synthesise() const;

    static void Describe(ClassList<SoundRecipe>& it);
};

}  // namespace engine
