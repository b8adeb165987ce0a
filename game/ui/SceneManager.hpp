#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/hub/enums/SceneID.hpp"

namespace game {

/// The two ways of changing the scene. It stands on the hub's object "SceneManager", above the loading manager.
class SceneManager : public Component {
public:
    Ref<SceneObject> uiLoading;  ///< an overlay that is switched off at the start; may be none

    /// Without the loading screen, and without the events that screens follow.
    static void LoadScene(SceneID scene);
    static void LoadSceneWithLoading(SceneID scene);
    static SceneID GetCurrentScene();

    static void Describe(ClassList<SceneManager>& it);

private:
    void OnStart() override;
};

}  // namespace game
