#include "game/ui/AutoEnableUIPanel.hpp"

#include <array>
#include <string_view>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Panel.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr auto PanelsOfBattles = std::to_array<std::string_view>(
    {"ShotPopup(Copy)", "EndlessProcess", "ARScore", "DetectPlaneCountdown", "Challenge", "WaveRewardPanel",
     "RewardRandom", "CutScenePanel", "-1NPCGirl", "AllGO", "NPCGirl", "NPCGirlBG", "PiggyBankUI(Copy)", "ModHud",
     "PVP_KILLER_LOG(Copy)"});

bool StaysOnInBattle(std::string_view name) {
    return IsAmong(name, PanelsOfBattles) || (name == "UIPanelStatic" && ZSystem::instance()->isUseCheat);
}

}  // namespace

void AutoEnableUIPanel::Describe(ClassList<AutoEnableUIPanel>& it) { FIELDS(screens); }

void AutoEnableUIPanel::DisableAllUIPanel() {
    Undo();  // a replay loads a battle without the map in between, and the first one's panels must not be forgotten
    disable.clear();
    for (const Ref<SceneObject> screen : screens) {
        for (const Ref<Panel> panel : screen->AllBelow<Panel>(Which::Active)) {
            if (!panel->IsOn() || StaysOnInBattle(panel->Object().name)) continue;
            disable.push_back(panel);
            panel->SetOn(false);
        }
    }
}

void AutoEnableUIPanel::Undo() {
    for (const Ref<Panel> panel : disable)
        if (panel) panel->SetOn(true);
}

}  // namespace game
