// The whole game, started as the program starts it, plays scripts against the test server.

#include "engine/app/App.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Text.hpp"
#include "engine/script/ScriptPlayer.hpp"
#include "engine/services/Settings.hpp"
#include "engine/services/local/LocalGameServices.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/DISPLAY_TYPE.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/PublishedBundles.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using Fault = TestServer::Fault;

// These three commands are the ones HoldBackEveryAnswer delays together.
constexpr int TimeCommand = 100;
constexpr int ConfigurationCommand = 101;
constexpr int AskCommand = 102;
// The fixture stores 0 under this key, and the game then has IsShowReviveVideoAds false.
constexpr int ReviveVideosKey = 20;
// Seconds to let pass before the game must have stopped waiting for an answer.
constexpr double LongerThanAnyTimeOut = 80;

constexpr std::string_view ToTheMap = "include content/Scripts/to-the-map.steps";

// Opens a screen from the map and comes back, so it passes only while the map takes presses; the
// last line needs the quest button to be usable again after the way back.
constexpr std::string_view MapAnswers = R"(
    press WorldMap/Quest
    press 0GuiQuest/TopBar/Back
    check pressable WorldMap/Quest
)";

// Starts from the built-in table and swaps one piece of text, so the published file keeps its
// other rows. The tabs in "\t100\t" tie the match to a whole column, so a value such as 1000 is
// left alone.
TestFile ChangedTable(const std::string& name, std::string_view builtIn, std::string_view changed) {
    return {name + ".txt", Replace(Resources::Get<TextAsset>("Config/" + name)->text, builtIn, changed)};
}

// Each test starts with a filled server and an empty device. What is published differs on purpose
// from what is built in ("quit our game" against "leave the game", 40 XP against 100), so a test
// can tell which of the two the game is using.
class OnlineJourneys : public ::testing::Test {
protected:
    OnlineJourneys() {
        server.SetConfiguration(WireRecord().Int(ReviveVideosKey, 0));
        PublishConfigBundle(server, {ChangedTable("ConfigLevelUp", "\t100\t", "\t40\t")});  // the XP for rank 2
        const TestFile texts = ChangedTable("ConfigResourceString", "leave the game", "quit our game");
        PublishBundles(server, {{"FirstBundle", {texts}}, {"SoundBundle"}, {"WorldOpsBundle"}});
        TakeNewDevice();
    }

    /// Nothing is stored on it, and Ann can sign in.
    void TakeNewDevice() {
        // The order matters: the device is emptied first, then the program starts on it, and
        // Connect sets up the services of that new program. The server is left alone, so saves
        // made from an earlier device are still there.
        App::Reset();
        StartProgramAgain();
        Connect();
    }

    // Has to follow each StartProgramAgain and come before the game boots. The account is the same
    // every time, which is how a second device finds the save of the first.
    void Connect() {
        server.Connect();
        HttpClient::instance()->Object().DestroyNow();  // the game brings its own
        Services::Get<LocalGameServices>().accountId = "ann";
    }

    static void Play(std::string_view script) { ScriptPlayer("script", script).Play(); }

    // Gives false if the text has not come by the time RunUntil gives up.
    static bool BoxComesToSay(std::string_view text) {
        return RunUntil([text] { return Contains(MessageBoxText(), text); });
    }

    // The text is read before "No" closes the box, and the 30 frames let it go away so that it
    // does not cover the next script. The wording shows whether the published texts have arrived.
    static std::string ExitQuestion() {
        Play("key back");
        const std::string question = MessageBoxText();
        Play("press GroupExitGame/No \n frames 30");
        return question;
    }

    // Covers both ways of asking: commands by their number and files by their path. The answers
    // stay away until a test calls server.AnswerLate().
    void HoldBackEveryAnswer() {
        for (const int command : {TimeCommand, ConfigurationCommand, AskCommand}) server.Spoil(command, Fault::Late);
        for (const std::string& path : {std::string(TestServer::StatusFile), std::string(TestServer::TimeService),
                                        ConfigBundlePath(), BundlePath("BM.data")})
            server.Spoil(path, Fault::Late);
    }

    // Looked up on every call, so a test that starts the program again does not go on with the
    // earlier instance.
    static ZSystem& hub() { return *ZSystem::instance(); }
    static ServerConfigManager& remote() { return *ServerConfigManager::instance(); }

    TestServer server;
};

TEST_F(OnlineJourneys, TimeConfigurationAndBundlesShowInTheGame) {
    StartGame();
    Play(ToTheMap);
    EXPECT_THAT(ExitQuestion(), HasSubstr("Do you want to quit our game?"));
    EXPECT_FALSE(remote().IsShowReviveVideoAds);
    EXPECT_EQ(remote().servertime, "2030/01/15 12:00:00");

    // 72000 seconds are 20 hours, which takes 12:00 to 08:00 on the next day. The server is moved
    // by the same amount, and coming back from the pause must fetch its time again.
    server.SetTime("2030/01/16 08:00:00");
    Play("pause \n skip 72000 \n resume \n frames 10");
    EXPECT_EQ(remote().servertime, "2030/01/16 08:00:00");

    // 50 XP is enough for the published 40 but not for the built-in 100, so reaching rank 2 proves
    // that the table from the bundle is in use.
    hub().SetXP(50);
    hub().SpendXPOnLevels();
    Play(R"(wait text WorldMap/Rank/Label == "Rank 2")");
}

