#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class TweenAlpha;
}  // namespace engine

namespace game {

/// What lies over a cut-scene: black bars, a caption, and the fade between shots. It waits off the screen.
class CutSceneUIEvent : public Component {
public:
    static constexpr float FadeSeconds = 1;  ///< to black, and as long back

    Ref<SceneObject> Black, Skipbtn;
    Ref<SceneObject> Transparent;  ///< covers the screen; may be none
    Ref<Label> Discription, txtSkip;

    void Init();
    /// Types the caption out.
    void SetCutSceneDes(std::string_view text);

    /// Fades to black and back, if a cut-scene is playing.
    void StartTransparent();
    /// Fades between two alphas: not `forward`, from `to` to `from`.
    void OpenTransparent(float from, float to, bool forward);
    void TransparentDone();

    void HideCutSceneUI();
    /// The skip button's call. A cut-scene cannot be skipped.
    void SkipCutScene() {}

    static void Describe(ClassList<CutSceneUIEvent>& it);

private:
    Ref<TweenAlpha> tweenalpha;
    bool isforward = false;
};

}  // namespace game
