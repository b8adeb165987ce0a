#include "game/screens/options/SoundProcssBar.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void SoundProcssBar::Describe(ClassList<SoundProcssBar>& it) {
    FIELDS(soundLenghtTime);
    METHODS(OnSliderChange);
}

/// Real time: the settings are also the menu of a paused battle.
void SoundProcssBar::OnFrame() {
    if (!checkSliding) return;
    countTime += Clock::RealFrameTime();
    if (countTime <= soundLenghtTime) return;
    SoundManager::instance()->PlayAudio2D(soundName);
    countTime = 0;
    checkSliding = false;
}

}  // namespace game
