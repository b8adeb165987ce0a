#pragma once

#include "game/battle/zombies/states/AnimTypes.hpp"

namespace game {

/// Gaits of one pace, which follow each other in `AnimMoveType`.
struct GaitRange {
    AnimMoveType first, last;

    AnimMoveType Draw() const { return DrawBetween(first, last); }
};

/// The second of them has no name of its own.
inline constexpr GaitRange ChargingGaits{AnimMoveType::MoveRunAttack,
                                         AnimMoveType{static_cast<int>(AnimMoveType::MoveRunAttack) + 1}};

/// The walks, the fast walks or the runs.
constexpr GaitRange GaitsFor(float moveSpeed) {
    using enum AnimMoveType;
    constexpr float WalkLimit = 1.1f, FastWalkLimit = 2;
    if (moveSpeed <= WalkLimit) return {MoveWalk1, MoveWalk3};
    return moveSpeed <= FastWalkLimit ? GaitRange{MoveWalkFast1, MoveWalkFast3} : GaitRange{MoveRun1, MoveRun3};
}

}  // namespace game
