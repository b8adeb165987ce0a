#pragma once

#include <compare>
#include <functional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "game/battle/zombies/animation/AnimationVars.hpp"

namespace game {

/// Compares a variable of type `T` with a constant.
template <class T>
struct AnimationConditionDataType {
    AnimVariable varName;
    T value;
    std::string operation;
};

/// Holds in one state only, once so many seconds have passed in it.
struct AnimationConditionDataExitTime {
    int stateID;
    float exitTime;
};

using AnimationConditionData = std::variant<AnimationConditionDataType<bool>, AnimationConditionDataType<int>,
                                            AnimationConditionDataType<float>, AnimationConditionDataExitTime>;

/// What must hold for a transition to be taken: all the items of a text such as
///
///     <int><CurrentStatus><==><3>,<int><AttackType><!=><0>,<ExitTime><12>
///
/// The angle brackets only separate, and swallow those of an operator: a text can say "=", "==" and "!=" alone.
class AnimationConditions {
public:
    std::vector<AnimationConditionData> animConditions;

    /// An exit time is what `stateTime` answers for the state that it names, less `fadeLength`. An item of an unknown
    /// type is left out; one in a wrong form throws.
    AnimationConditions(std::string_view text, float fadeLength, const std::function<float(int)>& stateTime);

    /// A comparison with a variable that the zombie lacks fails, and is logged once.
    bool isEligible(const AnimationVars& vars) const;
    int count() const { return static_cast<int>(animConditions.size()); }

    /// Throws for an unknown operator.
    template <class T>
    static bool Compare(std::string_view op, T left, T right) {
        return Satisfies(op, left <=> right);
    }

private:
    static bool Satisfies(std::string_view op, std::partial_ordering order);
};

}  // namespace game
