#pragma once

#include <span>
#include <string_view>

#include "game/battle/zombies/StateMachine.hpp"
#include "game/battle/zombies/states/ZombieState.hpp"

namespace engine {
class Animator;
}  // namespace engine

namespace game {

class ZombieBase;

/// What an animator calls a state, or the trigger that leads to it.
struct AnimatorName {
    std::string_view name;
    ZombieState state;
};

/// A boss's states, tied to its animator. The boss sets triggers, the graph decides which clip follows, and each frame
/// the machine follows the graph:
///
///     void Boss::OnFrame() {
///         if (!StepSetUp()) return;
///         StepFrame();
///         sm.Follow(States);
///         sm.Update(Clock::FrameTime());
///     }
///
/// Without an animator it takes no trigger and follows nothing.
class BossMachine : public StateMachine {
public:
    Ref<Animator> animator;

    /// Begins a life: no state, and `moving`, which may be none, at the start of its graph with no trigger set.
    void Begin(Ref<Animator> moving);
    /// Gives a state its handler, a method that takes the phase. It replaces that of an earlier life.
    template <class Holder, class Method>
    void Handle(ZombieState state, Holder* holder, Method method) {
        RegisterState(static_cast<int>(state), holder, method, true);
    }

    bool Is(ZombieState state) const { return IsCurrentState(static_cast<int>(state)); }
    bool Was(ZombieState state) const { return prev_state() == static_cast<int>(state); }
    void Switch(ZombieState state) { SwitchState(static_cast<int>(state)); }

    /// The name of the animator's state, and the passes through its clip.
    std::string_view Shown() const;
    float ShownTime() const;
    /// Switches to the state that the animator shows, if `names` has it.
    void Follow(std::span<const AnimatorName> names);

    /// Sets the trigger that `triggers` gives for a state, if any.
    void Trigger(std::span<const AnimatorName> triggers, ZombieState state) const;
    void Trigger(std::string_view trigger) const;
    void ClearTrigger(std::string_view trigger) const;

    /// Plays the clips as much slower or faster than usual as the boss moves.
    void KeepPaceWith(const ZombieBase& boss) const;
};

}  // namespace game
