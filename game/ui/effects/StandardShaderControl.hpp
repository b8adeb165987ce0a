#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Lets a gun's golden glow swell and fade every three seconds. Nothing carries it.
class StandardShaderControl : public Component {
public:
    Ref<SceneObject> meshGun;  ///< carries the renderer

    static void Describe(ClassList<StandardShaderControl>& it);

private:
    void OnFrame() override;
};

}  // namespace game
