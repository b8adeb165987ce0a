#pragma once

#include "engine/tween/WidgetTween.hpp"
#include "game/Game.hpp"

namespace game {

/// A widget tween that moves nothing: it is there for its duration and its `finished`.
class TweenCallFunction : public WidgetTween {
public:
    Vec3 from, to;  ///< of no effect

    /// Plays the object's tween of this kind from its start, and adds one if there is none.
    static Ref<TweenCallFunction> Begin(Ref<SceneObject> object, float seconds, const Vec3& position);

    Vec3 position() const { return Object().LocalPosition(); }
    void SetPosition(const Vec3& place) { Object().SetLocalPosition(place); }

    static void Describe(ClassList<TweenCallFunction>& it);
};

}  // namespace game
