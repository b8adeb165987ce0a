#pragma once

#include "game/battle/zombies/obstacles/SwayingObject.hpp"

namespace game {

/// A glass tank that a zombie breaks out of. The scene gives its object the `Tag`.
class ObjTube : public BreakableObject {
public:
    Ref<SceneObject> ShowObj;            ///< what is left of it
    Ref<SceneObject> PoisonWaterEffect;  ///< its children are particle effects, used in turn

    void Broken(const SceneObject& zombie);
    /// After so many seconds, unless another zombie is quicker.
    void Broken(Ref<SceneObject> zombie, float delay) { Run(BrokenDelay(zombie, delay)); }

    static void Describe(ClassList<ObjTube>& it);

private:
    Routine BrokenDelay(Ref<SceneObject> zombie, float delay);

    // All tubes take turns with their effects.
    static inline Static<int> curEffectIndex;
    static inline Static<int> curWaterEffectIndex;
};

}  // namespace game
