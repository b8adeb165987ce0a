#include "game/battle/zombies/StateMachine.hpp"

#include <utility>

namespace game {

void StateMachine::RegisterState(int key, State state, bool allowOverride) {
    if (states.contains(key) && !allowOverride) {
        Log::Error("State {} was registed!!!!", key);
        return;
    }
    states[key] = std::make_shared<State>(std::move(state));
}

void StateMachine::SwitchState(int key) {
    if (key == current) return;
    if (const auto left = std::exchange(active_state, nullptr)) (*left)(*this, Phase::Exit);

    previous = std::exchange(current, key);
    const auto entered = states.find(key);
    active_state = key >= 0 && entered != states.end() ? entered->second : nullptr;
    UpdatePhase(Phase::Enter);
    OnStateChanged.Raise(*this);
}

void StateMachine::Update(float seconds) {
    step = seconds;
    UpdatePhase(Phase::Update);
}

void StateMachine::UpdatePhase(Phase phase) {
    if (const auto running = active_state) (*running)(*this, phase);
}

}  // namespace game
