#include <filesystem>

#include "engine/app/App.hpp"
#include "engine/assets/Files.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Clock.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/services/GameServices.hpp"
#include "engine/services/Settings.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/ZClient.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/NetworkInfos.hpp"
#include "standins/StandIns.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/WireRecord.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/LoopbackServer.hpp"
#include "tests/support/TemporaryFolder.hpp"
#include "tests/support/Testing.hpp"

// Commands and keys stand here as plain numbers: the stand-ins must not follow a slip in the game's constants.

namespace game {
namespace {

const std::string StateName = "local-game-server.state";

std::shared_ptr<HttpRequest> Done(std::shared_ptr<HttpRequest> request) {
    EXPECT_TRUE(RunUntil([&] { return request->IsDone(); }));
    return request;
}

// The callback fills `answer` while frames run. If no reply comes, the expectation fails the test,
// and the caller gets an empty record so that its own checks can go on.
WireRecord Send(int command, const WireRecord& payload = {}, const ServerHost& server = NetworkInfos::GameServer()) {
    const std::string text = payload.Encoded();
    std::optional<WireRecord> answer;
    const Ref<HttpClient> client = Scenes::Single<HttpClient>();
    client->SendCmd(command, Bytes(text.begin(), text.end()), Unowned([&](int, ByteView reply) {
                        answer = WireRecord::Parse(std::string(reply.begin(), reply.end()));
                    }),
                    server.host, server.port);
    EXPECT_TRUE(RunUntil([&] { return answer.has_value(); }));
    return answer.value_or(WireRecord());
}

WireRecord Player() { return WireRecord().Text(1, "abc"); }

std::optional<int> AmountOfGift(std::string_view code) { return Send(108, WireRecord().Text(3, code)).IntAt(14); }

class StandInServers : public ::testing::Test {
protected:
    StandInServers() {
        Files::SetFolder(folder.Path());
        standins::Install();
    }

    static void Restart() {
        StartProgramAgain();
        standins::Install();
    }

