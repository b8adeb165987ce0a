#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/GuiController.hpp"

namespace engine {
class Grid;
class Label;
class Template;
}  // namespace engine

namespace game {

/// A compact pause panel, which lists the main quests beside the ways on. No flow opens it: a paused battle shows the
/// settings screen.
class PauseGameUI : public Component {
public:
    void ShowMe();
    void HideMe();

    void OnResumeClick();
    void OnExitClick();
    void OnSettingClick();

    static void Describe(ClassList<PauseGameUI>& it);

private:
    void ListQuests();

    Ref<Label> lbVersion, lbBuild;
    Ref<Grid> gridQuest;
    Ref<Template> questItem;  ///< a row, which is a `GuiQuestItemSimple`
};

class PauseGameUIController : public GuiController {
public:
    Ref<PauseGameUI> pauseGameUI;

    Ref<SceneObject> Init() override {
        pauseGameUI = MakeScreen<PauseGameUI>();
        return GuiController::Init();
    }
    void Show(const Values& /*params*/) override { pauseGameUI->ShowMe(); }
    void Hide(const Values& /*params*/) override { pauseGameUI->HideMe(); }
};

}  // namespace game
