#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Tween;
}

namespace game {

class FastCollider;

/// A mark on the screen that follows one hit shape. It lets go by itself when that shape's zombie is dead.
class AutoTargetCrosshair : public Component {
public:
    Ref<SceneObject> crosshair;  ///< what is seen of it: a child, shown while the target is in front of the player

    bool isFree() const { return !myTarget; }
    /// Does nothing unless it is free. Marks with a higher `order` lie further back.
    void SetTarget(Ref<FastCollider> target, int order);
    /// Lets go, if that is what it follows.
    void DisableTarget(Ref<FastCollider> target);
    void UpdateTargetPosition();
    /// Hides it.
    void Visible();

    static void Describe(ClassList<AutoTargetCrosshair>& it);

private:
    void OnCreate() override { Visible(); }
    void OnFrame() override;

    Ref<FastCollider> myTarget;
    Ref<Tween> tweener1;
    int zOrder = 0;
};

}  // namespace game
