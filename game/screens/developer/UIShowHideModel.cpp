/*
 * Collects on/off choices for parts of a paused battle and applies them together. A click changes
 * only the map of choices and the colour of a label; `RefreshGameBySetting` then carries the map
 * over to the scene's groups and the profile, hides the panel and resumes the battle. The
 * controller finds the groups once, when it makes the panel.
 */
#include "game/screens/developer/UIShowHideModel.hpp"

#include <array>

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/developer/NamedChoices.hpp"
#include "game/ui/SwitchIfAlive.hpp"

namespace game {
namespace {

constexpr Colour White;
constexpr Colour Grey{0.4f, 0.4f, 0.4f, 1};

}  // namespace

void UIShowHideModel::Describe(ClassList<UIShowHideModel>& it) {
    FIELDS(btnzombie, btnfence, btnwall, btngun, btnsoundbkg, btnsoundeff);
}

void UIShowHideModel::OnCreate() { HearButtons(*this); }

void UIShowHideModel::OnStart() {
    // Only the sounds have a stored setting to start from; the buttons of the groups get no entry
    // here.
    const UserData& profile = Profile();
    Switch(btnsoundbkg, profile.isEnableSoundBG);
    Switch(btnsoundeff, profile.isEnableSoundEffect);
}

/// The zombies' group outlives the battle.
void UIShowHideModel::OnDestroy() { SwitchIfAlive(goAllZombie, true); }

void UIShowHideModel::Show() { Object().SetOn(true); }

void UIShowHideModel::OnClick(Ref<SceneObject> clicked) {
    if (!clicked) return;
    // These buttons are matched by object, while the OK button below is matched by name.
    for (const Ref<SceneObject> button : {btnzombie, btnfence, btnwall, btngun, btnsoundbkg, btnsoundeff})
        if (clicked == button) return Switch(button, !IsSwitchedOn(button));
    if (clicked->name == "OptionOKBtn") RefreshGameBySetting();
}

bool UIShowHideModel::IsSwitchedOn(Ref<SceneObject> button) const {
    const bool* isOn = dicMapValue.Find(button);
    // A missing entry counts as on, so the first click on "zombies", for example, asks for `!true`
    // and switches them off.
    return !isOn || *isOn;
}

void UIShowHideModel::Switch(Ref<SceneObject> button, bool on) {
    // Map and colour change together, so that the panel shows what OK will apply.
    dicMapValue.Set(button, on);
    button->Below<Label>(Which::Any)->SetColour(on ? White : Grey);
}

void UIShowHideModel::RefreshGameBySetting() {
    SwitchIfAlive(goAllZombie, IsSwitchedOn(btnzombie));
    SwitchIfAlive(goFence, IsSwitchedOn(btnfence));
    SwitchIfAlive(goGun, IsSwitchedOn(btngun));
    SwitchIfAlive(goScene, IsSwitchedOn(btnwall));

    UserData& profile = Profile();
    profile.isEnableSoundBG = IsSwitchedOn(btnsoundbkg);
    profile.isEnableSoundEffect = IsSwitchedOn(btnsoundeff);
    // The call is handed no value, so the flags are written to the profile first.
    SoundManager::instance()->SetEnableSoundBG();

    Object().SetOn(false);
    ResumeBattle();
}

Ref<SceneObject> UIShowHideModelControl::Init() {
    guiEvent = MakeScreen<UIShowHideModel>();
    // Needs a battle that is already set up: the player, its gun and the zombie pool are
    // dereferenced without a check.
    const Ref<ZSystem> hub = ZSystem::instance();
    guiEvent->goScene = Scenes::Find("Scenery");
    guiEvent->goFence = Scenes::Find("Fences");
    guiEvent->goGun = hub->player->gun->gunModel;
    guiEvent->goAllZombie = &hub->zombilePool->Object();
    return GuiController::Init();
}

void UIShowHideModelControl::Show(const Values& /*params*/) { guiEvent->Show(); }

}  // namespace game
