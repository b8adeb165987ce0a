#include "game/hub/sound/SoundCue.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void SoundCue::Describe(ClassList<SoundCue>& it) {
    FIELDS(sound);
    METHODS(PlaySound);
}

void SoundCue::OnFrame() {
    if (std::exchange(isDue, false)) PlaySound(sound);
}

void SoundCue::PlaySound(const std::string& path) { SoundManager::instance()->PlayAudio2D(path); }

}  // namespace game
