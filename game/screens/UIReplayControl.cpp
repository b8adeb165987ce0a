/*
 * Makes the restart panel at initialisation and passes requests to show it on, ignoring their
 * parameters.
 */
#include "game/screens/UIReplayControl.hpp"

#include "game/screens/UIReplay.hpp"

namespace game {

Ref<SceneObject> UIReplayControl::Init() {
    guiReplay = MakeScreen<UIReplay>();
    return GuiController::Init();
}

void UIReplayControl::Show(const Values& /*params*/) { guiReplay->Show(); }

}  // namespace game
