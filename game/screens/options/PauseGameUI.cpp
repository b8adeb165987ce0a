#include "game/screens/options/PauseGameUI.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/online/Utility.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/screens/GuiQuestItemSimple.hpp"
#include "game/screens/options/OptionController.hpp"
#include "game/screens/options/OptionControllerController.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void PauseGameUI::Describe(ClassList<PauseGameUI>& it) {
    FIELDS(lbVersion, lbBuild, gridQuest, questItem);
    METHODS(OnResumeClick, OnExitClick, OnSettingClick);
}

void PauseGameUI::ShowMe() {
    lbVersion->SetText(Fill(ZUtil::GetString("Version {0}"), Utility::VersionInfo::VersionString()));
    lbBuild->SetText(Fill(ZUtil::GetString("Build {0}"), Utility::VersionInfo::BuildNumber()));
    ListQuests();
    Object().SetOn(true);
}

void PauseGameUI::HideMe() { Object().SetOn(false); }

void PauseGameUI::ListQuests() {
    for (const Ref<SceneObject> row : gridQuest->Cells()) row->Destroy();
    if (const auto& quests = Profile().questMissionData) {
        for (const auto& [id, quest] : *quests)
            Scenes::Copy(questItem, gridQuest->Object())->Get<GuiQuestItemSimple>()->SetInfo(id);
    }
    gridQuest->LayOut();
}

void PauseGameUI::OnResumeClick() {
    HideMe();
    ResumeBattle();
}

void PauseGameUI::OnSettingClick() {
    HideMe();
    GuiManager::instance()->Open(ScreenId::optionControllerController);
}

/// The settings screen knows all that leaving a battle takes, and is where the player stays on a "no".
void PauseGameUI::OnExitClick() {
    OnSettingClick();
    GuiManager::instance()->optionControllerController->optionController->OnExitClick();
}

}  // namespace game
