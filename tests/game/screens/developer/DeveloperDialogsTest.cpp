#include "engine/scene/Scenes.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/player/InputManager.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/developer/GuiMovingSetting.hpp"
#include "game/screens/developer/GuiPlayerSetting.hpp"
#include "game/screens/developer/UIShowHideModel.hpp"
#include "game/screens/options/PauseGameUI.hpp"
#include "tests/game/battle/player/Armed.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

class BattleDialog : public Armed {
protected:
    void ExpectBattleGoesOn() {
        RunFrames(2);
        EXPECT_EQ(hub->gameCurState(), GameState::GAME_STATE_ACTION_PHRASE);
        PressKey(Key::Back);
        RunFrames(2);
        EXPECT_EQ(hub->gameCurState(), GameState::GAME_STATE_IGM) << "the dialog still takes the back key";
    }

    Ref<GuiManager> gui;
};

TEST_F(BattleDialog, ThePlayersValuesBecomeWhatIsTypedAndElseStay) {
    Enter({Gun::Rifle});
    gui = GuiManager::instance();
    PauseBattleFor(ScreenId::uiPlayerSettingController);
    RunFrames(2);
    const Ref<SceneObject> dialog = gui->uiPlayerSettingController->guiObject;
    const int cash = hub->gameMoney();
    dialog->Descendant("Health")->Below<TextInput>(Which::Active)->SetText("500");
    dialog->Descendant("Gold")->Below<TextInput>(Which::Active)->SetText("900");
    dialog->Descendant("Cash")->Below<TextInput>(Which::Active)->SetText("12x");
    hub->player->SetCurHP(1);
    TapButton(dialog, "OK");
    EXPECT_EQ(hub->player->maxHP(), 500);
    EXPECT_EQ(hub->player->curHP(), 500);
    EXPECT_EQ(hub->payMoney(), 900);
    EXPECT_EQ(hub->gameMoney(), cash);
    ExpectBattleGoesOn();
}

TEST_F(BattleDialog, TheSmoothingStaysUntilOneIsChosen) {
    Enter({Gun::Rifle});
    gui = GuiManager::instance();
    SmoothType& smoothing = hub->inputManager->smoothType;
    smoothing = SmoothType::SMOOTH_TYPE_NORMAL;
    for (const char* choice : {"", "Soft"}) {
        PauseBattleFor(ScreenId::uiMovingSettingController);
        RunFrames(2);
        const Ref<SceneObject> dialog = gui->uiMovingSettingController->guiObject;
        DrawPicture("GuiMovingSetting");
        if (*choice) TapButton(dialog, "Even");
        if (*choice) TapButton(dialog, choice);
        TapButton(dialog, "OK");
        RunFrames(2);
        EXPECT_EQ(smoothing, *choice ? SmoothType::SMOOTH_TYPE_3 : SmoothType::SMOOTH_TYPE_NORMAL);
    }
    ExpectBattleGoesOn();
}

TEST_F(BattleDialog, GroupsOfTheSceneAreHiddenUntilTheNextLoad) {
    Enter({Gun::Rifle});
    gui = GuiManager::instance();
    const Ref<SceneObject> scenery = Scenes::Find("Scenery");
    const Ref<SceneObject> zombies = &hub->zombilePool->Object();
    ASSERT_TRUE(scenery && Scenes::Find("Fences"));
    const auto press = [&](std::initializer_list<const char*> buttons) {
        PauseBattleFor(ScreenId::uiShowHideModelControl);
        RunFrames(2);
        for (const char* button : buttons) TapButton(gui->uiShowHideModelControl->guiObject, button);
        RunFrames(2);
    };
    press({"Zombies", "Scenery", "Scenery", "Sounds", "OK"});
    EXPECT_FALSE(zombies->IsOn() || hub->userData->isEnableSoundEffect);
    EXPECT_TRUE(scenery->IsOn() && hub->userData->isEnableSoundBG);
    press({"Scenery", "OK"});
    EXPECT_FALSE(scenery->IsOn() || zombies->IsOn());
    ExpectBattleGoesOn();

    hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_TRUE(zombies->IsOn());
}

TEST_F(BattleDialog, TheCompactPausePanelListsTheQuestsAndLeadsOn) {
    Enter({Gun::Rifle});
    gui = GuiManager::instance();
    const auto open = [&] {
        PauseBattleFor(ScreenId::pauseGameUIController);
        RunFrames(2);
        return gui->pauseGameUIController->guiObject;
    };
    for (int time = 0; time < 2; ++time) {
        const Ref<SceneObject> panel = open();
        DrawPicture("PauseGameUI");
        EXPECT_EQ(panel->Descendant("Quests")->ChildCount(), hub->userData->questMissionData->Count());
        TapButton(panel, "RESUME");
        RunFrames(2);
        EXPECT_EQ(hub->gameCurState(), GameState::GAME_STATE_ACTION_PHRASE);
    }
    TapButton(open(), "EXIT");
    EXPECT_THAT(MessageBoxText(), HasSubstr("CONFIRM"));
    AnswerMessageBox("YES");
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
}

}  // namespace
}  // namespace game
