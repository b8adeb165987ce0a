#pragma once

#include "game/battle/zombies/states/ZombieState.hpp"
#include "tests/game/battle/zombies/Kinds.hpp"

namespace game {

/// Runs, with a player whose wounds heal at once, until the machine of a boss or head is in that state.
template <class Owner>
bool AwaitState(Ref<Owner> owner, ZombieState state) {
    PlayerController& player = Player();
    const auto isThere = [&] {
        player.SetCurHP(player.maxHP());
        return owner->sm.Is(state);
    };
    return RunUntil(isThere, FramesOfLongFight);
}

}  // namespace game
