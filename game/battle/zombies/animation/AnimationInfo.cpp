/*
 * Finds the blow by searching the state's name for words, the side before the height, so "Head"
 * counts only without "Left" or "Right".
 */
#include "game/battle/zombies/animation/AnimationInfo.hpp"

#include "engine/core/Text.hpp"

namespace game {

eAttackAnimation AnimationInfo::GetAttackAnimation() const {
    using enum eAttackAnimation;
    const auto says = [this](std::string_view word) { return engine::Contains(stateName, word); };
    if (says("Left")) return says("Up") ? LeftHandUp : LeftHandDown;
    if (says("Right")) return says("Up") ? RightHandUp : RightHandDown;
    return says("Head") ? Head : Throw;
}

}  // namespace game
