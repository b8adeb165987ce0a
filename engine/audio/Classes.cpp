/*
 * Lists the audio classes `Sound` and `SoundSource` with `Class`.
 */
#include "engine/audio/Classes.hpp"

#include "engine/audio/SoundSource.hpp"

namespace engine {

void ListAudioClasses() { Class::List<Sound, SoundSource>(); }

}  // namespace engine
