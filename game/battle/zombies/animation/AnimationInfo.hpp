#pragma once

#include <string_view>

namespace game {

enum class eAttackAnimation { LeftHandDown, LeftHandUp, RightHandDown, RightHandUp, Head, Throw };

/// A state of the animation machine, as its listeners see it.
struct AnimationInfo {
    std::string_view stateName;  ///< such as "Move.MoveWalk1"; the machine's names last as long as the program
    float speed = 1;             ///< of the state's clip at the moment of the switch

    bool IsName(std::string_view name) const { return stateName == name; }
    /// The blow that the name speaks of; `Throw` when it names none.
    eAttackAnimation GetAttackAnimation() const;
};

}  // namespace game
