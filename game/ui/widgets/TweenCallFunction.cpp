/*
 * Gets the tween for an object and a duration and restarts it before handing it back, so the
 * caller receives it already begun.
 */
#include "game/ui/widgets/TweenCallFunction.hpp"

#include "engine/core/ClassList.hpp"

namespace game {

void TweenCallFunction::Describe(ClassList<TweenCallFunction>& it) { FIELDS(from, to); }

Ref<TweenCallFunction> TweenCallFunction::Begin(Ref<SceneObject> object, float seconds, const Vec3& /*position*/) {
    const Ref<TweenCallFunction> tween = Of<TweenCallFunction>(object, seconds);
    tween->Restart();
    return tween;
}

}  // namespace game
