#include "engine/core/DataText.hpp"
#include "engine/input/Device.hpp"
#include "engine/ui/Label.hpp"
#include "game/online/cloud/CompareDataController.hpp"
#include "game/online/cloud/CompareDataEvent.hpp"
#include "game/online/cloud/GuiSyncDataController_Obsolete.hpp"
#include "game/online/cloud/GuiSyncDataEvent_Obsolete.hpp"
#include "tests/game/online/cloud/CloudPlayer.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

/// "12 green", one for each line.
std::vector<std::string> Read(const ProfileComparison::Column& column) {
    std::vector<std::string> lines;
    for (const Ref<Label> label : column) {
        const Colour colour = label->GetColour();
        lines.push_back(label->Text() + (colour.r == 0 ? " green" : "") + (colour.g == 0 ? " red" : ""));
    }
    return lines;
}

class CompareScreens : public CloudPlayer {
protected:
    CompareScreens() {
        Device::SetScreenSize(800, 450);
        profile.levelQuestMission = 10;
        profile.grenadesCount = profile.aidKitCount = 2;
    }

    Ref<GuiSyncDataEvent_Obsolete> OpenOlderScreen(const Values& params) {
        gui->Show(older, params);
        EXPECT_EQ(TextsOf(older->guiObject), "SAVED GAMES | Please wait");
        older->guiEvent->SetData(true, {});
        return older->guiEvent;
    }

    const Value copy =
        *ParseJson(R"({"levelQuestMission": 12, "gameMoney": 1500, "payMoney": 30, "grenadesCount": 2})");
    Ref<GuiSyncDataController_Obsolete> older = Scenes::Make("older")->Add<GuiSyncDataController_Obsolete>();
};

TEST_F(CompareScreens, TheSideThatWouldReplaceTheOtherShowsGainsAndLosses) {
    const Ref<CompareDataController> controller = gui->compareDataGuiController;
    controller->SetData(true, copy);
    gui->Show(controller);
    const Ref<CompareDataEvent> screen = controller->compareDataEvent;
    EXPECT_THAT(Read(screen->dataCloud), ElementsAre("12 green", "1,500 red", "30", "2", "0 red"));
    EXPECT_THAT(Read(screen->dataLocal), ElementsAre("10", "3,000", "30", "2", "2"));
    RunFrames();
    EXPECT_GT(ShareOfColour(*DrawPicture("cloud-compare"), {{110, 50}, {280, 82}}, {0, 1, 0, 1}, 0.3f), 0);

    screen->SetData(false, copy);
    EXPECT_THAT(Read(screen->dataCloud), ElementsAre("12", "1,500", "30", "2", "0"));
    EXPECT_THAT(Read(screen->dataLocal), ElementsAre("10 red", "3,000 green", "30", "2", "2 green"));

    TapButton(screen->Object(), "Save");
    EXPECT_EQ(hub->checkingLoadDataState, SubCheckLoadDataState::CHECKLOADDATA_STATE_LOADDATA);
    gui->Show(controller);
    EXPECT_EQ(TextsOf(screen->Object()), "SAVED GAMES");
}

TEST_F(CompareScreens, TheOlderScreenSignsInAndSaves) {
    const Ref<GuiSyncDataEvent_Obsolete> screen = OpenOlderScreen({});
    EXPECT_THAT(Read(screen->dataCloud), ElementsAre("0", "0", "0", "0", "0"));
    TapButton(screen->Object(), "Save");
    ASSERT_TRUE(BoxComesToSay("Game successfully saved."));
    AnswerMessageBox("OK");
    EXPECT_TRUE(server.SaveOf(profile.ggid()));
    EXPECT_FALSE(screen->Object().IsOn());
    EXPECT_EQ(hub->gameNextState, GameState::GAME_STATE_NONE);
}

TEST_F(CompareScreens, OfflineTheOlderScreenLetsTheTitleMenuGoOn) {
    hub->SetIsNetworkAvailable(false);
    TapButton(OpenOlderScreen({SaveLoadType::SaveData, true})->Object(), "Save");
    EXPECT_THAT(MessageBoxText(), HasSubstr("internet connection"));
    AnswerMessageBox("OK");
    EXPECT_EQ(hub->gameNextState, GameState::GAME_STATE_LOADING_MAP);
}

TEST_F(CompareScreens, ALoadForTheTitleMenuLeavesNoWaitingBox) {
    PutCloudCopy();
    TapButton(OpenOlderScreen({SaveLoadType::LoadData, true})->Object(), "Load");
    ASSERT_TRUE(RunUntil([this] { return hub->gameNextState == GameState::GAME_STATE_LOADING_MAP; }));
    EXPECT_EQ(Preferences::Get("payMoney", ""), "500");
    EXPECT_EQ(MessageBoxText(), "");
}

}  // namespace
}  // namespace game
