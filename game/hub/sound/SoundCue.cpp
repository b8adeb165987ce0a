/*
 * Plays a component's sound through SoundManager, once or as a loop. A single sound is armed on
 * enable and fired by the next frame; a loop gets its own source, which follows the effects
 * setting.
 */
#include "game/hub/sound/SoundCue.hpp"

#include <utility>

#include "engine/audio/SoundSource.hpp"
#include "engine/core/ClassList.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void SoundCue::Describe(ClassList<SoundCue>& it) {
    FIELDS(sound, loops);
    METHODS(PlaySound);
}

void SoundCue::OnFrame() {
    if (loops) return KeepPlaying();
    if (std::exchange(isDue, false)) PlaySound(sound);
}

/// The player may change the setting meanwhile.
void SoundCue::KeepPlaying() {
    if (!lasting) {
        lasting = Object().Add<SoundSource>();
        lasting->sound = SoundManager::instance()->GetFreeAudioClip(sound);
        lasting->loop = lasting->playOnEnable = true;
        lasting->Play();
    }
    // Checked in each frame; playOnEnable makes the loop sound again when the setting returns.
    lasting->SetOn(SoundManager::AreEffectsOn());
}

void SoundCue::PlaySound(const std::string& path) { SoundManager::instance()->PlayAudio2D(path); }

}  // namespace game
