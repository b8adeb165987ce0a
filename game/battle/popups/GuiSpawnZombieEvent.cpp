#include "game/battle/popups/GuiSpawnZombieEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Toggle.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void GuiSpawnZombieEvent::Describe(ClassList<GuiSpawnZombieEvent>& it) { FIELDS(cbHighPoly, cbMidPoly, cbLowPoly); }

void GuiSpawnZombieEvent::OnCreate() {
    for (const Ref<Button> button : Object().AllBelow<Button>(Which::Any))
        button->clicked.Add(this, &GuiSpawnZombieEvent::OnClick);
    Choose(ZSystem::instance()->zombieQuality());
}

void GuiSpawnZombieEvent::OnClick(Ref<SceneObject> clicked) {
    if (!clicked) return;
    if (clicked->name == "HighPoly") return SetQualityHigh();
    if (clicked->name == "MidPoly") return SetQualityMid();
    if (clicked->name == "LowPoly") return SetQualityLow();
    if (clicked->name == "BtnOK") Confirm();
}

void GuiSpawnZombieEvent::Choose(ZombieQuality quality) {
    nextQuality = quality;
    cbHighPoly->SetValue(quality == ZombieQuality::High);
    cbMidPoly->SetValue(quality == ZombieQuality::Mid);
    cbLowPoly->SetValue(quality == ZombieQuality::Low);
}

void GuiSpawnZombieEvent::Confirm() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Hide(gui->guiSpawnZombieController);
    if (nextQuality != hub->zombieQuality()) return hub->SetZombieQuality(nextQuality);
    ResumeBattle();
}

}  // namespace game
