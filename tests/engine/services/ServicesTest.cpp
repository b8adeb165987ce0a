#include <filesystem>

#include "engine/assets/Files.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/Settings.hpp"
#include "engine/services/local/LocalAds.hpp"
#include "engine/services/local/LocalAnalytics.hpp"
#include "engine/services/local/LocalAttribution.hpp"
#include "engine/services/local/LocalGameServices.hpp"
#include "engine/services/local/LocalOfferWall.hpp"
#include "engine/services/local/LocalPermissions.hpp"
#include "engine/services/local/LocalPush.hpp"
#include "engine/services/local/LocalSocial.hpp"
#include "engine/services/local/LocalStore.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

/// Notes what a store and the ad network report.
struct Listener : Tracked {
    explicit Listener(Store& store = Services::Get<Store>()) {
        store.ready.Add(this, &Listener::OnReady);
        store.failed.Add(this, &Listener::OnFailed);
        store.bought.Add(this, &Listener::OnBought);
        store.cancelled.Add(this, &Listener::OnCancelled);
        Ads& ads = Services::Get<Ads>();
        ads.rewarded.Add(this, &Listener::OnRewarded);
        ads.closed.Add(this, &Listener::OnClosed);
        ads.failed.Add(this, &Listener::OnFailed);
    }

    void OnReady() { heard += "ready;"; }
    void OnFailed() { heard += "failed;"; }
    void OnBought(const Store::Purchase& purchase) { heard += purchase.productId + " " + purchase.transactionId + ";"; }
    void OnCancelled(const std::string& id) { heard += "no " + id + ";"; }
    void OnRewarded() { heard += "rewarded;"; }
    void OnClosed() { heard += "closed;"; }

    std::string InNextFrame() {
        EXPECT_EQ(heard, "") << "an answer came inside the call";
        RunFrames();
        return std::exchange(heard, "");
    }

    std::string heard;
};

LocalStore& OpenStore() {
    LocalStore& store = Services::Replace(std::make_unique<LocalStore>());
    store.isOpen = true;
    store.Start({"gold", "cash"});
    return store;
}

TEST(Services, EachRequestIsAnsweredOnceAndInALaterFrame) {
    int answers = 0;
    const auto count = Unowned([&] { ++answers; });
    Services::Get<Store>().Restore(count);
    Services::Get<Social>().LogIn({}, count);
    Services::Get<Social>().Request("/me", Social::Method::Get, {}, count);
    Services::Get<GameServices>().SignIn(count);
    Services::Get<GameServices>().Unlock("unknown", count);
    Services::Get<GameServices>().LoadScores("unknown", count);
    Services::Get<Analytics>().Engage("start", {}, count);
    Services::Get<Attribution>().Start({}, count);
    Services::Get<Push>().AskIds(count);
    Services::Get<OfferWall>().Show("wall", {}, count);
    Services::Get<Permissions>().Ask(Permissions::Kind::Storage, {}, count);
    Services::Answer();
    EXPECT_EQ(answers, 0);

    RunFrames();
    EXPECT_EQ(answers, 11);
    RunFrames(3);
    EXPECT_EQ(answers, 11);
}

TEST(Services, ARequestFromInsideAnAnswerWaitsForTheNextFrame) {
    int answers = 0;
    Services::Get<Push>().AskIds(Unowned([&] { Services::Get<Push>().AskIds(Unowned([&] { ++answers; })); }));
    RunFrames();
    EXPECT_EQ(answers, 0);
    RunFrames();
    EXPECT_EQ(answers, 1);
}

TEST(Services, AReplacedServiceStillAnswersButNotToAnOwnerThatIsGone) {
    std::string heard;
    auto owner = std::make_unique<Tracked>();
    Services::Get<Push>().AskIds(On(owner.get(), [&] { heard += "gone"; }));
    Services::Get<Push>().AskIds(Unowned([&](const Push::Ids& ids) { heard += ids.userId; }));
    Services::Replace(std::make_unique<LocalPush>()).ids.userId = "new";
    owner.reset();
    RunFrames();
    EXPECT_EQ(heard, "local");
}

TEST(LocalStore, SellsNothingAtRest) {
    Listener listener;
    Services::Get<Store>().Start({"gold"});
    Services::Get<Store>().Buy("gold");
    EXPECT_EQ(listener.InNextFrame(), "failed;no gold;");
}

TEST(LocalStore, ReportsAnUnconfirmedPurchaseAgainAtTheNextStart) {
    LocalStore& store = OpenStore();
    Listener listener(store);
    for (const char* product : {"gold", "cash", "unknown"}) store.Buy(product);
    EXPECT_EQ(listener.InNextFrame(), "ready;gold local-1;cash local-2;no unknown;");
    store.Confirm("local-1");

    LocalStore& nextRun = OpenStore();
    Listener nextListener(nextRun);
    nextRun.Buy("gold");
    EXPECT_EQ(nextListener.InNextFrame(), "ready;cash local-2;gold local-3;");
}

