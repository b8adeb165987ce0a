#include "engine/assets/Preferences.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/net/Net.hpp"
#include "engine/services/Settings.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/GiftCodeController.hpp"
#include "game/online/GiftCodeEvent.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonRequests.hpp"
#include "game/seasons/SeasonScreen.hpp"
#include "game/seasons/SeasonServerController.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/WorldOpsServerController.hpp"
#include "game/seasons/bots/PvPBot.hpp"
#include "game/seasons/pvp/PvPUI.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/services/ads/HeyzapManager.hpp"
#include "tests/fuzz/Targets.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/WireRecord.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr std::string_view Noon = "2030/01/15 12:00:00";

/// A player of some rank, with the screen shell, whose every request is answered with the input.
class ReplyTarget : public FuzzTarget {
protected:
    ReplyTarget() {
        Settings::Set(Settings::GameServer, "server.test:80");
        Settings::Set(Settings::Cdn, "http://cdn.test");
        Settings::Set("timeService", "http://time.test");
        Net::SetStandIn([this](const HttpRequest& request) {
            return request.IsPost() && isGameServerDown ? Net::Reply{.status = 0} : Net::Reply{.body = reply};
        });
        hub->Object().Add<HttpClient>();
        hub->InitDataPlayerDefault();
        hub->isDataLoadOK = true;
        hub->userData->level = 15;
        player = *hub->userData;
    }

    /// Sends the request and uses what came.
    virtual void Ask() = 0;

    void Take(std::string_view input) override {
        Preferences::StartFrom({});
        *hub->userData = player;
        hub->serverTimeStartPlayingGame = Date::Of(2030, 1, 1).steps;
        ServerConfigManager::instance()->Object().DestroyNow();
        reply = input;
        Ask();
    }

    Ref<GuiManager> gui = PutUpShell();
    Ref<ZSystem> hub = ZSystem::instance();
    UserData player;
    std::string reply;
    bool isGameServerDown = false;
};

class ConfigurationReply : public ReplyTarget {
    std::vector<std::string> Seeds() override {
        const WireRecord now = WireRecord().Text(4, Noon);
        const WireRecord january = WireRecord().Text(5, "2030/01/01 00:00:00").Text(6, "2030/02/01 00:00:00");
        const WireRecord event =
            WireRecord(january).Int(22, 6).Text(38, "TH;DE").Int(39, 1).Text(40, "paid;0;100").Nested(8, Remaining(7));
        const WireRecord miniGames = WireRecord(january).Text(24, Noon).Text(28, "2030/01/20 00:00:00").Int(32, 1);
        const WireRecord popup = Remaining(4).Text(3, "TH").Text(7, "a.png").Text(8, "http://a").Text(9, "sale");
        return {WireRecord(now).Int(16, 600'000'000).Int(17, 1).Int(20, 0).Text(23, "ann").Text(36, Noon).Encoded(),
                WireRecord(now).Text(51, "1,3;2").Text(52, "4").Text(53, "accepted").Text(54, "TH,DE").Encoded(),
                WireRecord(now).Nested(1003, event).Encoded(), WireRecord(now).Nested(1502, miniGames).Encoded(),
                WireRecord(now).Nested(11, popup).Encoded()};
    }

    static WireRecord Remaining(int key) { return WireRecord().Long(key, 86'400'000'000'000); }

    void Ask() override {
        *EventStatics::currentEventCodeNumer = 3;
        *EventStatics::currentMonkeyEventCodeNumer = 2;
        hub->countryAutoDetect = "TH";
        hub->AskServerAtBeginning();
        RunFrames(2);

        const Ref<ServerConfigManager> config = ServerConfigManager::instance();
        config->ControlDeltaDNALogging();
        config->ValidateEventFinalRound();
        config->ValidateSpecialOfferFinalRound();
        config->ValidateSpecialPopupFinalRound();
        config->GetRemainTicksOfCurrentEventSkinPackOffers();
        config->GetRemainTicksOfCurrentSpecialPopup();
        config->GetSellingTypeOfCurrentMinigame();
        config->lServerTime();
    }
};

class GiftCodeReply : public ReplyTarget {
    std::vector<std::string> Seeds() override {
        std::vector<std::string> seeds;
        for (int type = 1; type <= 4; ++type)
            seeds.push_back(WireRecord().Int(0, 1).Int(13, type).Int(14, 1).Text(15, "AK47").Encoded());
        return seeds;
    }

    void Ask() override {
        hub->SetGameCurState(GameState::GAME_STATE_MAP);
        hub->enterGiftCodeFailed = 0;
        gui->Show(gui->giftCodeGuiController);
        const Ref<GiftCodeEvent> screen = gui->giftCodeGuiController->giftcodeEvent;
        // The screen refuses the same code twice in a row.
        screen->inCode->SetText(screen->inCode->Text() == "A" ? "B" : "A");
        screen->BtnOKClick();
        RunFrames();
        Require(hub->payMoney() >= player.payMoney && hub->gameMoney() >= player.gameMoney, "a gift takes no money");
    }
};

