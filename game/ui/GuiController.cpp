#include "game/ui/GuiController.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/core/Error.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void GuiController::Describe(ClassList<GuiController>& it) {
    FIELDS(PrefabPath, PrefabName, autoDeactiveOnLoadMap, autoDeactiveOnLoadMapEnd, autoDestroyOnLoad);
}

void GuiController::CopyTemplate() {
    const Ref<Template> original = Resources::Get<Template>(PrefabPath + PrefabName);
    if (!original) Fail("there is no template {}{}", PrefabPath, PrefabName);
    // An earlier `Init` that failed half-way has left its screen behind.
    if (guiObject) guiObject->DestroyNow();
    guiObject = Scenes::Copy(original);
}

Ref<SceneObject> GuiController::Init() {
    const Ref<LoadingManager> loading = LoadingManager::instance();
    loading->LoadingSceneStart.AddSingle(this, &GuiController::LoadingSceneStart);
    loading->LoadingSceneEnd.AddSingle(this, &GuiController::LoadingSceneEnd);
    return guiObject;
}

void GuiController::LoadingSceneStart() {
    const bool isMap = ZSystem::instance()->curSceneID == SceneID::Map;
    if (autoDestroyOnLoad || (isMap && autoDeactiveOnLoadMap)) DestroyThisUI();
}

void GuiController::LoadingSceneEnd() {
    if (autoDeactiveOnLoadMapEnd && ZSystem::instance()->curSceneID == SceneID::Map) DestroyThisUI();
}

void GuiController::DestroyThisUI() {
    if (guiObject) Hide({});
    GuiManager::instance()->RemoveGuiObject(this);
    if (guiObject) guiObject->DestroyNow();

    const Ref<LoadingManager> loading = LoadingManager::instance();
    loading->LoadingSceneStart.Remove(this, &GuiController::LoadingSceneStart);
    loading->LoadingSceneEnd.Remove(this, &GuiController::LoadingSceneEnd);
}

}  // namespace game
