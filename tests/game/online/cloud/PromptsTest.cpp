#include "engine/input/Device.hpp"
#include "engine/services/Settings.hpp"
#include "game/offers/OfferPause.hpp"
#include "game/online/Utility.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TongleButton.hpp"
#include "tests/game/online/cloud/CloudPlayer.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using ::testing::StartsWith;
using enum GameState;

class Prompts : public CloudPlayer {
protected:
    Prompts() {
        hub->linkRateInStore = store;
        hub->curSceneID = SceneID::Map;
        hub->SetGameCurState(GAME_STATE_MAP);
    }

    void OpenRatingBox() {
        for (int battle = 0; battle < OfferPause::Battles; ++battle) OfferPause::CountBattle();
        hub->SetSubMapState(SubMapState::MAP_STATE_REGION);
        hub->ShowRatingGame();
        ASSERT_TRUE(BoxComesToSay("Tap the stars"));
    }

    void Rate(std::size_t stars) {
        OpenRatingBox();
        RunFrames();
        Tap(gui->zMessageBox()->Object().AllBelow<TongleButton>(Which::Active).at(stars - 1)->Object());
        AnswerMessageBox("YES");
    }

    const std::string store = "market://details?id=example.game";
};

TEST_F(Prompts, AForcedUpdateWaitsForTheMapAndStaysUntilTheServerTakesItBack) {
    const int running = Utility::VersionInfo::BuildNumber();
    ZSystem::SaveLocalSignalRequestUpdateGame(running + 1, 2);
    hub->IsUpdateVisible_OfflineChecking();
    AnswerMessageBox("NO");  // an offer came before it

    hub->SetGameCurState(GAME_STATE_LOADING_SENCE);
    ZSystem::SaveLocalSignalRequestUpdateGame(running + 1, 1);
    for (int asked = 0; asked < 2; ++asked) hub->IsUpdateVisible_OfflineChecking();
    RunSeconds(1);
    EXPECT_EQ(MessageBoxText(), "");

    hub->SetGameCurState(GAME_STATE_MAP);
    RunSeconds(0.25);
    AnswerMessageBox("OK");
    EXPECT_THAT(MessageBoxText(), HasSubstr("Please install the update."));
    EXPECT_THAT(Device::OpenedLinks(), ElementsAre(store));

    ZMessageBox::instance()->Show(ZMessageType::Question, "Cloud", "Load the copy?", ZMessageBox::Closing(),
                                  ZMessageBox::Closing());
    RunFrames();
    AnswerMessageBox("NO");
    RunFrames(2);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Please install the update."));

    ZSystem::SaveLocalSignalRequestUpdateGame(running, 1);
    hub->IsUpdateVisible_OfflineChecking();
    RunFrames(2);
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_F(Prompts, NobodyIsLockedOutBehindALinkThatIsMissing) {
    hub->linkRateInStore = "";
    ZSystem::SaveLocalSignalRequestUpdateGame(Utility::VersionInfo::BuildNumber() + 1, 1);
    hub->IsUpdateVisible_OfflineChecking();
    RunFrames();
    EXPECT_THAT(MessageBoxText(), HasSubstr("Please install the update."));
    AnswerMessageBox("OK");
    RunSeconds(1);
    EXPECT_EQ(MessageBoxText(), "");

    hub->SetSubMapState(SubMapState::MAP_STATE_REGION);
    hub->ShowRatingGame();
    RunSeconds(1);
    EXPECT_EQ(MessageBoxText(), "") << "stars would lead nowhere";
}

TEST_F(Prompts, AStoredUpdateIsOfferedOnceInARunUntilItIsInstalled) {
    const int running = Utility::VersionInfo::BuildNumber();
    for (const char* damaged : {"99999", "99999;1;1", "x;1"}) {
        Preferences::Set("requpdate", damaged);
        hub->IsUpdateVisible_OfflineChecking();
        EXPECT_EQ(MessageBoxText(), "") << damaged;
        EXPECT_EQ(Preferences::Get("requpdate", ""), damaged);
    }

    ZSystem::SaveLocalSignalRequestUpdateGame(running, 1);
    hub->IsUpdateVisible_OfflineChecking();
    EXPECT_FALSE(Preferences::Has("requpdate"));

    ShowOkBox("Read this first.");
    ZSystem::SaveLocalSignalRequestUpdateGame(running + 1, -1);
    hub->IsUpdateVisible_OfflineChecking();
    AnswerMessageBox("OK");
    RunSeconds(0.25);
    AnswerMessageBox("YES");
    hub->SetAndCheckUpdateNewVerion(false);
    EXPECT_EQ(MessageBoxText(), "");
    EXPECT_THAT(Device::OpenedLinks(), ElementsAre(store));
    EXPECT_TRUE(Preferences::Has("requpdate"));
}

TEST_F(Prompts, FiveStarsLeadToTheStoreAndFewerToAMail) {
    Settings::Set("feedbackAddress", "help@example.org");
    OpenRatingBox();
    AnswerMessageBox("NO");
    EXPECT_FALSE(profile.isRate5OK);

    Rate(4);
    EXPECT_TRUE(profile.isRate5OK);
    Rate(5);
    EXPECT_THAT(Device::OpenedLinks(),
                ElementsAre(StartsWith("mailto:help@example.org?subject=Feedback%20Vexhollow&body=Here%20is"), store));
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_F(Prompts, ALinkThatIsNoWebOrStoreAddressIsNotOpened) {
    hub->linkRateInStore = "file:///etc/passwd";
    hub->OpenStoreToRate();
    EXPECT_THAT(Device::OpenedLinks(), IsEmpty());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("A link was not opened")));
}

TEST_F(Prompts, FeedbackCarriesThePlayersFacts) {
    const std::string facts = "#Level: 3;Golds: 30;Cashes: 3000#Simulated device; RAM:4096#" + hub->GetUserId() + "#";
    EXPECT_EQ(hub->RawStrToServerStr("More {guns}", "ann@example.org"), "More {guns}" + facts + "ann@example.org");
    EXPECT_EQ(hub->RawStrToServerStr("", "ann"), facts + "na");
}

TEST_F(Prompts, ThePauseBoxEndsThePauseWhenItCloses) {
    hub->ShowGamePausedBox();
    EXPECT_TRUE(hub->isSoftPauseGame);
    AnswerMessageBox("BACK");
    EXPECT_FALSE(hub->isSoftPauseGame);
    EXPECT_EQ(MessageBoxText(), "");
}

}  // namespace
}  // namespace game
