#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/GuiController.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

enum class NewFeature { GunTrial, Endless };

/// Advertises a mode on the world map, and leads to its mission. It is a popup of the queue.
class NewFeaturePopup : public Component {
public:
    Ref<SceneObject> goContent;
    Ref<Label> Tittle, Des, lbGo;
    Ref<Sprite> Banner;

    void Show(NewFeature feature);
    /// Closes, and then opens the mode's mission if there is one.
    void Go();
    void Hide();

    static void Describe(ClassList<NewFeaturePopup>& it);

private:
    void Grow(float from, float to);
    Routine CloseWhenShrunk();

    NewFeature newfeature = NewFeature::GunTrial;
    bool willOpenFeature = false;
    bool isClosing = false;
};

/// Its one parameter is the `NewFeature`.
class NewFeaturePopupController : public GuiController {
public:
    Ref<NewFeaturePopup> popup;

    Ref<SceneObject> Init() override {
        popup = MakeScreen<NewFeaturePopup>();
        return GuiController::Init();
    }
    void Show(const Values& params) override { popup->Show(params.at(0).As<NewFeature>()); }
};

}  // namespace game
