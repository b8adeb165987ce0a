#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A button that is grey or lit: a star of the rating box. The look that is not shown stands edge-on, so that it stays
/// hidden when a whole screen is switched on.
class TongleButton : public Component {
public:
    Ref<SceneObject> normalMode;
    Ref<SceneObject> hilightMode;
    int btnTongleId = 0;
    bool IsNormalGrayMode = true;

    void ForceSingleMode(bool isGrayMode);
    void Tongle() { ForceSingleMode(!IsNormalGrayMode); }
    void ResetToDefaultStage() { ForceSingleMode(true); }
    bool IsHilightMode() const { return !IsNormalGrayMode; }
    /// Hands the tap to the message box.
    void ButtonOnClick();

    static void Describe(ClassList<TongleButton>& it);
};

}  // namespace game