    TemporaryFolder folder;
};

TEST_F(StandInServers, TellTheGamesOwnTimeInTheirZones) {
    // The game servers answer in a zone seven hours ahead: 20:30 on 31 December is 03:30 on 1
    // January, so day, month and year all turn over. The web service gives the time unshifted.
    Clock::SetUtc(Date::Of(2030, 12, 31, 20, 30));
    EXPECT_EQ(Send(100).TextAt(3), "2031/01/01 03:30:00");
    Clock::Skip(3600);
    EXPECT_EQ(Send(101).TextAt(4), "2031/01/01 04:30:00");
    EXPECT_THAT(Done(HttpRequest::Get(NetworkInfos::DATETIME_3RDPARTY_WEBSERVICE()))->Text(),
                HasSubstr(R"("formatted":"2030-12-31 21:30:00")"));

    // Five minutes into 1970 counts as no time at all: command 100 answers 0 and command 101
    // leaves its time field out.
    Clock::SetUtc(Date::Of(1970, 1, 1, 0, 5));
    EXPECT_EQ(Send(100).IntAt(0), 0);
    EXPECT_FALSE(Send(101).TextAt(4)) << "the machine has not set its clock yet";
}

TEST_F(StandInServers, GrantOrdersAndRefuseWhatTheyDoNotKnow) {
    EXPECT_EQ(Send(110, Player().Text(9, "gold")).IntAt(0), 1);
    EXPECT_EQ(Send(112, Player().Text(9, "gold")).IntAt(0), 1);
    EXPECT_EQ(Send(111).IntAt(0), 0);
    EXPECT_EQ(Send(105, WireRecord().Text(4, "0;2;")).Keys(), (std::vector{0, 2, 3}));

    const std::string address = "http://" + Settings::Get(Settings::GameServer);
    // These bodies bypass HttpClient, so the test picks each byte itself. The refusal shows as an
    // HTTP status, not as a field of a record.
    for (const Bytes& envelope : {Bytes{0, 0, 0, 100}, Bytes{0, 0, 0, 103, 1, 2, 3, 4, 8, 1, 3, 'a', 'b', 'c'}})
        EXPECT_EQ(Done(HttpRequest::Post(address, envelope))->Status(), 400);
}

TEST_F(StandInServers, PayAGiftCodeAgainSinceTheAnswerMayHaveBeenLost) {
    for (int time = 0; time < 2; ++time) EXPECT_EQ(AmountOfGift("WELCOME"), 25);
    // An unknown code has to answer a plain 0: a missing field would give an empty optional and
    // fail here.
    EXPECT_EQ(AmountOfGift("GOODBYE"), 0);
}

TEST_F(StandInServers, RememberCopiesInviteesAndFeedbackOverARestart) {
    // The bytes ff 80 are not valid UTF-8, so the copy comes back whole only if it is not treated
    // as text on its way to the disk.
    const std::string profile =
        WireRecord().Text(6, "cash").Text(7, "gold").Int(9, 12).Binary(99, "\xff\x80").Encoded();
    EXPECT_EQ(Send(102, Player()).IntAt(0), 0);
    EXPECT_EQ(Send(104, Player().Binary(2, profile)).IntAt(0), 1);
    EXPECT_EQ(Send(104, Player()).IntAt(0), 0);
    Send(107, Player());
    HttpClient::instance()->RequestSentEmail("Too many zombies", {});
    RunFrames(2);

    Restart();
    // The summary gives fields of the saved profile under other numbers: its 9 comes back as 2,
    // its 7 as 9 and its 6 as 10.
    EXPECT_EQ(Send(102, Player()).Encoded(),
              WireRecord().Int(0, 1).Int(2, 12).Text(9, "gold").Text(10, "cash").Encoded());
    EXPECT_EQ(Send(103, Player()).BinaryAt(1), profile);
    // Asking for the invitees also clears them, so the one from command 107 is counted once and
    // the second answer is 0.
    EXPECT_EQ(Send(106, Player()).IntAt(2), 1);
    EXPECT_EQ(Send(106, Player()).IntAt(2), 0);
    EXPECT_EQ(Send(114, Player()).IntAt(0), 1);
    const Bytes state = Files::Read(StateName).value();
    EXPECT_THAT(std::string(state.begin(), state.end()), HasSubstr("Too many zombies"));

    // Command 114 dropped the copy; a second restart shows that this reached the disk too.
    Restart();
    EXPECT_EQ(Send(103, Player()).IntAt(0), 0);
}

TEST_F(StandInServers, RefuseAChangeThatTheDiskDoesNotTake) {
    const std::string obstacle = folder.Path() + "/" + StateName;
    std::filesystem::create_directory(obstacle);
    EXPECT_EQ(Send(104, Player().Binary(2, "profile")).IntAt(0), 0);
    EXPECT_THAT(TakeLog(), ::testing::Each(HasSubstr("cannot write")));

    std::filesystem::remove(obstacle);
    // The refused profile must not linger in memory either, or it would turn up here once the
    // obstacle is gone.
    EXPECT_EQ(Send(103, Player()).IntAt(0), 0);
}

TEST_F(StandInServers, ADamagedStateIsSetAsideAndCostsNothingOfTheProfile) {
    const auto bootSignedIn = [] {
        const Ref<ZSystem> hub = BootToMap();
        EXPECT_TRUE(RunUntil([] { return Services::Get<GameServices>().IsSignedIn(); }));
        RunFrames(5);
        return hub;
    };
    Ref<ZSystem> hub = bootSignedIn();
    hub->AddPayMoney(100);
    hub->client->SaveUserData({});
    RunFrames(2);
    // The rest of the test needs a cloud copy to damage, so it stops here without one.
    ASSERT_TRUE(hub->userData->isSynchonized);
    hub->SaveGame();
    RunFrames(2);
    App::Close();

    // One digit of the cloud copy: the file is still valid JSON.
    Bytes state = Files::Read(StateName).value();
    std::uint8_t& digit = state[state.size() / 2];
    digit = digit == '0' ? '1' : '0';
    Files::Write(StateName, state);

    Restart();
    hub = bootSignedIn();
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("is damaged")));
    // `state` holds the altered bytes, so the file set aside must be the damaged one, unrepaired.
    EXPECT_EQ(Files::Read(StateName + ".damaged"), state);
    EXPECT_EQ(hub->payMoney(), 115);
}

TEST_F(StandInServers, ABundleComesFromTheCacheUntilItsContentChanges) {
    const auto startWith = [](const std::string& note) {
        Restart();
        // A listed path takes in a folder, or a file without its ending. NotesToo and OneMore
        // merely begin like listed paths and must stay out of the bundle.
        PutContent({{"StandIns/Bundles.json", R"({"gameConst_v2": ["Urls"], "Notes": ["Notes", "Extra/One"]})"},
                    {"Notes/Deep/Note.txt", note},
                    {"NotesToo/Other.txt", ""},
                    {"Extra/One.txt", ""},
                    {"Extra/OneMore.txt", ""}});
        BootToTitleMenu();
        return DownloadManager::Instance()->IsBundleCached("Notes.qmobj");
    };
    const auto download = [] {
        DownloadManager::Instance()->StartDownload("Notes.qmobj");
        RunFrames(5);
        return DownloadManager::Instance()->GetFinishedBundle("Notes.qmobj");
    };

    // The order matters: the second start finds what the first download left in the cache, and the
    // third start changes the content, which makes that copy stale.
    EXPECT_FALSE(startWith("first"));
    EXPECT_THAT(download()->Names(), ElementsAre("extra/one.txt", "notes/deep/note.txt"));
    EXPECT_TRUE(startWith("first"));
    EXPECT_FALSE(startWith("later"));
    EXPECT_EQ(download()->Get<TextAsset>("Note")->text, "later");
}

