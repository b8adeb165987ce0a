#pragma once

#include <vector>

#include "game/framework/SingletonMono.hpp"

namespace game {

class FastCollider;

/// The capsules of a battle scene's walls, which stop an ability's bullet. They go when the next load begins.
class FastColliderWallGroup : public SingletonMono<FastColliderWallGroup> {
public:
    std::vector<Ref<FastCollider>> fastcollider;

    /// Marks the shapes below it as walls, and moves them under the zombie pool, where abilities look for targets.
    void InitMe();

    static void Describe(ClassList<FastColliderWallGroup>&) {}

private:
    void LoadingSceneStart();
};

}  // namespace game