TEST(LocalStore, SellsNothingThatItCannotNote) {
    LocalStore& store = OpenStore();
    Listener listener(store);
    std::filesystem::create_directory(Files::Folder() + "/.local-store.state");
    store.Buy("gold");
    EXPECT_EQ(listener.InNextFrame(), "ready;no gold;");
    EXPECT_THAT(store.Unconfirmed(), IsEmpty());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("cannot write")));
}

TEST(LocalAds, OnlyAVideoWatchedToItsEndPays) {
    Listener listener;
    LocalAds& ads = Services::Get<LocalAds>();
    ads.Show(Ads::Kind::RewardedVideo);
    EXPECT_EQ(listener.InNextFrame(), "failed;");

    ads.SetAvailable(Ads::Kind::RewardedVideo, true);
    ads.SetAvailable(Ads::Kind::Interstitial, true);
    ads.Show(Ads::Kind::RewardedVideo);
    ads.Show(Ads::Kind::Interstitial);
    EXPECT_EQ(listener.InNextFrame(), "rewarded;closed;closed;");

    ads.isWatchedToEnd = false;
    ads.Show(Ads::Kind::RewardedVideo);
    EXPECT_EQ(listener.InNextFrame(), "closed;");
}

TEST(LocalGameServices, CountsStepsAndKeepsTheBestScoreOnceSignedIn) {
    LocalGameServices& services = Services::Get<LocalGameServices>();
    services.accountId = "player";
    services.achievements = {{.id = "kills", .isIncremental = true, .totalSteps = 10}};
    services.Increment("kills", 5, nullptr);
    services.SignIn(nullptr);
    services.Increment("kills", 7, nullptr);
    services.ReportScore("best", 30, nullptr);
    services.ReportScore("best", 20, nullptr);
    EXPECT_FALSE(services.FindAchievement("kills"));
    RunFrames();
    EXPECT_EQ(services.FindAchievement("kills")->currentSteps, 7);
    EXPECT_EQ(services.leaderboards["best"].at(0).value, 30);

    services.Increment("kills", 7, nullptr);
    RunFrames();
    EXPECT_TRUE(services.FindAchievement("kills")->isUnlocked);
}

TEST(LocalOfferWall, EachWallHasABalanceThatIsSpentOnce) {
    LocalOfferWall& wall = Services::Get<LocalOfferWall>(OfferWall::Second);
    wall.balance = 50;
    std::vector<bool> spent;
    wall.Connect("", "", nullptr);
    for (int time = 0; time < 2; ++time) wall.Spend(30, Unowned([&](bool done) { spent.push_back(done); }));
    RunFrames();
    EXPECT_THAT(spent, ElementsAre(true, false));
    EXPECT_EQ(wall.balance, 20);
    EXPECT_FALSE(Services::Get<OfferWall>(OfferWall::First).IsConnected());
}

TEST(Settings, ComeFromTheFileAndADamagedOneIsNotQuoted) {
    Files::Write("settings.json", R"({"port": 8001, "cdn": ""})");
    Settings::ReadFile();
    EXPECT_EQ(Settings::Get("port"), "8001");
    EXPECT_EQ(Settings::Get(Settings::Cdn, "otherwise"), "otherwise");

    Files::Write("settings.json", R"({"key": "hunter2)");
    Settings::ReadFile();
    EXPECT_THAT(TakeLog(), ElementsAre(AllOf(HasSubstr("settings.json: line 1"), Not(HasSubstr("hunter2")))));
}

TEST(Device, OpensOnlyWebMailAndStoreLinks) {
    std::vector<std::string> shown;
    Device::SetLinkOpener([&](const std::string& address) { shown.push_back(address); });
    for (const char* address : {"file:///etc/passwd", "/bin/sh", "--help", "", "https://a\nb", " https://a"}) {
        EXPECT_FALSE(Device::OpenLink(address)) << address;
        EXPECT_EQ(TakeLog().size(), 1u);
    }
    for (const char* address : {"HTTPS://example.org", "mailto:a@example.org", "market://details?id=a"}) {
        EXPECT_TRUE(Device::OpenLink(address)) << address;
    }
    EXPECT_EQ(shown.size(), 3u);
    EXPECT_EQ(Device::OpenedLinks(), shown);
}

TEST(Device, KeepsItsUniqueIdFromRunToRun) {
    Device::ReadMachine();
    const std::string first = std::exchange(Device::Info().uniqueId, "");
    EXPECT_NE(first, DeviceFacts().uniqueId);
    Device::ReadMachine();
    EXPECT_EQ(Device::Info().uniqueId, first);
}

}  // namespace
}  // namespace engine