TEST_F(OnlineJourneys, ASecondDeviceGoesOnWithWhatTheFirstSaved) {
    BootToTitleMenu();
    // The cloud save further down needs the account, so the sign-in has to be through first.
    ASSERT_TRUE(RunUntil([] { return hub().userData->isLoginGoogle; }));
    Play(ToTheMap);
    hub().AddGameMoney(1234);
    hub().QuickSaveGameOnCloud(DISPLAY_TYPE::WORLDMAP);
    ASSERT_TRUE(BoxComesToSay("Game successfully saved."));
    AnswerMessageBox("OK");
    // From now on each save goes to the cloud by itself.
    hub().AddPayMoney(-4);
    // An ordinary save, not the cloud one: the 11 gold seen on the second device can only come
    // from this upload. The two frames after it let the save go out before the device is taken
    // away.
    hub().SaveGame();
    RunFrames(2);

    TakeNewDevice();
    EXPECT_EQ(BootToTitleMenu()->gameMoney(), 2500);
    ASSERT_TRUE(BoxComesToSay("Load it?"));
    AnswerMessageBox("YES");
    // 3,734 is the 2500 of a new game plus the 1234 added on the first device. The script runs
    // twice, after the cloud save is loaded and again after a restart.
    constexpr std::string_view ShowsTheSameMoney = R"(
        wait state == GAME_STATE_MAP
        wait not visible Transition
        wait text WorldMap/Cash/Amount == 3,734
        wait text WorldMap/Gold/Amount == 11
        check not visible Title
        frames 10
    )";
    Play(ShowsTheSameMoney);
    Play(MapAnswers);

    // It is this device's own now, and is not offered again.
    StartProgramAgain();
    Connect();
    BootToTitleMenu();
    // Leaves time for the offer to turn up, so that an empty message box means it was not made.
    RunSeconds(3);
    EXPECT_EQ(MessageBoxText(), "");
    Play(ToTheMap);
    Play(ShowsTheSameMoney);
}

TEST_F(OnlineJourneys, ANewPlayersVariantsComeFromTheServerAndSurviveARestart) {
    constexpr int AskVariants = 105;
    // The texts under keys 2 to 4 come back joined in that order, each followed by a semicolon:
    // "A;B;A;".
    server.Answer(AskVariants, WireRecord().Int(0, 1).Text(2, "A").Text(3, "B").Text(4, "A").Encoded());
    const auto variants = [] { return hub().userData->abTestingManager.GetContentData(); };
    StartGame();
    Play(ToTheMap);
    EXPECT_EQ(variants(), "A;B;A;");

    StartProgramAgain();
    Connect();
    // With an error in place of the answer, the same variants can only come from what the device
    // has kept.
    server.Spoil(AskVariants, Fault::Error);
    StartGame();
    Play(ToTheMap);
    EXPECT_EQ(variants(), "A;B;A;");
}

TEST_F(OnlineJourneys, ADeadServerKeepsNobodyFromTheMap) {
    // These take the place of the working server and must be set before the game boots.
    Settings::Set(Settings::GameServer, "127.0.0.1:1");
    Settings::Set(Settings::Cdn, "http://127.0.0.1:1");
    Settings::Set("timeService", "http://127.0.0.1:1");
    BootToTitleMenu();
    RunSeconds(3);
    Play(ToTheMap);
    Play(MapAnswers);
    EXPECT_FALSE(remote().HaveServerTime);
    EXPECT_THAT(ExitQuestion(), HasSubstr("Do you want to leave the game?"));

    // A save that cannot reach the server has to say so, and closing that box must leave the map
    // usable.
    hub().QuickSaveGameOnCloud(DISPLAY_TYPE::WORLDMAP);
    ASSERT_TRUE(BoxComesToSay("could not be saved"));
    AnswerMessageBox("OK");
    Play(MapAnswers);
}

TEST_F(OnlineJourneys, LateAnswersReachThePlayerOnTheMap) {
    HoldBackEveryAnswer();
    StartGame();
    Play(ToTheMap);
    Play(MapAnswers);
    EXPECT_FALSE(remote().HaveServerTime);

    // Only now do the held answers arrive, while the player is already on the map; time,
    // configuration and texts must all still take effect.
    server.AnswerLate();
    RunSeconds(1);
    EXPECT_TRUE(remote().HaveServerTime);
    EXPECT_FALSE(remote().IsShowReviveVideoAds);
    // The daily bonus is open by now and is claimed first, so that the back key in ExitQuestion
    // reaches the map.
    Play("press DailyBonusGui/Claim \n frames 10");
    EXPECT_THAT(ExitQuestion(), HasSubstr("Do you want to quit our game?"));
    Play(MapAnswers);
}

TEST_F(OnlineJourneys, AServerThatNeverAnswersIsGivenUp) {
    HoldBackEveryAnswer();
    StartGame();
    Play(ToTheMap);
    // AnswerLate is not called in this test, so the game has to end its waiting by itself and
    // without a message box.
    RunSeconds(LongerThanAnyTimeOut);
    EXPECT_FALSE(hub().waitForCheckingInternet);
    EXPECT_EQ(MessageBoxText(), "");
    Play(MapAnswers);

    bool hasFailed = false;
    // A download without an answer must report failure through its last callback instead of
    // staying open.
    hub().RequestDownloadRegionBGFromCDN("RegionBG_4", {}, Unowned([&](int) { hasFailed = true; }));
    EXPECT_TRUE(RunUntil([&] { return hasFailed; }));
}

}  // namespace
}  // namespace game
