#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Marks a camera that shows a gun in a screen, so that the hub can switch all of them together. Nothing carries it
/// yet.
class CameraGun3D : public Component {
public:
    static void Describe(ClassList<CameraGun3D>&) {}

private:
    void OnStart() override;
};

}  // namespace game
