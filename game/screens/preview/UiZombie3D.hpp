#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/animation/Clip.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/scene/PreviewZBInfo.hpp"

namespace engine {
class Label;
}

namespace game {

class TweenTextMatrix;
class ZombiePreviewer;

/// Introduces a battle's zombies one by one, while the loading manager waits for it to close.
class UiZombie3D : public Component {
public:
    /// The idle and attack clips by `ZombieModel`, with gaps.
    std::vector<Held<Clip>> arrClipAni, arrClipAniAttack;
    std::string pathPreviewer = "Prefab/UI/GuiOptimizeMemory/ZombiePreviewer";
    bool isShow = true;  ///< off, it closes as soon as it is shown

    Ref<SceneObject> goShowZB;  ///< the parent of the previewers
    Ref<SceneObject> posShow;   ///< where their models stand
    Ref<SceneObject> titleBG, BG, goNext, goBack;
    Ref<Label> info, nameZB, lbTouchToReady;
    Ref<TweenTextMatrix> tweenTextMatrix;  ///< reveals `info`

    /// Sniper missions and crossbow trials have none.
    static bool ModeHasPreview();

    /// Leaves out those that have no model; when none is left, it closes at once.
    void Show(std::span<const PreviewZBInfo> zombies);
    void Hide();

    void NextZB();
    void BackZB();
    void OnDrag(Vec2 delta);
    /// Completes the text, or, once the prompt shows, lets the battle begin.
    void OnBtnOKClick();
    void OnClick() { OnBtnOKClick(); }

    static void Describe(ClassList<UiZombie3D>& it);

private:
    void OnFrame() override;

    bool MayShow() const;
    void MakePreviewers(std::span<const PreviewZBInfo> zombies);
    void FitToScreen();
    void Step(int by, int tweenGroup);
    void ShowZombie();
    void ShowPrompt(bool isShown);
    void Close();

    std::vector<Ref<ZombiePreviewer>> listView;
    int indexShow = 0;
    bool isCompleteTextEff = false;
    float timeWait = 0;  ///< seconds from the end of the text to the prompt
};

}  // namespace game
