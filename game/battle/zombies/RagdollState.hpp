#pragma once

namespace game {

/// The kinds of death that turn a zombie into a ragdoll; a set of bits.
enum class RagdollState {
    None = 0,
    DeadNormally = 1,
    DeadByShortGun = 2,    ///< by the chance and within the reach of the gun's push
    DeadSpecialState = 4,  ///< while it appears, climbs a fence or changes its gait
    DeadBySkill = 8,
    All = 15,
};

constexpr RagdollState operator|(RagdollState a, RagdollState b) {
    return static_cast<RagdollState>(static_cast<int>(a) | static_cast<int>(b));
}

constexpr bool Allows(RagdollState set, RagdollState death) {
    return (static_cast<int>(set) & static_cast<int>(death)) != 0;
}

}  // namespace game
