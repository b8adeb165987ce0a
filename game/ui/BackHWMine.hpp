#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Makes the back key click the button that it stands on. The active ones form a stack, `ZSystem::listBtnBack`, and
/// only the topmost answers. While a tutorial step holds the player the key does nothing, unless it is this button that
/// the guide asks for.
class BackHWMine : public Component {
public:
    bool isNeedBack = true;  ///< when false the button takes the key and does nothing

    static void AddBack(Ref<SceneObject> button);
    static void SubBack(Ref<SceneObject> button);

    /// The button that answers the key; none when no screen is open.
    static Ref<SceneObject> lastBackActive();

    static void Describe(ClassList<BackHWMine>& it);

private:
    void OnEnable() override { AddBack(Object()); }
    void OnDisable() override { SubBack(Object()); }
    void OnFrame() override;
};

}  // namespace game
