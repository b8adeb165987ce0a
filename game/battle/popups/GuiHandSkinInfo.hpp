#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// Presents the live event's glove after a reward of the boss challenge. It is a popup of the queue.
class GuiHandSkinInfo : public Component {
public:
    Ref<SceneObject> _BaseDialog;
    Ref<Label> txtBtnOK, txtTitle, txtDes1, txtDes2, txtGunInfo;
    Ref<Sprite> iconHand;

    /// `isHandSkin` says whether the player owns the glove. The picture is looked for only the first time.
    void Show(bool isHandSkin);
    void UpdateText(bool isHandSkin);
    void Hide();
    void OnBtnOk() { Hide(); }

    static void Describe(ClassList<GuiHandSkinInfo>& it);

private:
    void LoadPicture();
    /// False while no atlas holds the picture.
    bool FitPicture();

    bool isLoadDataUI = false;
};

}  // namespace game
