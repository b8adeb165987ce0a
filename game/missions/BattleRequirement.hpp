#pragma once

namespace game {

enum class BattleRequirementType {
    Gun_Riffle,
    Gun_ShotGun,
    Pow_Damage,
    Pow_Accuracy,
    Pow_Clipsize,
    Pow_Firerate,
    Pow_Stability
};

enum class BattleRequirementStatus { Pass, Warning, Retricted };

/// One thing that a mission asks of a gun, and how a gun stands to it.
struct BattleRequirement {
    BattleRequirementType type{};
    BattleRequirementStatus status{};
    float value = 0;             ///< the threshold, as the stat bars show it; 0 for a class of gun
    bool isAlternative = false;  ///< the class of gun before it would do as well

    bool IsPassed() const { return status == BattleRequirementStatus::Pass; }
    bool operator==(const BattleRequirement&) const = default;
};

/// The order in which requirements are shown: the worst first, and of equal ones the class of gun before its stats.
inline bool IsMoreUrgent(const BattleRequirement& one, const BattleRequirement& other) {
    return one.status != other.status ? one.status > other.status : one.type < other.type;
}

}  // namespace game
