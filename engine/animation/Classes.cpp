/*
 * Hands the animation classes to `Class::List` in one call; a new one of them has to be added
 * there.
 */
#include "engine/animation/Classes.hpp"

#include "engine/animation/Animator.hpp"
#include "engine/animation/BoneCapsules.hpp"
#include "engine/animation/ClipPlayer.hpp"
#include "engine/animation/Spline.hpp"
#include "engine/animation/Timeline.hpp"

namespace engine {

void ListAnimationClasses() {
    Class::List<Clip, AnimatorGraph, ClipPlayer, Animator, Timeline, BoneCapsules, Spline>();
}

}  // namespace engine
