#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Owns one screen, which it builds at its first showing and may lose at a scene load. Callers go through
/// `GuiManager::Show` and `Hide`; a derived class passes these on to its screen's component:
///
///     Ref<SceneObject> GiftCodeController::Init() {
///         giftCode = MakeScreen<GuiGiftCode>();
///         return GuiController::Init();
///     }
class GuiController : public Component {
public:
    std::string PrefabPath = "Prefab/UI/";
    std::string PrefabName;
    // Each destroys the screen.
    bool autoDeactiveOnLoadMap = true;      ///< when the map begins to load
    bool autoDeactiveOnLoadMapEnd = false;  ///< when the map has loaded
    bool autoDestroyOnLoad = false;         ///< when any scene begins to load
    Ref<SceneObject> guiObject;             ///< the screen; none until it is made

    /// Begins to follow scene loads and gives the screen. An override makes the screen first.
    virtual Ref<SceneObject> Init();
    virtual void Show(const Values& /*params*/) {}
    virtual void Hide(const Values& /*params*/) {}
    virtual void Reset(const Values& /*params*/) {}

    /// Hides the screen and destroys it at once; the next showing builds a new one.
    void DestroyThisUI();

    static void Describe(ClassList<GuiController>& it);

protected:
    /// Copies its template into `guiObject` and gives the component on its root. Throws when the template is missing.
    template <class Screen>
    Ref<Screen> MakeScreen() {
        CopyTemplate();
        return guiObject->Get<Screen>();
    }

private:
    void CopyTemplate();
    void LoadingSceneStart();
    void LoadingSceneEnd();
};

}  // namespace game
