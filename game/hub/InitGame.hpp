#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The boot object of scene 0. At the start it loads the splash scene; once there is a hub, scene 0 is the world map
/// and it only removes its child "Camera".
class InitGame : public Component {
private:
    void OnCreate() override;
    Routine LoadSplash();

    Ref<SceneObject> logo;
};

}  // namespace game
