#pragma once

#include "engine/core/Random.hpp"

// What a state manager tells the animation machine. The animation tables hold these as numbers: keep their order.

namespace game {

/// The body layer that a state manager serves.
enum class StateManagerID {
    None,
    Normal,
    Crawl,
    BringShield,
    Fly,
    CrawlCeiling,
    Boss,
    Dog,
    Desmodus,
    Boomer,
    Troll,
    Toad,
    Butcher,
    Scientist,
    Chief,
    Queen = Chief,
};

/// What keeps one action from cutting another short; a set of bits.
enum class AnimLock {
    None = 0,
    BeHitting = 1,
    BeingDead = 2,
    Attacking = 4,
    ChangingState = 8,
    Disappear = 16,  ///< climbing, or jumping down from a way point
    Appear = 32,
    Jumping = 64,
    Howl = Jumping | Appear,
    HowlBack = Jumping | Appear | Disappear,
    All = 127,
};

constexpr AnimLock operator|(AnimLock a, AnimLock b) {
    return static_cast<AnimLock>(static_cast<int>(a) | static_cast<int>(b));
}

/// The reaction to a hit or a death that no body part decides.
enum class AnimSkill {
    None,
    Fire,
    Ice,
    Lightning,
    SpecState,  ///< killed while it appeared, climbed or changed its layer
    FireMiniGrenade,
    FireSpecal,
    OnFire1,
    OnFire2,
    OnFire3,
    Butcher1,
    Butcher2,
    RunOutAmor,
};

enum class AnimStrength { Normal, NormalExplode, Strong, StrongExplode };

/// The gait.
enum class AnimMoveType {
    None,
    MoveWalk1,
    MoveWalk2,
    MoveWalk3,
    MoveWalkFast1,
    MoveWalkFast2,
    MoveWalkFast3,
    MoveRun1,
    MoveRun2,
    MoveRun3,
    MoveRunAttack,
};

enum class AnimAttackType {
    None,
    LeftHandDown,
    LeftHandUp,
    RightHandDown,
    RightHandUp,
    Head,
    Knife1,
    Knife2,
    Gun1,
    Gun2,
    Throw_Poison,
    RightHandStick,
};

enum class AnimAppearType {
    None,
    ClimbUp,
    CreepOut,
    FallDown,
    JumpLeft,
    JumpRight,
    Jump_Window1,
    Jump_Window2,
    Jump_Window3,
    Jump_Window4,
    Jump,
    Angry,
    Jump_Tube,
    Jump_Container,
    Jump_Railing,
};

enum class AnimDeadType {
    None,
    DeadHeadType1,
    DeadHeadType2,
    DeadHeadType3,
    DeadBodyUpperType1,
    DeadBodyUpperType2,
    DeadBodyUpperType3,
};

enum class AnimIdleType { None, Idle1, Idle2, Idle3 };

/// One of the members from `first` to `last`, by chance.
template <class Variant>
Variant DrawBetween(Variant first, Variant last) {
    return static_cast<Variant>(engine::Random::Shared().Between(static_cast<int>(first), static_cast<int>(last)));
}

}  // namespace game
