#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class TweenAlpha;
class TweenPosition;
}  // namespace engine

namespace game {

class GunPicture;

/// Tells what a won challenge gave: pieces of a skin, or the whole of it. Closing it ends the pending result.
class GuiChallengePopupEvent : public Component {
public:
    /// As a screen of its own.
    void Show();
    /// On top of the challenge screen.
    void ShowPopup();
    void Hide();
    /// Fills it for `ZSystem::currentSkinRecord`; without one it hides.
    void Init();

    void OnBtnCloseClick() { Hide(); }
    void OnBtnOpenSkinClick();

    static void Describe(ClassList<GuiChallengePopupEvent>& it);

private:
    Ref<Label> Name, Note;
    Ref<GunPicture> Image;
    Ref<SceneObject> Flash;
    Ref<SceneObject> Progress;  ///< on while pieces are missing
    Ref<Sprite> progressFill;
    Ref<Label> Amount;
    Ref<SceneObject> PieceIcon, BtnOpenSkin, Notice;
    Ref<Label> Notice_Num;
    Ref<TweenPosition> Notice_TPos;
    Ref<TweenAlpha> Notice_TAlpha;
};

}  // namespace game
