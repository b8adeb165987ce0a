#pragma once

namespace game {

/// What a zombie is doing. The animation tables compare "CurrentStatus" with these numbers.
enum class ZombieState {
    None,
    Idle,
    Move,
    Attack,
    BeHit,
    Dead,
    ChangeState,  ///< between two body layers: going down to crawl, or losing its shield
    Appear,
    ClimbUp,
    ClimbDown,
    Jump,
    Throw,
    Buff,
    Howl,
    Run,
    Increase,
    PowHit,
    MoveBack,
    PowFail,
    HowlBack,
    WaitingToAttack,
    Stand,
    Landing,
    StepUpFenceAndJump,
    JumpEnd,
    DropItem,
    PickUpItem,
};

}  // namespace game
