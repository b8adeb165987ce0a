#pragma once

#include <functional>
#include <map>
#include <memory>

#include "engine/core/Event.hpp"
#include "game/Game.hpp"

namespace game {

/// Numbered states with one handler each, for behaviour that is written by hand. Its owner steps it.
///
///     sm.RegisterState(Charging, this, &Boss::StateCharging);  // void StateCharging(StateMachine&, Phase)
///
/// A handler may switch: that switch runs to its end first, so the handler should return right after it.
class StateMachine {
public:
    enum class Phase { Enter, Update, Exit };
    using State = std::function<void(StateMachine&, Phase)>;

    explicit StateMachine(Ref<Tracked> owner = nullptr) : Owner(owner) {}
    StateMachine(const StateMachine&) = delete;

    const Ref<Tracked> Owner;             ///< may be none
    Event<StateMachine&> OnStateChanged;  ///< after the new state was entered

    /// Both are -1 before the first switch.
    int cur_state() const { return current; }
    int prev_state() const { return previous; }
    bool IsCurrentState(int key) const { return key == current; }
    /// The time step of the last `Update`.
    float deltaTime() const { return step; }

    /// A key that has a handler keeps it, which is logged, unless `allowOverride`.
    void RegisterState(int key, State state, bool allowOverride = false);
    /// The same for a method of `holder`, who must outlive the machine. It may take the phase alone.
    template <class Holder, class... Parameters>
    void RegisterState(int key, Holder* holder, void (Holder::*method)(Parameters...), bool allowOverride = false) {
        const auto state = [holder, method](StateMachine& machine, Phase phase) {
            if constexpr (sizeof...(Parameters) == 1) {
                (holder->*method)(phase);
            } else {
                (holder->*method)(machine, phase);
            }
        };
        RegisterState(key, state, allowOverride);
    }

    /// Does nothing for the current key. A negative or unknown key is a state without a handler.
    void SwitchState(int key);
    void Update(float seconds);
    void UpdatePhase(Phase phase);

private:
    int current = -1;
    int previous = -1;
    float step = 0;
    // Shared, so that a handler outlives being replaced from inside its own run.
    std::shared_ptr<State> active_state;
    std::map<int, std::shared_ptr<State>> states;
};

}  // namespace game
