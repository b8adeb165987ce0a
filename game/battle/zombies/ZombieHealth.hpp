#pragma once

namespace game {

/// What hits have left of a zombie.
struct ZombieHealth {
    int curTotalHP = 0;
    /// A part whose row gives it no hit points has the largest number, and cannot be destroyed.
    int curHeadHP = 0, curBodyHP = 0, curLArmHP = 0, curRArmHP = 0, curLLegHP = 0, curRLegHP = 0;

    /// Limbs lost.
    int numOfDeadPart() const { return (curLArmHP < 1) + (curRArmHP < 1) + (curLLegHP < 1) + (curRLegHP < 1); }
};

}  // namespace game
