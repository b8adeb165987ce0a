#include <algorithm>

#include "engine/audio/SoundSource.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float FinishPace = 0.2f;
constexpr float FinishRealSeconds = 3.5f;
constexpr float FinishFadePerSecond = 2.5f;  ///< of the volume, in slowed time

}  // namespace

void MainUIEvent::SetLastHit() {
    if (IsFinishing()) return;
    // The arena's result comes at the last second.
    if (!Gameplay::isPvP()) lastHit = eLastHit::Start;
    OnFireBtnPressEvent(false);
    Gun().SetLastHit();
    HideAll();
}

void MainUIEvent::UpdateLastHit() {
    if (lastHit == eLastHit::Run) return RunLastHit();
    if (lastHit != eLastHit::Start) return;
    lastHit = eLastHit::Run;
    timeLastHit = 0;
    Clock::SetScale(FinishPace);
    volumeBakup = SoundSource::Listener().volume;
}

void MainUIEvent::RunLastHit() {
    float& volume = SoundSource::Listener().volume;
    volume = std::max(volume - FinishFadePerSecond * Clock::FrameTime(), 0.f);
    if (Clock::Scale() > 0) timeLastHit += Clock::RealFrameTime();
    if (timeLastHit < FinishRealSeconds) return;

    AbandonLastHit();
    lastHit = eLastHit::End;
    Gameplay::instance()->Win();
}

/// The player can leave while the finish runs, and must not find the map slow and silent.
void MainUIEvent::AbandonLastHit() {
    if (std::exchange(lastHit, eLastHit::None) != eLastHit::Run) return;
    Clock::SetScale(1);
    // The game may be in the background, and would come back to the finish's pace.
    if (const Ref<ZSystem> hub = ZSystem::instance()) hub->curTimeScale = 1;
    SoundSource::Listener().volume = volumeBakup;
}

}  // namespace game
