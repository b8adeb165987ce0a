#pragma once

#include "game/battle/zombies/obstacles/SwayingObject.hpp"

namespace game {

/// A pane that the first zombie to touch it smashes.
class ObjWindow : public BreakableObject {
public:
    /// The splinters fly the way that the zombie faces.
    void Broken(const SceneObject& zombie);

private:
    void OnCreate() override;

    static inline Static<int> curEffectIndex;  ///< all windows take turns with their effects
};

}  // namespace game
