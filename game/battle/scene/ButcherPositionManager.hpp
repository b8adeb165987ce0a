#pragma once

#include <vector>

#include "game/framework/ManualSingletonMono.hpp"

namespace game {

/// The places between which the butcher jumps, in a scene that has them. A second one destroys its own object.
class ButcherPositionManager : public ManualSingletonMono<ButcherPositionManager> {
public:
    Ref<SceneObject> AppearPos;
    std::vector<Ref<SceneObject>> MovingCheckPoint;  ///< the first is within a knife's reach of the player
    std::vector<Ref<SceneObject>> GunAttackPos;
    Ref<SceneObject> Target;  ///< its axes spread what is thrown at the player

    /// Whether a position is at that point of `GunAttackPos`.
    bool IsAtPos(const Vec3& position, std::size_t index) const;

    static void Describe(ClassList<ButcherPositionManager>& it);

private:
    void OnCreate() override;
};

}  // namespace game
