#include "game/battle/zombies/bosses/BossMachine.hpp"

#include <algorithm>

#include "engine/animation/Animator.hpp"
#include "game/battle/zombies/ZombieBase.hpp"

namespace game {

void BossMachine::Begin(Ref<Animator> moving) {
    SwitchState(-1);
    animator = moving;
    if (!animator) return;
    animator->Restart();
    animator->speed = 1;
}

std::string_view BossMachine::Shown() const { return animator ? animator->State() : std::string_view(); }

float BossMachine::ShownTime() const { return animator ? animator->StateTime() : 0; }

void BossMachine::Follow(std::span<const AnimatorName> names) {
    const auto shown = std::ranges::find(names, Shown(), &AnimatorName::name);
    if (shown != names.end()) Switch(shown->state);
}

void BossMachine::Trigger(std::span<const AnimatorName> triggers, ZombieState state) const {
    const auto trigger = std::ranges::find(triggers, state, &AnimatorName::state);
    if (trigger != triggers.end()) Trigger(trigger->name);
}

void BossMachine::Trigger(std::string_view trigger) const {
    if (animator) animator->Trigger(trigger);
}

void BossMachine::ClearTrigger(std::string_view trigger) const {
    if (animator) animator->ClearTrigger(trigger);
}

void BossMachine::KeepPaceWith(const ZombieBase& boss) const {
    if (animator) animator->speed = boss.originalSpeed > 0 ? boss.moveSpeed / boss.originalSpeed : 1;
}

}  // namespace game
