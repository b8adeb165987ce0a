/*
 * Plays the two online seasons, World Ops and PvP, against a test server that can answer late,
 * wrongly or not at all. A test opens the region map, logs in, spends points, sends scores or buys
 * energy, and then compares what the client shows with what the server holds. Many tests are about
 * requests whose answer is lost: gold, points and scores have to count once, even after a restart.
 * Server state and the stored preferences carry over such a restart, while screens and the map
 * have to be fetched again. Waits of five seconds separate requests that would otherwise be
 * refused as too soon.
 */
#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/input/Input.hpp"
#include "engine/net/Net.hpp"
#include "engine/script/ScriptPlayer.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/hub/ActionPoint.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
#include "game/screens/options/OptionController.hpp"
#include "game/screens/options/OptionControllerController.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonRequests.hpp"
#include "game/seasons/SeasonScreen.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/seasons/pvp/PvPUI.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/seasons/tiers/TierLadder.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "tests/game/map/region/OnRegionMap.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/game/support/TestServer.hpp"

// Commands and keys stand here as plain numbers: they are the wire's.

namespace game {
namespace {

using Fault = TestServer::Fault;

// Connects the server when the fixture is built, before a test boots the game, so the first
// question about the seasons already has someone to answer it.
class WithSeasonServer : public OnRegionMap {
protected:
    WithSeasonServer() { server.ConnectSeasons(); }

    /// On the region map of a player who has come far enough for both seasons.
    void OpenFar() {
        Boot({{1, false, 12, 3, 1}});
        // Active means that the server's answer has arrived. The event codes read next would not
        // be the current ones before that.
        ASSERT_TRUE(RunUntil([] { return Season::Of(RegionMissionType::PvP).status == SeasonStatus::Active; }));
        // Else the new seasons would be introduced above the map.
        Preferences::Set("wopsIntro", Season::Of(RegionMissionType::WorldOps).curEventCode);
        Preferences::Set("pvpIntro", Season::Of(RegionMissionType::PvP).curEventCode);
        Open();
    }
    /// As if the player had logged in to both at some time before.
    void LogIn() {
        OpenFar();
        for (SeasonServerController* line : {&worldOps, &pvp}) {
            line->Login();
            RunFrames(2);
            ASSERT_TRUE(line->IsLogin);
        }
        // The logins may have opened screens that would cover the map.
        GuiManager::instance()->HideAll();
    }
    /// Not by `DecreaseAP`, whose answer begins the battle. Gives the battle's code.
    static std::string SpendAtServer(SeasonServerController& line, int points) {
        // The client is not told of this spending: its own counter stays as it was until it asks
        // the server, as PointsTold does.
        std::string code;
        FBEncode request = AccountRequest();
        request.addInt(5, points);
        HttpClient::SendToSeasonServer(line.type == RegionMissionType::PvP ? 213 : 204, request.bytes(),
                                       Unowned([&](int, ByteView reply) {
                                           // The reply is copied into a string so that the record
                                           // can be parsed from it. Field 20 holds the battle's
                                           // code, without which a score cannot be sent.
                                           const std::string bytes(reply.begin(), reply.end());
                                           code = WireRecord::Parse(bytes)->TextAt(20).value();
                                       }));
        // The reply must come within these frames, because the callback writes to code by
        // reference and code ends with this function.
        RunFrames(2);
        return code;
    }
    int PointsTold(SeasonServerController& line) {
        // A question right after another request could be turned down, and the old number would be
        // read.
        RunSeconds(5);
        line.AskingCrtAP(ReasonToAskingWOAP::NONE);
        RunFrames(4);
        return hub->worldOpsAp->curAP;
    }
    std::vector<int> TakeSeasonCommands() {
        std::vector<int> ids;
        for (const int id : server.CommandIds())
            if (id >= 200) ids.push_back(id);
        // The server lists the commands from its start, so those handed out before are cut off.
        // With 3 taken earlier and 5 now, the first 3 go, 2 are returned and 5 is stored for the
        // next call.
        ids.erase(ids.begin(), ids.begin() + static_cast<std::ptrdiff_t>(std::exchange(commandsTaken, ids.size())));
        return ids;
    }

