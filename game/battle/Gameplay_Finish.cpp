#include <algorithm>

#include "engine/audio/SoundSource.hpp"
#include "engine/core/Clock.hpp"
#include "engine/input/Input.hpp"
#include "game/battle/BattleProgress.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float FinishPace = 0.2f;
constexpr float FinishRealSeconds = 3.5f;
constexpr float FinishFadePerSecond = 2.5f;  ///< of the volume, in slowed time

}  // namespace

void Gameplay::SetLastHit() {
    if (IsFinishing()) return;
    // The arena's result comes at the last second.
    if (!isPvP()) progress->lastHit = eLastHit::Start;
    Hud()->OnFireBtnPressEvent(false);
    Player().gun->SetLastHit();
    Hud()->HideAll();
}

bool Gameplay::IsFinishing() const {
    return progress->lastHit == eLastHit::Start || progress->lastHit == eLastHit::Run;
}

bool Gameplay::IsRunLastHit() const { return progress->lastHit != eLastHit::End; }

void Gameplay::RunFinish() {
    // A battle can be won in the very frame of a pause, and ends after it.
    if (Clock::Scale() <= 0) return;
    // The HUD, which captures the mouse in a battle, is hidden now. No pointer may stand in the picture.
    Input::KeepMouseCaptured();
    float& volume = SoundSource::Listener().volume;
    if (progress->lastHit == eLastHit::Start) {
        progress->lastHit = eLastHit::Run;
        progress->timeLastHit = 0;
        progress->volumeBakup = volume;
        return Clock::SetScale(FinishPace);
    }
    volume = std::max(volume - FinishFadePerSecond * Clock::FrameTime(), 0.f);
    progress->timeLastHit += Clock::RealFrameTime();
    if (progress->timeLastHit < FinishRealSeconds) return;

    AbandonFinish();
    progress->lastHit = eLastHit::End;
    Win();
}

/// The player can leave while the finish runs, and must not find the map slow and silent.
void Gameplay::AbandonFinish() {
    if (std::exchange(progress->lastHit, eLastHit::None) != eLastHit::Run) return;
    Clock::SetScale(1);
    // The game may be in the background, and would come back to the finish's pace.
    if (const Ref<ZSystem> hub = ZSystem::instance()) hub->curTimeScale = 1;
    SoundSource::Listener().volume = progress->volumeBakup;
}

}  // namespace game
