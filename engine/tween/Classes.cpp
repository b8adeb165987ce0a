/*
 * Passes `WidgetTween` and five kinds of tween to `Class::List` in one call.
 */
#include "engine/tween/Classes.hpp"

#include "engine/tween/WidgetTweenKinds.hpp"

namespace engine {

void ListTweenClasses() {
    Class::List<WidgetTween, TweenPosition, TweenRotation, TweenScale, TweenAlpha, TweenColour>();
}

}  // namespace engine
