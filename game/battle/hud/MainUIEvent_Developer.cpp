#include "engine/drawing/Light.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/QuadRadianAnim.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/ui/ScreenId.hpp"

namespace game {
namespace {

struct DeveloperAction {
    std::string_view button;
    void (*act)(MainUIEvent& hud, Ref<SceneObject> button);
};

void ShowCheatSwitch(Ref<SceneObject> label, std::string_view caption, bool isOn) {
    constexpr Colour Green{0, 1, 0, 1};
    label->Get<Label>()->SetText(std::string(caption) + (isOn ? " ON" : " OFF"));
    label->Get<Label>()->SetColour(isOn ? Green : Colour());
}

void Flip(bool& flag) { flag = !flag; }

}  // namespace

void MainUIEvent::OnDeveloperClick(Ref<SceneObject> button) {
    using Clicked = Ref<SceneObject>;
    static constexpr DeveloperAction Actions[] = {
        {"UpBtn", [](MainUIEvent& hud, Clicked) { hud.UpBtnOnClick(); }},
        {"DownBtn", [](MainUIEvent& hud, Clicked) { hud.DownBtnOnClick(); }},
        {"LeftBtn", [](MainUIEvent& hud, Clicked) { hud.LeftBtnOnClick(); }},
        {"RightBtn", [](MainUIEvent& hud, Clicked) { hud.RightBtnOnClick(); }},
        {"BtnCheatWin", [](MainUIEvent& hud, Clicked) { hud.RightBtnOnClick(); }},
        {"BtnCheatPow", [](MainUIEvent& hud, Clicked) { hud.CheatPow(); }},
        {"BtnAuto", [](MainUIEvent& hud, Clicked clicked) { hud.BtnAutoOnClick(clicked); }},
        {"BtnLight", [](MainUIEvent& hud, Clicked clicked) { hud.ToggleLight(clicked); }},
        {"BtnOffBullet", [](MainUIEvent& hud, Clicked) { Flip(hud.showHitEffects); }},
        {"BtnCameraAnim", [](MainUIEvent&, Clicked) { Flip(ZSystem::instance()->cameraAnim); }},
        {"BtnMovingSetting",
         [](MainUIEvent& hud, Clicked) {
             Flip(ZSystem::instance()->isUseCheatPlayerImmortal);
             hud.UpdateCheatImmortalLabel();
         }},
        {"BtnSpawnZombie", [](MainUIEvent&, Clicked) { PauseBattleFor(ScreenId::guiSpawnZombieController); }},
        {"BtnShowHideSetting", [](MainUIEvent&, Clicked) { PauseBattleFor(ScreenId::uiShowHideModelControl); }},
        {"BtnPlayerSetting", [](MainUIEvent&, Clicked) { PauseBattleFor(ScreenId::uiPlayerSettingController); }},
        {"BtnMinus", [](MainUIEvent&, Clicked) { Gameplay::instance()->RemoveZombie(); }},
        {"BtnEndlessNextWave", [](MainUIEvent&, Clicked) { Gameplay::instance()->CheatEndCurrentWaveEndless(); }},
        {"BtnEndlessNextReward", [](MainUIEvent&, Clicked) { Gameplay::instance()->CheatNextRewardEndless(); }},
        {"BtnEndlessRewardBoostCheat",
         [](MainUIEvent&, Clicked) { Gameplay::instance()->CheatEndlessBoostRewardRating(); }},
    };
    for (const DeveloperAction& action : Actions)
        if (action.button == button->name) return action.act(*this, button);
}

void MainUIEvent::SetUpCheatPanel() {
    const Ref<ZSystem> hub = ZSystem::instance();
    UpdateCheatImmortalLabel();
    UpdateCheatBoostRewardEndlessLabel();
    cheatPanel->SetOn(hub->isUseCheat && !hub->IsChinaTownMap());
}

void MainUIEvent::UpdateCheatImmortalLabel() {
    ShowCheatSwitch(cheatPanel->Child("BtnMovingSetting/Label"), "NoHit",
                    ZSystem::instance()->isUseCheatPlayerImmortal);
}

void MainUIEvent::UpdateCheatBoostRewardEndlessLabel() {
    ShowCheatSwitch(cheatPanel->Child("BtnEndlessRewardBoostCheat/Label"), "Boost",
                    ZSystem::instance()->isUseCheatEndlessBoostRewardRating);
}

void MainUIEvent::UpBtnOnClick() {
    ZSystem::instance()->ClearData();
    Player().StepFoward();
}

void MainUIEvent::DownBtnOnClick() { Player().StepBack(); }

void MainUIEvent::LeftBtnOnClick() {
    Player().StepLeft();
    ZSystem::instance()->SetIsWin(false);
    Gameplay::instance()->Lose("StepLeft");
}

void MainUIEvent::RightBtnOnClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Gameplay> battle = Gameplay::instance();
    if (hub->isUseCheat && ModManager::IsWorldOpsBattle()) {
        std::erase_if(battle->totalReward, [](const auto& reward) { return reward.typeGift == eTypeLuckyGift::DNA; });
        battle->AddTotalReward({.number = hub->worldOpsManager().GetCurMaxScore(), .typeGift = eTypeLuckyGift::DNA});
    }
    Player().StepRight();
    battle->WinAtOnce();
}

void MainUIEvent::BtnAutoOnClick(Ref<SceneObject> button) {
    bool& isPlaying = ZSystem::instance()->autoPlay().isAutoPlayBattle;
    Flip(isPlaying);
    button->Child("Status")->Get<Label>()->SetText(isPlaying ? "ON" : "OFF");
}

void MainUIEvent::CheatPow() {
    Player().powed = false;
    bonusRage = bonusRageTemp = 1;
    powBar->Object().SetOn(true);
    powBar->Object().SetLocalScale(1);
    SetGlow(*powEffect, true, lastStartSizePowEffect);
    thumbEffect->Object().SetOn(false);
}

void MainUIEvent::ToggleLight(Ref<SceneObject> button) {
    Flip(lightOff);
    for (const Ref<SceneObject> root : Scenes::Roots())
        if (const Ref<SceneObject> dust = root->Descendant("Env_Particles")) dust->SetOn(!lightOff);
    Gun().lightEffect->range = lightOff ? 0 : 5;
    Gun().lightEffect->strength = lightOff ? 0 : 3;
    button->Below<Label>(Which::Any)->SetText(lightOff ? "N" : "L");
}

}  // namespace game
