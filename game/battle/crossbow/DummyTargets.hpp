#pragma once

#include <vector>

#include "game/framework/SingletonMono.hpp"

// Points of a scene by which a boss could zigzag toward the player. No boss uses them.

namespace game {

/// A circle on the ground around its object. Nothing carries it.
class BossArea : public Component {
public:
    float radius = 0;
    Ref<SceneObject> target;

    /// Moves `target` to a point of the circle, drawn by chance.
    Ref<SceneObject> getTarget();

    static void Describe(ClassList<BossArea>& it);
};

/// Nothing carries it.
class DummyTarget : public Component {
public:
    float radius = 0;

    /// The square of the distance.
    float GetValueDistanceToPlayer(const SceneObject& player) const;
    /// Below `radius`.
    float RandomDistance() const;

    static void Describe(ClassList<DummyTarget>& it);
};

class DummyTargetManager : public SingletonMono<DummyTargetManager> {
public:
    std::vector<Ref<DummyTarget>> listDummyPath1, listDummyPath2;
    Ref<BossArea> bossArea;

    /// Changes to the other path, and gives its points that are nearer to `playerTarget` than `currTransform` is.
    std::vector<Ref<DummyTarget>> getListTarget(const SceneObject& currTransform, const SceneObject& playerTarget);

    static void Describe(ClassList<DummyTargetManager>& it);

private:
    int currPath = 1;
};

}  // namespace game