    TestServer server;
    // How many season commands earlier calls have handed out, counted after the filter for 200 and
    // above.
    std::size_t commandsTaken = 0;
    SeasonServerController& worldOps = WorldOpsServerController::line();
    SeasonServerController& pvp = PvPServerController::line();
};

TEST_F(WithSeasonServer, ANewPlayerGivesANameOnceForBothSeasons) {
    OpenFar();
    EXPECT_THAT(Text("WorldOps/Time"), HasSubstr("5d "));
    Press("Icons/WorldOps");
    // The input is still empty, so OK must warn and stay on the panel.
    Press("Alias/OK");
    EXPECT_THAT(Text("Alias/Warning"), HasSubstr("Type the name"));
    // Holding back the login's answer keeps the waiting overlay up long enough to be checked.
    server.Spoil(201, Fault::Late);
    Press("Alias/Input");
    Input::Feed::Type(" Ann ");
    RunFrames();
    Press("Alias/OK");
    EXPECT_TRUE(map->waitingPopup->IsOn());
    EXPECT_FALSE(IsOnScreen("Alias"));
    server.AnswerLate();
    RunFrames(2);
    EXPECT_FALSE(map->waitingPopup->IsOn());
    EXPECT_EQ(hub->worldOpsAp->curAP, 5);
    EXPECT_EQ(worldOps.oneAPPrice, 4);
    // The name arrives as it was typed, with the spaces around it.
    EXPECT_EQ(GuiManager::instance()->worldOps()->globalRanking->RankingData_User->PlayerName, " Ann ");
    EXPECT_EQ(Preferences::Get("woid", ""), "player-1");

    GuiManager::instance()->HideAll();
    Open();
    // The second season is entered without the name panel, and the stored player id stays the one
    // from the first login.
    MapIcon::LoginGooglePlaySuccess(RegionMissionType::PvP);
    RunFrames(2);
    EXPECT_EQ(hub->pvpAp->curAP, 5);
    EXPECT_EQ(Preferences::Get("woid", ""), "player-1");
}

TEST_F(WithSeasonServer, ARefusalSaysWhyAndKeepsThePlayerOutAsLongAsItLasts) {
    PutTable<ConfigResourceString>("DataEvents/ConfigResourceString_CDN", "id\tEnglish\n900\tYou are out for {0}.");
    OpenFar();
    // Field 0 is 0 for a refusal, where the accepting answers here carry 1. Field 1 is the reason
    // and field 18 the id of the text to show.
    const auto refusal = [](int reason, int text) { return WireRecord().Int(0, 0).Int(1, reason).Int(18, text); };
    const auto logIn = [&] {
        // Raised by hand, as when login starts from an icon. Whatever the answer is, the login has
        // to take the overlay down.
        map->waitingPopup->SetOn(true);
        MapIcon::LoginGooglePlaySuccess(RegionMissionType::PvP);
        RunFrames(2);
        EXPECT_FALSE(map->waitingPopup->IsOn());
        return MessageBoxText();
    };
    server.Spoil(211, Fault::Error);
    // A server error is not remembered as a refusal, so the second tap gets the same advice to try
    // again.
    for (const char* tap : {"the first", "the next, at once"}) {
        EXPECT_THAT(logIn(), HasSubstr("try again")) << tap;
        AnswerMessageBox("OK");
    }

    server.Spoil(211, Fault::None);
    // Field 19 gives the length in seconds: 3600 is shown as 01 : 00 : 00 in place of {0}.
    server.Answer(211, refusal(100, 900).Long(19, 3600).Encoded());
    EXPECT_THAT(logIn(), HasSubstr("You are out for 01 : 00 : 00."));
    AnswerMessageBox("OK");
    EXPECT_EQ(Season::Of(RegionMissionType::PvP).status, SeasonStatus::Offline);
    // Empties the list, so the check after the next login sees that login's commands alone.
    TakeSeasonCommands();
    RunSeconds(5);
    // Five seconds on, about 3595 are left, which reads 00 : 59 : 55. The last digit is left open
    // because frames take time too. No command goes out: the client still knows the refusal.
    EXPECT_THAT(logIn(), HasSubstr("You are out for 00 : 59 : 5"));
    EXPECT_THAT(TakeSeasonCommands(), IsEmpty());
    AnswerMessageBox("OK");

    // Skips the whole hour, after which the client asks the server again and can receive the
    // second refusal.
    Clock::Skip(3600);
    RunSeconds(5);
    server.Answer(211, refusal(101, 5171).Encoded());
    EXPECT_THAT(logIn(), HasSubstr("YES"));
    AnswerMessageBox("NO");
    RunSeconds(5);
    TakeSeasonCommands();
    // This refusal came without a length, so it holds while the program runs, and again nothing is
    // sent.
    EXPECT_THAT(logIn(), HasSubstr("YES"));
    EXPECT_THAT(TakeSeasonCommands(), IsEmpty()) << "until the next start";
}

TEST_F(WithSeasonServer, NoFaultCostsGoldOrLeavesAnOverlay) {
    LogIn();
    RunSeconds(5);
    hub->AddPayMoney(500);
    const int gold = hub->payMoney();
    // Changed on the client alone; the final purchase shows the server's 5 points again.
    hub->worldOpsAp->curAP = 0;
    const auto buy = [&](int price) {
        hub->AddPayMoney(-price);
        // Charges first, as a shop would. False means that no request went out and the caller
        // returns the price; after true, giving it back on failure is up to the line.
        if (!worldOps.IncreaseAP(true, price)) hub->AddPayMoney(price);
    };
    // Sends a question for points, a purchase and a login one after another, then expects the gold
    // unchanged and the overlay down. The wait at the end lets the next round's requests through.
    const auto tryAll = [&] {
        worldOps.AskingCrtAP(ReasonToAskingWOAP::ASK_TO_BUY);
        buy(40);
        map->waitingPopup->SetOn(true);
        worldOps.Login();
        RunFrames(3);
        if (!MessageBoxText().empty()) AnswerMessageBox("OK");
        EXPECT_EQ(hub->payMoney(), gold);
        EXPECT_FALSE(map->waitingPopup->IsOn());
        RunSeconds(5);
    };
    for (const Fault fault : {Fault::Cut, Fault::Garbage, Fault::Empty, Fault::Refusal, Fault::Error}) {
        SCOPED_TRACE(static_cast<int>(fault));
        for (const int command : {201, 203, 205}) server.Spoil(command, fault);
        tryAll();
    }
    Net::SetReach(NetReach::None);
    tryAll();
    Net::SetReach(NetReach::LocalNetwork);

    // Two purchases that both fail late each give back their own price.
    server.Spoil(205, Fault::Late);
    buy(150);
    // Sent straight after the first, this one is turned down and its 20 come back at once, leaving
    // just the 150 charged.
    buy(20);
    EXPECT_EQ(hub->payMoney(), gold - 150) << "the second came too soon";
    RunSeconds(5);
    // Now two purchases are open and 180 gold is charged. After the wait both have failed, and
    // each must return its own amount for the total to be right.
    buy(30);
    RunSeconds(15);
    EXPECT_EQ(hub->payMoney(), gold);
    server.Spoil(205, Fault::None);
    buy(40);
    RunFrames(2);
    EXPECT_EQ(hub->payMoney(), gold - 40);
    EXPECT_EQ(hub->worldOpsAp->curAP, 5);
}

TEST_F(WithSeasonServer, AVideosPointIsGivenOnceWhateverBecomesOfTheRequest) {
    LogIn();
    // Leaves 2 of the 5 points, so there is room for a further point to be seen.
    SpendAtServer(worldOps, 3);
    // `Cut` and `Late` carry the request out.
    for (const Fault fault : {Fault::Cut, Fault::Error, Fault::Refusal, Fault::Late}) {
        SCOPED_TRACE(static_cast<int>(fault));
        // One point goes and one comes in a round: from 2 down to 1, which is before, and back up
        // to 2 at the end. So the next fault starts from the same number.
        SpendAtServer(worldOps, 1);
        const int before = PointsTold(worldOps);
        server.Spoil(205, fault);
        worldOps.IncreaseAP(false, 0);
        RunSeconds(16);
        // Without a usable answer the client must not add the point on its own.
        EXPECT_EQ(hub->worldOpsAp->curAP, before);
        server.Spoil(205, Fault::None);
        // Asked twice: the first exchange gives the owed point time to be settled, and the second
        // reads the result. It must be one more than before, whether or not the spoiled request
        // was carried out.
        PointsTold(worldOps);
        EXPECT_EQ(PointsTold(worldOps), before + 1);
    }
}

TEST_F(WithSeasonServer, HostileNumbersSellNothingAndFillNoEndlessList) {
    OpenFar();
    // Claims two billion entries, while the loop below supplies 250: names in fields 10, 12 and so
    // on up to 508, scores 500 fields higher.
    WireRecord ranking = WireRecord().Int(0, 2'000'000'000).Long(1, std::numeric_limits<std::int64_t>::max());
    for (int i = 0; i < 500; i += 2) ranking.Text(10 + i, "A").Int(510 + i, -7);
    server.Answer(201, WireRecord()
                           .Int(0, 1)
                           .Int(3, -2'000'000'000)
                           .Int(13, 2'000'000'000)
                           .Int(17, -50)
                           .Int(15, 0)
                           .Long(5, std::numeric_limits<std::int64_t>::max())
                           .Nested(9, ranking)
                           .Nested(10, ranking)
                           .Encoded());
    worldOps.Login();
    RunFrames(2);
    ASSERT_TRUE(worldOps.IsLogin);
    const Ref<GlobalRankingUI> list = GuiManager::instance()->worldOps()->globalRanking;
    // The list follows the entries that are really there and not the number claimed.
    if (list) EXPECT_EQ(list->RankingData_Top.size(), 250u);

    GuiManager::instance()->HideAll();
    const int gold = hub->payMoney();
    SellingAPBox::instance()->Show(SellingAPType::WORLDOPS);
    // A negative price would hand out gold and a wrapped one could charge anything, so the
    // purchase must leave the gold as it is.
    SellingAPBox::instance()->OnRefillByGoldClick();
    EXPECT_EQ(hub->payMoney(), gold);
}

TEST_F(WithSeasonServer, TheNameCanBeChangedOnceInTheSettings) {
    OpenFar();
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Open(ScreenId::optionControllerController);
    const Ref<OptionController> settings = gui->optionControllerController->optionController;
    const Ref<TextInput> input = settings->Object().Descendant("Alias")->Descendant("Input")->Get<TextInput>();
    // Returns the text of the box that is then open, or an empty string if the name was taken
    // without a question or left alone.
    const auto commit = [&](std::string_view name) {
        input->SetText(name);
        settings->OnAliasSet();
        return MessageBoxText();
    };
    profile().aliasName = "Ann";
    // Without a login the server cannot be told, so the change is refused and the old name returns
    // to the input.
    EXPECT_THAT(commit("Bo"), HasSubstr("Log in there first"));
    AnswerMessageBox("OK");
    EXPECT_EQ(input->Text(), "Ann");

    worldOps.Login();
    RunFrames(2);
    // An empty or equal name is no change and must not use up the one that is allowed.
    for (const char* unchanged : {"", "Ann"}) EXPECT_EQ(commit(unchanged), "");
    EXPECT_THAT(commit("Bo"), HasSubstr("know you as Bo"));
    AnswerMessageBox("NO");
    EXPECT_EQ(input->Text(), "Ann");
    // The question was answered with NO before, so it has to be raised again to be accepted. The
    // profile changes after the server's reply.
    commit("Bo");
    AnswerMessageBox("YES");
    RunFrames(2);
    EXPECT_EQ(profile().aliasName, "Bo");
    EXPECT_THAT(commit("Cy"), HasSubstr("already"));
    AnswerMessageBox("OK");
    EXPECT_EQ(input->Text(), "Bo");
}

TEST_F(WithSeasonServer, EachScoreBringsTheLeaderboardAnew) {
    OpenFar();
    worldOps.Login();
    RunFrames(2);
    const Ref<GlobalRankingUI> list = GuiManager::instance()->worldOps()->globalRanking;
    const std::size_t rivals = list->RankingData_Group.size(), best = list->RankingData_Top.size();
    ASSERT_GT(rivals, 0u);
    for (int battle = 1; battle <= 3; ++battle) {
        // A score is tied to a battle, so a point is spent and a fresh code fetched for each one.
        worldOps.battlePrivateCode = SpendAtServer(worldOps, 1);
        WorldOpsServerController::WORequest_PushScore(battle);
        RunSeconds(5);
    }
    EXPECT_EQ(hub->worldOpsManager().curWorldOpsScore, 1 + 2 + 3);
    // The lists have the same size after three new leaderboards, so their rows were replaced and
    // not appended. The scores, in contrast, add up: 1 + 2 + 3 = 6.
    EXPECT_EQ(list->RankingData_Group.size(), rivals);
    EXPECT_EQ(list->RankingData_Top.size(), best);
}

TEST_F(WithSeasonServer, ALeaderboardThatIsRefusedLeavesTheOneBefore) {
    OpenFar();
    worldOps.Login();
    // Waits so that the request behind the tab is not turned down as too soon after the login.
    RunSeconds(6);
    Press("WorldOpsUI/GlobalTab");
    RunSeconds(1);
    ASSERT_TRUE(IsOnScreen("Ranking/Player"));
    Press("WorldOpsUI/ChestTab");
    RunSeconds(5);
    // The next leaderboard request is refused. The rows fetched earlier must stay rather than give
    // way to an empty list.
    server.Spoil(207, Fault::Refusal);
    Press("WorldOpsUI/GlobalTab");
    RunFrames(5);
    EXPECT_TRUE(IsOnScreen("Ranking/Player"));
}

/// The icons say that there is no connection until somebody looks again.
TEST_F(WithSeasonServer, ASeasonThatDidNotAnswerIsAskedForWhenTheMapOpensOrItsIconIsTapped) {
    OpenFar();
    const auto loseTouch = [&] {
        // Command 209 stays spoiled for the rest of the test, so the recoveries below come from
        // command 200, which the map and the icon send.
        server.Spoil(209, Fault::Error);
        worldOps.GetTimeAndConfigsUpdate();
        RunSeconds(5);
        EXPECT_EQ(Text("WorldOps/Time"), "No Connection");
    };
    loseTouch();
    map->Hide();
    Open();
    RunFrames(3);
    EXPECT_THAT(Text("WorldOps/Time"), HasSubstr("5d "));

    loseTouch();
    // With 200 spoiled as well, the tap gets no usable answer, says so and leaves the icon without
    // a connection.
    server.Spoil(200, Fault::Garbage);
    Press("Icons/WorldOps");
    RunFrames(3);
    EXPECT_THAT(MessageBoxText(), HasSubstr("cannot be reached"));
    AnswerMessageBox("OK");
    EXPECT_EQ(Text("WorldOps/Time"), "No Connection");

    server.Spoil(200, Fault::None);
    RunSeconds(5);
    Press("Icons/WorldOps");
    RunFrames(3);
    EXPECT_EQ(MessageBoxText(), "");
    EXPECT_THAT(Text("WorldOps/Time"), HasSubstr("5d "));
    EXPECT_TRUE(CanPress("Alias/OK")) << "the tap leads on";
}

TEST_F(WithSeasonServer, AScoreThatIsOwedGoesBeforeTheEnergyOfTheNextBattle) {
    LogIn();
    GuiManager::instance()->worldOps()->Show(WorldOpsUI::RankingType::Total);
    worldOps.battlePrivateCode = SpendAtServer(worldOps, 1);
    server.Spoil(206, Fault::Error);
    // The server rejects this score, so the client keeps it as owed.
    WorldOpsServerController::WORequest_PushScore(300);
    RunFrames(3);
    TakeSeasonCommands();

    const auto play = [&] {
        worldOps.DecreaseAP(1);
        RunFrames(4);
    };
    play();
    EXPECT_THAT(MessageBoxText(), HasSubstr("cannot be reached"));
    AnswerMessageBox("OK");
    // Only the score was tried. While it is owed, no energy is spent, or the player would pay for
    // a battle that cannot begin.
    EXPECT_THAT(TakeSeasonCommands(), ElementsAre(206));

    server.Spoil(206, Fault::None);
    server.Answer(204, WireRecord().Int(0, 1).Int(1, 0).Encoded());  // no energy, so no battle begins
    play();
    // The order is the point: the owed score first, and the energy once that has been accepted.
    EXPECT_THAT(TakeSeasonCommands(), ElementsAre(206, 204));
    EXPECT_EQ(hub->worldOpsManager().curWorldOpsScore, 300);
}

// Adds restarts at a chosen server time to the seasons' tests. The season of the first boot still
// runs on 15 January 2030, and on 22 January the next one has begun.
class SeasonChange : public WithSeasonServer {
protected:
    /// Saves, and starts the game again at this time of the server.
    void StartAgainAt(std::string_view time) {
        EXPECT_TRUE(hub->SaveGameLocal());
        RunFrames();
        StartProgramAgain();
        // The restart drops the connections, so both are made again. The time is set before the
        // map opens, because the first answer already depends on it.
        server.Connect();
        server.ConnectSeasons();
        server.SetTime(std::string(time));
        // The old map went with the old program; clearing it makes OpenFar work with the new one.
        map = nullptr;
        OpenFar();
        RunFrames(5);
    }
    /// Ends the season with a score that no rival reaches.
    void Win() {
        LogIn();
        worldOps.battlePrivateCode = SpendAtServer(worldOps, 1);
        WorldOpsServerController::WORequest_PushScore(1'000'000);
        RunFrames(2);
    }

    /// The player has scored 700, and the server's answer does not come.
    void BattleWithoutAnswer(Fault fault) {
        // A real point is spent for the code, so the server would accept this score if the request
        // got through.
        SeasonServerController& line = WorldOpsServerController::line();
        line.battlePrivateCode = SpendAtServer(line, 1);
        server.Spoil(206, fault);
        WorldOpsServerController::WORequest_PushScore(700);
        RunFrames(3);
    }
    int ScoreAfterLogIn() {
        // Heals the server first, then logs in, which is when an owed score is sent again.
        server.Spoil(206, Fault::None);
        WorldOpsServerController::WORequest_Login();
        RunFrames(5);
        return hub->worldOpsManager().curWorldOpsScore;
    }

    /// The player buys energy for 10 gold, and the game dies before the answer.
    int GoldAfterDeathInRefill(Fault fault) {
        server.Spoil(205, fault);
        hub->AddPayMoney(-10);
        worldOps.IncreaseAP(true, 10);
        hub->SaveChange();
        EXPECT_TRUE(Preferences::Flush());
        // A snapshot of the storage with the gold paid and the request out, but no answer seen.
        // The frames after it let the server act on the request, and putting the snapshot back
        // starts the game as if it had died in between.
        const std::vector<Preference> stored = Preferences::Saved();
        RunFrames(5);
        Preferences::StartFrom(stored);
        StartProgramAgain();
        server.Connect();
        server.ConnectSeasons();
        server.Spoil(205, Fault::None);
        map = nullptr;
        OpenFar();
        WorldOpsServerController::WORequest_Login();
        RunFrames(6);
        return hub->payMoney();
    }

    /// How often the player is told that World Ops is over.
    static int NoticesWithin(int seconds) {
        int notices = 0;
        for (int second = 0; second < seconds; ++second) {
            RunSeconds(1);
            // Looks once a second and answers the box when it is found, so one notice is not
            // counted twice.
            if (!Contains(MessageBoxText(), "season of World Ops is over")) continue;
            ++notices;
            AnswerMessageBox("OK");
        }
        return notices;
    }

    Season& season() { return Season::Of(RegionMissionType::WorldOps); }
    const std::string& Settled() { return season().SettledCode(); }
};

TEST_F(SeasonChange, AskedForTheRankUntilItsRewardIsTaken) {
    Win();
    const std::string first = season().curEventCode;
    // Two starts in the new season must both ask for the old rank and get it, since the reward has
    // not been taken in between.
    for (const char* start : {"2030/01/22 12:00:00", "2030/01/23 12:00:00"}) {
        StartAgainAt(start);
        EXPECT_EQ(season().lastEventRank, 1);
        EXPECT_EQ(season().lastTotalRank, 501);
        // While the reward is open, the settled code stays at the old season. That is what keeps
        // the tiers closed, even with a score high enough for them.
        EXPECT_EQ(Settled(), first);
        // Else the tiers could be taken again after each start.
        hub->worldOpsManager().curWorldOpsScore = 1'000'000;
        EXPECT_FALSE(TierLadder(RegionMissionType::WorldOps).CanClaim());
    }
    // Stands for taking the reward. From here on the new season counts, its tiers open, and the
    // third start no longer asks for a rank.
    season().Settle();
    EXPECT_EQ(Settled(), season().curEventCode);
    EXPECT_TRUE(TierLadder(RegionMissionType::WorldOps).CanClaim());
    StartAgainAt("2030/01/24 12:00:00");
    EXPECT_EQ(season().lastEventRank, 0);
}

TEST_F(SeasonChange, AFinalRankThatDoesNotArriveIsAskedForAgainAndPaidOnce) {
    Win();
    const std::string first = season().curEventCode;
    const int gold = hub->payMoney();
    // Spoiled before the restart, so the very first question for the rank fails.
    server.Spoil(208, Fault::Error);
    StartAgainAt("2030/01/22 12:00:00");
    // Each pass deals with the failure already under way and sets what the next question meets:
    // first the error, then the cut answer, and the third attempt succeeds.
    for (const Fault next : {Fault::Cut, Fault::None}) {
        ASSERT_TRUE(RunUntil([] { return !MessageBoxText().empty(); }));
        EXPECT_THAT(MessageBoxText(), HasSubstr("cannot be reached"));
        AnswerMessageBox("OK");
        EXPECT_EQ(Settled(), first);
        EXPECT_FALSE(IsOnScreen("WorldOpsReward/Rank"));

        server.Spoil(208, next);
        RunSeconds(5);
        // Opening the map again is what makes the client repeat its question.
        map->Hide();
        Open();
    }
    ASSERT_TRUE(RunUntil([] { return IsOnScreen("WorldOpsReward/Rank"); }));
    RunSeconds(1);
    Press("WorldOpsReward/Claim");
    EXPECT_EQ(hub->payMoney(), gold + 500);
    EXPECT_EQ(Settled(), season().curEventCode);
    // A further start must neither find the rank again nor add another 500 gold.
    StartAgainAt("2030/01/23 12:00:00");
    EXPECT_EQ(season().lastEventRank, 0);
    EXPECT_EQ(hub->payMoney(), gold + 500);
}

/// `Cut` carries the command out.
TEST_F(SeasonChange, AScoreWithoutAnAnswerCountsOnceAfterTheNextLogIn) {
    LogIn();
    int scored = 0;
    // With Error the server has not counted the score, with Cut it has. Sent again after a
    // restart, the total must be 700 after the first round and 1400 after the second, not 2100.
    for (const Fault fault : {Fault::Error, Fault::Cut}) {
        SCOPED_TRACE(NameOf(fault));
        BattleWithoutAnswer(fault);
        Open();
        ASSERT_TRUE(RunUntil([] { return !MessageBoxText().empty(); }));
        EXPECT_THAT(MessageBoxText(), HasSubstr("sent again"));
        AnswerMessageBox("OK");

        // One second past noon on the 15th is still the same season, so the owed score remains
        // valid.
        StartAgainAt("2030/01/15 12:00:01");
        EXPECT_EQ(ScoreAfterLogIn(), scored += 700);
        EXPECT_TRUE(RunUntil([] { return IsOnScreen("TierReward/footer/Claim"); }));
        GuiManager::instance()->HideAll();
        Open();
    }
    TakeSeasonCommands();
    map->Hide();
    Open();
    RunFrames(3);
    EXPECT_THAT(TakeSeasonCommands(), IsEmpty()) << "nothing is owed any more";
}

TEST_F(SeasonChange, AScoreOfTheLastSeasonIsNotSentToTheNext) {
    LogIn();
    BattleWithoutAnswer(Fault::Error);
    // The score was earned in the season that has since ended, so the login must drop it and not
    // credit 700 to the new one.
    StartAgainAt("2030/01/22 12:00:00");
    EXPECT_EQ(ScoreAfterLogIn(), 0);
}

TEST_F(SeasonChange, AVideosPointIsStillOwedAfterARestart) {
    LogIn();
    // 5 - 3 leaves 2 points; with the owed one from the video it must be 3 after the restart.
    SpendAtServer(worldOps, 3);
    PointsTold(worldOps);
    server.Spoil(205, Fault::Error);
    worldOps.IncreaseAP(false, 0);
    RunFrames(3);
    // Healed before the restart, so the login there can claim the point that failed here.
    server.Spoil(205, Fault::None);
    StartAgainAt("2030/01/15 12:00:01");
    WorldOpsServerController::WORequest_Login();
    RunFrames(6);
    EXPECT_EQ(hub->worldOpsAp->curAP, 3);
}

TEST_F(SeasonChange, GoldForARefillThatNeverCameIsBackAfterARestart) {
    LogIn();
    SpendAtServer(worldOps, 3);
    PointsTold(worldOps);
    const int gold = hub->payMoney();
    // The server never carried out the refill, so the 10 gold return and the points stay at 5 - 3
    // = 2.
    EXPECT_EQ(GoldAfterDeathInRefill(Fault::Error), gold);
    EXPECT_EQ(hub->worldOpsAp->curAP, 2);
}

TEST_F(SeasonChange, ARefillIsSettledAfterTheGamesOwnRestartToo) {
    LogIn();
    SpendAtServer(worldOps, 3);
    PointsTold(worldOps);
    server.Spoil(205, Fault::Late);
    worldOps.IncreaseAP(true, 10);
    hub->RestartGame(0);
    // The fixture's reference turns empty once the old hub is destroyed. Waiting for that avoids
    // taking its state for that of the new game.
    ASSERT_TRUE(RunUntil([this] { return !hub; }));
    RunUntilSettledIn(GameState::GAME_STATE_CHECK_SAVEGAME);
    ZSystem::instance()->SuperMenuPlay();
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    // The price of the open purchase is kept in the preferences across the restart, and the login
    // clears it once the outcome is known.
    EXPECT_EQ(Preferences::Get("woUnansweredGold", 0), 10);
    worldOps.Login();
    RunFrames(3);
    EXPECT_EQ(Preferences::Get("woUnansweredGold", 0), 0);
}

TEST_F(SeasonChange, ARefillWhoseAnswerNeverCameIsPaidFor) {
    LogIn();
    SpendAtServer(worldOps, 3);
    PointsTold(worldOps);
    const int gold = hub->payMoney();
    // Here the server did carry out the refill and only its answer was lost. The gold stays spent
    // and the points are full at 5, the opposite of the case with Error.
    EXPECT_EQ(GoldAfterDeathInRefill(Fault::Cut), gold - 10);
    EXPECT_EQ(hub->worldOpsAp->curAP, 5);
}

TEST_F(SeasonChange, WithoutARankTheNextSeasonBeginsAtOnce) {
    LogIn();
    StartAgainAt("2030/01/22 12:00:00");
    // The player logged in but never scored, so there is no rank to wait for and the new season is
    // settled at once.
    EXPECT_EQ(Settled(), season().curEventCode);
    EXPECT_FALSE(season().isRankAwaited);
}

TEST_F(SeasonChange, AnEndOnTheOpenMapIsToldOnce) {
    OpenFar();
    const std::string code = season().curEventCode;
    // Builds the reply to command 200 with a code and a remaining time for World Ops, while PvP
    // keeps its own code and plenty of time.
    const auto answer = [&](const std::string& worldOpsCode, int ms) {
        server.Answer(200, WireRecord()
                               .Int(0, 1)
                               .Long(11, ms)
                               .Text(12, worldOpsCode)
                               .Long(24, 900'000)
                               .Text(25, Season::Of(RegionMissionType::PvP).curEventCode)
                               .Encoded());
    };
    // The server still names the season that is ending, with a moment left. The client sees that
    // season end again and must not tell the player twice.
    answer(code, 400);
    // Brings the end about on the open map, with the time counted from now.
    season().lRemainingTime = 1;
    season().timeGetInfoFromServer = Clock::RealTime();
    EXPECT_EQ(NoticesWithin(15), 1);
    answer("ops9_2", 900'000);
    EXPECT_EQ(NoticesWithin(15), 0);
    EXPECT_EQ(season().status, SeasonStatus::Active);
    EXPECT_EQ(season().id, 2);
}

TEST_F(SeasonChange, AnEndDuringAPauseIsToldOnTheReturn) {
    OpenFar();
    const std::string before = season().curEventCode;
    ScriptPlayer("script", "pause\nframes 3").Play();
    // The season changes while the game is paused, so the client learns of it after resuming and
    // must still tell the player once.
    server.SetTime("2030/01/22 12:00:00");
    ScriptPlayer("script", "resume\nframes 3").Play();
    EXPECT_EQ(NoticesWithin(15), 1);
    EXPECT_EQ(season().status, SeasonStatus::Active);
    EXPECT_NE(season().curEventCode, before);
    EXPECT_EQ(Settled(), season().curEventCode);
}

}  // namespace
}  // namespace game
