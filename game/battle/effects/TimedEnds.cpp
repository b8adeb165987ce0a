#include "game/battle/effects/TimedEnds.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/hud/ShotPopup.hpp"

namespace game {

void DestroyIgnoreTimeScale::SetupTime(float time) { curTime = Clock::RealTime() + time; }

void DestroyIgnoreTimeScale::OnFrame() {
    if (Clock::RealTime() > curTime) Object().Destroy();
}

void AutoDestroyObj::Describe(ClassList<AutoDestroyObj>& it) { FIELDS(time); }

void AutoDestroyObj::OnFrame() {
    elapsedTime += Clock::FrameTime();
    if (elapsedTime >= time) Object().Destroy();
}

void AutoDespawn::Describe(ClassList<AutoDespawn>& it) { FIELDS(timeAlive); }

void AutoDespawn::Init(Ref<ShotPopup> owner) {
    shotPopup = owner;
    currentState = state::Alive;
    time = 0;
}

void AutoDespawn::OnFrame() {
    if (currentState == state::Alive) {
        time += Clock::FrameTime();
        if (time >= timeAlive) currentState = state::Dead;
    } else if (currentState == state::Dead) {
        currentState = state::None;
        if (shotPopup) shotPopup->Despawn(Object());
    }
}

}  // namespace game