TEST_F(StandInServers, GiveEachWeekALiveEventAndACrossbowEvent) {
    const auto eventAt = [](Date utc, MiniEventWeek crossbowWeek) {
        Restart();
        Clock::SetUtc(utc);
        const Ref<LazyEventController> events = BootToTitleMenu()->lazyEventController;
        EXPECT_TRUE(RunUntil([&] { return events->isValidEventTime() && events->isValidMonkeyEventTime(); }));
        EXPECT_EQ(LazyEventController::GetCurMainMiniGame(), crossbowWeek);
        EXPECT_EQ(EventStatics::miniEventInfos->size(), 4u);
        for (const MiniEventInfo& week : *EventStatics::miniEventInfos)
            EXPECT_TRUE(week.gameplay != MiniEventGameplay::KillBalloon || week.form == MiniEventForm::Form3)
                << "a ticket must lead to a battle";
        // The values are copied out, since the next restart renews these statics.
        return std::pair(*EventStatics::currentEventCodeName, *EventStatics::Form);
    };
    // A week begins on Monday by the server's clock, which is seven hours ahead.
    const auto firstWeek = eventAt(Date::Of(2027, 1, 3, 17), MiniEventWeek::Week1);
    EXPECT_EQ(eventAt(Date::Of(2027, 1, 10, 16, 59), MiniEventWeek::Week1), firstWeek);
    const auto secondWeek = eventAt(Date::Of(2027, 1, 10, 17), MiniEventWeek::Week2);
    EXPECT_NE(secondWeek.first, firstWeek.first);
    EXPECT_EQ(firstWeek.second, EventStatics::FormOfCrates);
    EXPECT_EQ(secondWeek.second, EventStatics::FormOfRanks);
}

TEST_F(StandInServers, ADownloadedSceneHasABundleOfItsName) {
    // Far has both the mark and a scene file. Built lacks the mark and Planned lacks the file, so
    // neither has a bundle.
    PutContent({{"Scenes/List.txt", "Built\nFar\tdownloaded\nPlanned\tdownloaded"},
                {"Scenes/Built.scene.json", "{}"},
                {"Scenes/Far.scene.json", "{}"}});
    const auto statusOf = [](const std::string& name) {
        return Done(HttpRequest::Get(NetworkInfos::CdnAddress("5.17.0/" + name + ".qmobj")))->Status();
    };
    EXPECT_EQ(statusOf("Far"), 200);
    EXPECT_EQ(statusOf("Built"), 404);
    EXPECT_EQ(statusOf("Planned"), 404);
}

TEST_F(StandInServers, TheContentCheckNamesAPathWithoutFiles) {
    EXPECT_THAT(standins::CheckContent(), IsEmpty());
    PutContent({{"StandIns/Bundles.json", R"({"Notes": ["Config", "Conf"]})"}});
    EXPECT_THAT(standins::CheckContent(), ElementsAre(HasSubstr("\"Conf\"")));
    // Clears what the check logged, which would otherwise fail the test at its end.
    TakeLog();
}

TEST(NamedServers, EachTakesOnlyItsOwnStandInOutOfTheWay) {
    // A named game server gets two requests, command 100 and the feedback mail, which is pointed
    // at it below; the others get one each.
    const std::pair<std::string_view, std::size_t> requestsBySetting[] = {
        {Settings::GameServer, 2}, {Settings::FeedbackServer, 1}, {Settings::SeasonServer, 1}, {Settings::Cdn, 1}};
    for (const auto& [setting, expected] : requestsBySetting) {
        SCOPED_TRACE(setting);
        StartProgramAgain();
        LoopbackServer named;
        // A 7 in field 0 marks an answer as coming from this server.
        named.Serve("/", {.body = WireRecord().Int(0, 7).Encoded()});
        Settings::Set(setting, Replace(named.Address(), "http://", ""));
        // The feedback port of a named game server is fixed, and no test can count on having it.
        if (setting == Settings::GameServer) Settings::Set(Settings::FeedbackServer, Settings::Get(setting));
        standins::Install();

        EXPECT_EQ(Send(100).IntAt(0) == 7, setting == Settings::GameServer);
        EXPECT_EQ(Send(200, {}, NetworkInfos::SeasonServer()).IntAt(0) == 7, setting == Settings::SeasonServer);
        EXPECT_EQ(Done(HttpRequest::Get(NetworkInfos::CHECKING_ONLINE_INTERNET()))->Text() == "alive",
                  setting != Settings::Cdn);
        HttpClient::instance()->RequestSentEmail("Hello", {});
        RunFrames(2);
        EXPECT_EQ(named.Requests().size(), expected);
    }
}

}  // namespace
}  // namespace game
