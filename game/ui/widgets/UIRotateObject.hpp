#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A turntable: it spins models about the vertical, and a drag on its object flings it.
class UIRotateObject : public Component {
public:
    std::vector<Ref<SceneObject>> Target;
    int RotateSpeed = 20;  ///< degrees a second at rest
    float Brave = 20;      ///< by how much the speed comes back to that in a second
    float Factor = 1;      ///< the speed that one unit of a drag gives

    /// Turns the models to the front, and goes on at the resting speed.
    void ResetRotate();
    void OnDrag(Vec2 movement);

    static void Describe(ClassList<UIRotateObject>& it);

private:
    void OnCreate() override { curSpeed = RestingSpeed(); }
    void OnFrame() override;

    float RestingSpeed() const { return static_cast<float>(RotateSpeed); }
    void TurnTargets();

    float curRotY = 0;       ///< degrees
    float curDirRotate = 1;  ///< 1 or -1
    float curSpeed = 0;
};

}  // namespace game