/// The game server's answer on a return from the background, and the time service's that stands in for it.
class TimeReply : public ReplyTarget {
    std::vector<std::string> Seeds() override {
        return {WireRecord().Text(3, Noon).Encoded(), WireRecord().Text(3, "\"9999/12/31 23:59:59\"").Encoded(),
                R"({"formatted":"2030-01-15 05:00:00"})", R"({"formatted":"0001/01/01 00:00:00+07:00"})"};
    }

    void Ask() override {
        isGameServerDown = false;
        hub->GetServerTimeOnly();
        RunFrames();
        ServerConfigManager::instance()->lServerTime();

        isGameServerDown = true;
        hub->AskServerAtBeginning();
        RunFrames(2);
        ServerConfigManager::instance()->lServerTime();
        hub->RealServerTimeTicks();
    }
};

/// The season server's answer to everything that it is asked, for both seasons.
class SeasonReply : public ReplyTarget {
public:
    SeasonReply() {
        player.AP.emplace_back(0, 20, 20, 300);
        hub->adsManager = hub->Object().Add<AdsManager>();
        hub->adsManager->hzManager = hub->Object().Add<HeyzapManager>();
    }

private:
    std::vector<std::string> Seeds() override {
        const WireRecord yes = WireRecord().Int(0, 1);
        const WireRecord ranking = WireRecord()
                                       .Int(0, 2)
                                       .Long(1, 40)
                                       .Text(10, "Ann_SE")
                                       .Int(510, 70)
                                       .Text(11, "Bo")
                                       .Int(511, 60)
                                       .Text(1010, "1;2;MP5:3;M3S90:0;1:2;2:2;3:2;4:2;5:2;6:2");
        return {WireRecord(yes).Long(11, 9000).Text(12, "ops7_1").Long(24, 9000).Text(25, "pvp7_2").Encoded(),
                WireRecord(yes).Text(21, "id").Text(2, "Ann").Int(3, 2).Int(13, 5).Int(15, 60).Int(17, 4).Encoded(),
                WireRecord(yes).Int(4, 900).Long(5, 41).Long(8, 500).Nested(10, ranking).Nested(9, ranking).Encoded(),
                WireRecord(yes).Int(3, 4).Long(14, 1000).Long(16, 2000).Encoded(),
                WireRecord().Int(0, 0).Int(1, 100).Int(18, 5171).Long(19, 3600).Encoded()};
    }

    void Ask() override {
        Settings::Set(Settings::SeasonServer, "seasons.test:80");
        for (const RegionMissionType type : {RegionMissionType::WorldOps, RegionMissionType::PvP}) {
            Season::Of(type).ResetAllStaticMembers();
            SeasonServerController::Of(type) = SeasonServerController(type);
        }
        // Its screen opens only in a season that has some.
        hub->worldOpsManager().difficultys = WorldOpsManager::DifficultiesOf(1);
        hub->userData->worldOpsEventCode = hub->userData->pvpEventCode = "old6_2";
        WorldOpsServerController::WORequest_GetEventConfigs();
        RunFrames(2);
        for (const RegionMissionType type : {RegionMissionType::WorldOps, RegionMissionType::PvP}) AskFor(type);
        Require(hub->payMoney() == player.payMoney, "no reply gives or takes gold");
    }

    static void AskFor(RegionMissionType type) {
        SeasonServerController& line = SeasonServerController::Of(type);
        line.Login();
        RunFrames();
        line.IsLogin = true;
        line.GetTimeAndConfigsUpdate();
        line.AskingCrtAP(ReasonToAskingWOAP::ASK_TO_BUY);
        line.IncreaseAP(true, 0);
        line.PushScore(AccountRequest());
        line.GetLeaderBoard();
        line.GetCustomEventRank("old6_2");
        RunFrames();
        line.HandleErrorResp();
        Season::Of(type).RemainingTimeInSeconds();
        const Ref<SeasonScreen> screen = type == RegionMissionType::PvP
                                             ? GuiManager::instance()->pvpUI().As<SeasonScreen>()
                                             : GuiManager::instance()->worldOps().As<SeasonScreen>();
        if (!screen->globalRanking) return;
        for (const KRankingData& rival : screen->globalRanking->RankingData_Top) rival.GetPvPBot(0.5f, 1, 1, 50);
    }
};

}  // namespace

std::unique_ptr<FuzzTarget> FuzzSeasonReply() { return std::make_unique<SeasonReply>(); }
std::unique_ptr<FuzzTarget> FuzzConfigurationReply() { return std::make_unique<ConfigurationReply>(); }
std::unique_ptr<FuzzTarget> FuzzGiftCodeReply() { return std::make_unique<GiftCodeReply>(); }
std::unique_ptr<FuzzTarget> FuzzTimeReply() { return std::make_unique<TimeReply>(); }

}  // namespace game
