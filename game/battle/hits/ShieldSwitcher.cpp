/*
 * Takes a shield from idle through rising, standing and sinking back to idle. State changes go
 * through `Enter`, which restarts the timer and shows either the shield or the sphere, while
 * `OnFrame` advances the timer and the width. A bullet hit counts only in the idle state.
 */
#include "game/battle/hits/ShieldSwitcher.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/physics/Collider.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {

void ShieldSwitcher::Describe(ClassList<ShieldSwitcher>& it) {
    FIELDS(shield, sphere, sphereCol, FADE_TIME, SHIELD_TIME);
    METHODS(OnBulletHit);
}

void ShieldSwitcher::OnBulletHit() {
    if (state == State::IDLE) Enter(State::FADE_IN);
}

void ShieldSwitcher::OnFrame() {
    timer += Clock::FrameTime();
    // At 0.125 of 0.5 seconds the share is 0.25. A fade time of 0 gives 1 at once and is never
    // divided by.
    const float faded = timer < FADE_TIME ? timer / FADE_TIME : 1;
    switch (state) {
    case State::IDLE: break;
    case State::FADE_IN:
        ShowRaised(faded);
        if (timer >= FADE_TIME) Enter(State::SHIELD);
        break;
    case State::SHIELD:
        if (timer >= SHIELD_TIME) Enter(State::FADE_OUT);
        break;
    case State::FADE_OUT:
        ShowRaised(1 - faded);
        if (timer >= FADE_TIME) Enter(State::IDLE);
        break;
    }
}

void ShieldSwitcher::Enter(State next) {
    state = next;
    timer = 0;
    const bool isDown = state == State::IDLE;
    // Flattened before it is switched on, so that it does not show at its former size until the
    // next frame sets the width.
    if (state == State::FADE_IN) shield->SetLocalScale(0);
    shield->SetOn(!isDown);
    sphere->SetOn(isDown);
    sphereCol->SetOn(isDown);
}

void ShieldSwitcher::ShowRaised(float share) { shield->SetLocalScale({ZUtil::easeOutQuad(share, 0, 1, 1), 1, 1}); }

}  // namespace game
