#pragma once

#include "engine/core/Event.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class TouchArea;
}

namespace game {

/// Screens are laid out for 16:9. This measures the real screen when it is created, and fits the parts of the shell's
/// template to it; each of them may be none. Other screens read its flags and fit themselves.
/// When a window is resized, `isScale` and the size of the bars follow; screens can follow `isScaleChanged`.
class ManualScale : public Component {
public:
    bool isScale = false;    ///< the screen is narrow, such as 4:3
    Event<> isScaleChanged;  ///< a window has become narrow or wide
    bool isIphoneX = false;  ///< it has a notch

    Ref<SceneObject> Top, TopRight, TopLeft, menuBottom;
    Ref<SceneObject> NPCGirl, NPCGirl_Back, NPCGirl_Back_BG;
    Ref<SceneObject> NPCGirl_AR, NPCGirl_AR_Back, NPCGirl_AR_Back_BG;
    Ref<TouchArea> collider_Back, collider_Cash, collider_Gold, collider_Free, collider_Option;
    Ref<SceneObject> bigMap_leftmenu, bigMap_rightmenu, bigMap_btnOption;
    Ref<SceneObject> StPatrickRankGrid, StPatrickBtnInfo, StPatrickToken, StPatrickTime, btnExitStPatrick, bgpatrick;
    Ref<SceneObject> frankenstein_pic, frankenstein_reward;

    /// Scales and places an object so that its scale tween and a press keep the new size. None is passed over.
    static void SetUpButton(Ref<SceneObject> btn, float ratio, float x, float y);

    static void Describe(ClassList<ManualScale>& it);

private:
    void OnCreate() override;
    void OnFrame() override;
    void ScaleBars();
    void AutoScaleIphoneX();
    void AutoScale34();
    void FitEventScreens();

    float measuredRatio = 0;  ///< of width to height
};

}  // namespace game
