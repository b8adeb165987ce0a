#pragma once

#include "engine/core/OrderedMap.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// For developers, in a paused battle: shows or hides whole groups of its scene, and switches the sounds. Its buttons
/// are white while what they stand for is on.
class UIShowHideModel : public Component {
public:
    Ref<SceneObject> btnzombie, btnfence, btnwall, btngun, btnsoundbkg, btnsoundeff;
    Ref<SceneObject> goScene, goFence, goGun, goAllZombie;  ///< the groups; a scene may lack one

    void Show();
    /// Acts on the name of what was clicked.
    void OnClick(Ref<SceneObject> clicked);

    static void Describe(ClassList<UIShowHideModel>& it);

private:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

    bool IsSwitchedOn(Ref<SceneObject> button) const;
    void Switch(Ref<SceneObject> button, bool on);
    void RefreshGameBySetting();

    OrderedMap<Ref<SceneObject>, bool> dicMapValue;  ///< a button that is not in it is on
};

class UIShowHideModelControl : public GuiController {
public:
    Ref<UIShowHideModel> guiEvent;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
};

}  // namespace game
