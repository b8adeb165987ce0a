#include "game/ui/SceneManager.hpp"

#include "game/loading/LoadingManager.hpp"

namespace game {

void SceneManager::Describe(ClassList<SceneManager>& it) { FIELDS(uiLoading); }

void SceneManager::OnStart() {
    if (uiLoading) uiLoading->SetOn(false);
}

void SceneManager::LoadScene(SceneID scene) { Scenes::Load(static_cast<int>(scene)); }

void SceneManager::LoadSceneWithLoading(SceneID scene) { LoadingManager::instance()->LoadToScene(scene, ""); }

SceneID SceneManager::GetCurrentScene() { return static_cast<SceneID>(Scenes::CurrentIndex()); }

}  // namespace game
