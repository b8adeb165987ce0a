/*
 * Drives the hub's content downloads from start-up through single items to event and PvP bundles,
 * and checks what the BundleUtil look-ups then find. A test publishes bundles on the local server,
 * lets the hub ask for them, runs frames, and reads the answers, the static slots or the server's
 * record of requests. The bundles and flags in BundleUtil are shared by the whole program run, so
 * StartAgain and UnloadAllCacheData are used to see what comes back from the disk or the server.
 * Pictures differ in width and tip tables in gun number, which shows where a result came from.
 */
#include <algorithm>

#include "engine/drawing/Material.hpp"
#include "engine/scene/Template.hpp"
#include "engine/services/Settings.hpp"
#include "engine/ui/Atlas.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/text/ConfigLoadingTip.hpp"
#include "game/events/EventStatics.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadGunListModule.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/online/bundles/Downloading.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

TestFile TemplateFile(const std::string& name) { return {name + ".template.json", "{}"}; }

// ---- Start-up -------------------------------------------------------------------------------------------------------

class StartUpContent : public Downloading {
protected:
    // A table of one row whose gun number marks its source: 77 for the first bundle, 88 for the
    // configuration bundle.
    static TestFile TipsOfGun(int gun) {
        return {"ConfigLoadingTip.txt", TableText<ConfigLoadingTip>(fmt::format("ID\tGunId\n1\t{}", gun))};
    }
    static int GunOfFirstTip() { return ConfigManager::instance()->configLoadingTip()->RowAt(0)->GunId; }

    void BeginStartUp() {
        hub->Object().GetOrAdd<PaymentController>();
        // The version is the first folder of the path under which the configuration bundle is
        // published, so that the hub asks for it at that place.
        hub->dataControlVersion = Split(ConfigBundlePath(), '/').front();
        // No frames run here, so a test can step through the time limits itself; RunStartUp adds
        // the frames for the usual case.
        hub->Run(hub->DownloadBinaryData());
    }
    void RunStartUp() {
        BeginStartUp();
        RunFrames(20);
    }
};

TEST_F(StartUpContent, FillsTheFixedSlotsAndRereadsTheTablesOfTheFirstBundle) {
    PublishBundles(server, {{"FirstBundle", {TipsOfGun(77)}},
                            {"SoundBundle"},
                            {"WorldOpsBundle", {AtlasFile("Ui_WorldOps")}},
                            {"PVP_Bundles"},
                            {"Harbour"}});
    // The built-in table is read before start-up, so the 77 below can only come from reading the
    // table again.
    EXPECT_NE(GunOfFirstTip(), 77);
    RunStartUp();
    EXPECT_EQ(GunOfFirstTip(), 77);
    EXPECT_TRUE(*BundleUtil::soundBundle && *BundleUtil::worldOpsAtlas);
    // Start-up asks for its fixed bundles only; PVP_Bundles and Harbour are listed but left alone
    // until the PvP data is wanted.
    EXPECT_THAT(AskedBundles(), ElementsAre("gameConst_v2", "WorldOpsBundle", "SoundBundle", "FirstBundle"));
}

TEST_F(StartUpContent, ATableOfTheConfigurationBundleGoesBeforeAllOthers) {
    PublishConfigBundle(server, {TipsOfGun(88)});
    PublishBundles(server, {{"FirstBundle", {TipsOfGun(77)}}});
    RunStartUp();
    // Both bundles carry the same table and both are fetched, but the 77 of FirstBundle must not
    // overwrite the 88.
    EXPECT_EQ(GunOfFirstTip(), 88);
    EXPECT_THAT(server.Requests().front().query, ::testing::StartsWith("t="));
}

TEST_F(StartUpContent, GoesOnAfterSevenSecondsWithoutTheConfigurationBundle) {
    PublishConfigBundle(server, {TipsOfGun(88)});
    PublishBundles(server, {{"FirstBundle", {TipsOfGun(77)}}});
    server.Spoil(ConfigBundlePath(), Fault::Late);
    BeginStartUp();
    RunSeconds(6.9);
    EXPECT_FALSE(Downloads()->ConfigLoaded());
    // Until the wait for the configuration bundle is over, neither the list is loaded nor a
    // command sent. At 7.3 seconds in all, command 101 has gone out.
    EXPECT_THAT(server.CommandIds(), IsEmpty());
    RunSeconds(0.4);
    EXPECT_THAT(server.CommandIds(), ElementsAre(101));
    server.AnswerLate();
    RunFrames(5);
    // The configuration bundle is answered only after the wait was given up, so the table is
    // FirstBundle's 77 and not 88.
    EXPECT_EQ(GunOfFirstTip(), 77);
}

TEST_F(StartUpContent, WithoutNetworkItTakesUpWhatEarlierRunsFetched) {
    PublishBundles(server, {{"FirstBundle", {TipsOfGun(77)}}, {"PVP_Bundles"}, {"Harbour"}});
    RunStartUp();
    // Start-up does not fetch the PvP bundles, so they need this call to be on the disk for the
    // second run.
    hub->DownloadPVPData();
    RunFrames(5);

    StartAgain();
    Net::SetReach(NetReach::None);
    RunStartUp();
    EXPECT_EQ(GunOfFirstTip(), 77);
    EXPECT_TRUE(BundleUtil::IsLoadPVPBundle() && BundleUtil::IsLoadPVPMap());
}

TEST_F(StartUpContent, WithoutAServerOrWithADeadOneEveryStepStillEnds) {
    // The empty address means that there is no content server; the other one is an address where
    // nothing answers. Each gets a fresh start, so nothing carries over from the round before.
    for (const char* cdn : {"", "http://127.0.0.1:1"}) {
        StartAgain();
        Settings::Set(Settings::Cdn, cdn);
        bool isCalled = false;
        RunStartUp();
        hub->StartDownloadDroneAtlasBundle(Unowned([&] { isCalled = true; }));
        hub->DownloadPVPData();
        RunFrames(5);
        // The handler is called though the download failed; whoever waits for it would otherwise
        // be stuck. The tips are the built-in ones, whose first row has gun 1.
        EXPECT_TRUE(isCalled) << cdn;
        EXPECT_EQ(*BundleUtil::stPvPScene, DownloadStatus::ERROR) << cdn;
        EXPECT_EQ(GunOfFirstTip(), 1);
    }
}

TEST_F(StartUpContent, TheLogControlFileNamesCountriesAndASwitch) {
    // Countries stand before the semicolon, parted by commas, and the switch after it.
    server.PutFile("dnaController.qmctrl", "DE,FR;enable");
    Finish(hub->DownloadLogConfigController());
    EXPECT_THAT(hub->deltaDNATrackingCountries, ElementsAre("DE", "FR"));
    EXPECT_TRUE(hub->enableDNALogTrackingCtrl && hub->isCompletedDownloadConfigCtrl);
}

// ---- Single items ---------------------------------------------------------------------------------------------------

class Items : public Downloading {
protected:
    // Success and failure write to one list, so a test sees the order of the answers and also
    // whether a request was answered twice or not at all.
    Handler<> Success() {
        return Unowned([this] { answers.emplace_back("ok"); });
    }
    Handler<int> Failure() {
        return Unowned([this](int code) { answers.push_back(ToText(code)); });
    }
    // Taking the answers empties the list, so each check sees only what came since the one before.
    std::vector<std::string> TakeAnswers() { return std::exchange(answers, {}); }

    void AskForPicture(bool isSilent = false) {
        // The name has a space, but the bundle asked for is BigGun. The picture is later found
        // under the name with the space.
        hub->RequestDownloadGunImageFromCDN("Big Gun", Success(), Failure(), isSilent);
    }
    // Makes seven requests, one of each kind, which is the number that Seven repeats its answer to
    // match.
    void AskForOneOfEach() {
        AskForPicture();
        hub->RequestDownloadGunAnimDataFromCDN("Rifle", Success(), Failure());
        hub->RequestDownloadRegionBGFromCDN("RegionBG_4", Success(), Failure());
        hub->RequestDownloadSkinFromCDN("AK47_4", Success(), Failure());
        hub->RequestDownloadDroneDataFromCDN(3, Success(), Failure());
        hub->RequestDownloadEventBannerFromCDN(Success(), Failure());
        hub->RequestDownloadEventDataFromCDN(Success(), Failure());
    }
    static std::vector<std::string> Seven(const char* answer) { return std::vector<std::string>(7, answer); }

    void Publish() {
        // Bundle names are built from the kind and the item, such as DroneData_3 for drone 3.
        // Swamp belongs to none of the seven requests; a test has to fetch it by itself.
        PublishBundles(
            server, {{"BigGun", {PictureFile("BigGun", 5)}},
                     {"GunAnimData_Rifle", {TemplateFile("RifleModel")}},
                     {"RegionBG_4", {PictureFile("Desert", 6)}},
                     {"AK47_4", {AtlasFile("AK47_4"), AtlasFile("AK47_effect_4"), {"AK47_Diff_4.material.json", "{}"}}},
                     {"DroneData_3", {TemplateFile("Hawk")}},
                     {"EventBanner", {PictureFile("Banner", 7)}},
                     {"EventData", {AtlasFile("UI_Event_CDN")}},
                     {"Swamp", {TemplateFile("Crawler")}}});
    }

private:
    std::vector<std::string> answers;
};

TEST_F(Items, EachKindIsFetchedOnceAndThenFoundByItsLookUp) {
    Publish();
    LoadList();
    AskForOneOfEach();
    EXPECT_THAT(hub->gunImageOnDownloadProcess, ElementsAre("BigGun"));
    AskForOneOfEach();
    // The first round is silent while it loads, so the seven zeros come from the second and mean
    // "already under way". Later just seven "ok" arrive: the repeated requests are not answered
    // again. Once an item is there, a request gets 1.
    EXPECT_EQ(TakeAnswers(), Seven("0"));
    RunFrames(20);
    EXPECT_EQ(TakeAnswers(), Seven("ok"));
    AskForOneOfEach();
    EXPECT_EQ(TakeAnswers(), Seven("1"));

    EXPECT_EQ(BundleUtil::gunImageCache->At("Big Gun")->Width(), 5);
    // Only the last part of the path counts inside a bundle: the folder Guns is not in the
    // published file name.
    EXPECT_TRUE(BundleUtil::LoadGunObject("Rifle", "Guns/RifleModel"));
    EXPECT_TRUE(BundleUtil::LoadObjectFromGunData("Rifle", "Guns/RifleModel"));
    EXPECT_EQ(BundleUtil::LoadRegionBG(4, "Desert")->Width(), 6);
    EXPECT_TRUE(ZSystem::GetAtlasFromCDN("AK47_4") && ZSystem::GetAtlasFromCDN("AK47_effect_4"));
    EXPECT_TRUE(BundleUtil::LoadMaterial("DataEvents/AK47_4", false, false));
    EXPECT_TRUE(BundleUtil::LoadDroneObject(3, "Drones/Hawk"));
    EXPECT_EQ((*BundleUtil::eventBanner)->Width(), 7);
    EXPECT_TRUE(*BundleUtil::eventBundle && *BundleUtil::eventAtlas);
}

TEST_F(Items, WithoutAContentServerAllAnswerOfflineAtOnce) {
    Settings::Set(Settings::Cdn, "");
    AskForOneOfEach();
    EXPECT_EQ(TakeAnswers(), Seven("1"));
    AskForPicture(true);
    EXPECT_THAT(TakeAnswers(), ElementsAre("1"));
}

TEST_F(Items, OfflineOnlyASilentRequestOrACachedItemStarts) {
    Publish();
    LoadList();
    // The hub believes itself offline while the server can still be reached. The plain request
    // gets 1 at once, and the silent one goes out regardless.
    hub->SetIsNetworkAvailable(false);
    AskForPicture();
    AskForPicture(true);
    RunFrames(5);
    EXPECT_THAT(TakeAnswers(), ElementsAre("1", "ok"));

    StartAgain();
    Net::SetReach(NetReach::None);
    LoadList();
    // This time the network is really gone, but the picture was kept by the earlier run, so even a
    // plain request succeeds.
    AskForPicture();
    RunFrames(5);
    EXPECT_THAT(TakeAnswers(), ElementsAre("ok"));
}

TEST_F(Items, AFailedOneCanBeAskedForAgain) {
    Publish();
    LoadList();
    // The rounds run one after another on the same item, so a failure must clear its entry among
    // the running downloads; otherwise the next round would be answered with 0 and not start.
    for (const Fault fault : {Fault::Refusal, Fault::Cut, Fault::None}) {
        server.Spoil(BundlePath("BigGun.qmobj"), fault);
        AskForPicture();
        RunFrames(10);
    }
    EXPECT_THAT(TakeAnswers(), ElementsAre("-1", "-1", "ok"));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("refused")));
}

TEST_F(Items, BeforeTheListAPictureGetsAnEarlyFailureButASkinOnlyOneAnswer) {
    Publish();
    hub->RequestDownloadSkinFromCDN("AK47_4", Success(), Failure());
    EXPECT_THAT(TakeAnswers(), IsEmpty());
    AskForPicture();
    EXPECT_THAT(TakeAnswers(), ElementsAre("-1"));
    LoadList();
    RunFrames(10);
    // The picture was told -1 early and still reports "ok" when it arrives, so its caller must
    // bear two answers. The skin stays silent until the end and answers once.
    EXPECT_THAT(TakeAnswers(), ElementsAre("ok", "ok"));
}

TEST_F(Items, DronesAndRegionZombiesComeAgainAfterTheGamesRestart) {
    Publish();
    LoadList();
    for (int run = 0; run < 2; ++run) {
        // Nothing is open at the start of either run, so the look-up finds nothing. In the second
        // run this also proves that UnloadAllCacheData made it forget the first.
        EXPECT_FALSE(BundleUtil::LoadRegionZombie("Swamp", "Crawler"));
        Fetch("Swamp.qmobj");
        AskForOneOfEach();
        RunFrames(20);
        // The answer is "ok" in both runs. Had the unloading left an item marked as present, the
        // second run would get 1 for it.
        EXPECT_EQ(TakeAnswers(), Seven("ok"));
        EXPECT_TRUE(BundleUtil::LoadRegionZombie("Swamp", "Crawler") && BundleUtil::LoadDroneObject(3, "Hawk"));
        BundleUtil::UnloadAllCacheData();
        EXPECT_THAT(Bundle::AllOpen(), IsEmpty());
    }
}

TEST_F(Items, ABundleThatIsOnlyOnTheDiskLeavesItsLookUpsToTheBuiltInContent) {
    Publish();
    LoadList();
    // This run only puts the skin on the disk. After the restart the list knows it as cached, but
    // nobody has opened it.
    Fetch("AK47_4.qmobj");
    StartAgain();
    LoadList();
    PutContent({{"Guns/Plain.material.json", "{}"}, TemplateFile("DataEvents/Spark")});
    // Ties the effect Spark to the skin, written with a space. As that skin is not open, the
    // template comes from the built-in content, and the texture look-up finds nothing because no
    // such picture is built in.
    EventStatics::skinEffectDataInfo->Set("Spark", "AK47 _4");
    EXPECT_TRUE(BundleUtil::LoadGunMaterial("AK47_4", "Guns/Plain"));
    EXPECT_TRUE(BundleUtil::LoadTemplate("DataEvents/Spark"));
    EXPECT_FALSE(BundleUtil::LoadTexture("DataEvents/Spark"));
}

TEST_F(Items, GoldenSkinsAreThereOnlyWhenAllEightAre) {
    const std::vector<PublishedBundle> skins{{"M1911_1"}, {"AK47_4"}, {"FlameThrower_5"}, {"Laser_2"},
                                             {"M3S90_1"}, {"M249_1"}, {"McMilanCS5_1"},   {"MP5_1"}};
    PublishBundles(server, skins);
    LoadList();
    for (const PublishedBundle& skin : skins) {
        // Checked before every fetch, so even seven of the eight are shown not to be enough.
        EXPECT_FALSE(ZSystem::IsLoadAllGoldenSkins());
        Fetch(skin.name + ".qmobj");
    }
    EXPECT_TRUE(ZSystem::IsLoadAllGoldenSkins());
}

TEST_F(Items, AGunListGoesOnPastAGunThatFails) {
    using enum DownloadGunListModule::DOWNLOAD_STATE;
    ConfigManager::instance()->SetConfigItem(TableFrom<ConfigWeapon>(
        "idItem\tpicName\tanimName\tprefabName\n1\tLost\tRifle\tRifleModel\n2\tBigGun\tRifle\tRifleModel"));
    Publish();
    LoadList();
    const auto run = [](const std::vector<int>& guns) {
        DownloadGunListModule list(guns);
        list.StartDownload();
        EXPECT_TRUE(RunUntil([&] {
            // The condition calls Update itself, so the list moves on with each check until it
            // leaves DOWNLOADING.
            list.Update();
            return list.state != DOWNLOADING;
        }));
        return std::pair(list.state, list.CountDownloadOK());
    };
    // Gun 1 fails because no bundle has its picture, 99 is not in the table, and 2 succeeds: one
    // good gun, but FAIL for the whole list.
    EXPECT_EQ(run({1, 99, 2}), std::pair(FAIL, 1));
    EXPECT_EQ(run({2}), std::pair(SUCCESS, 1));
    EXPECT_EQ(run({}), std::pair(SUCCESS, 0));
    // Both guns share one animation bundle, which is asked for once. The second list finds gun 2
    // complete and adds no request.
    EXPECT_THAT(AskedBundles(), ElementsAre("GunAnimData_Rifle", "BigGun"));
}

// ---- Events and PvP -------------------------------------------------------------------------------------------------

using LargeBundles = Downloading;

TEST_F(LargeBundles, TheEventOfThePlayersSegmentIsDownloadedAndTakenUpAtTheNextStart) {
    PublishBundles(server, {{"EventBundlesVip", {AtlasFile("UI_Event_CDN")}},
                            {"EventMultiBundles", {AtlasFile("SpecialWeaponTrial1")}}});
    LoadList();
    hub->DownloadEventInWorldMap();
    // The player has no segment yet, so the first call takes up nothing. With Vip the name becomes
    // EventBundlesVip, which is the one published.
    EXPECT_FALSE(BundleUtil::IsLoadFromBundle());
    hub->userData->lazyEventCDNSuffix = "Vip";
    hub->DownloadEventInWorldMap();
    hub->DownloadMonkeyEventInWorldMap();
    RunFrames(10);
    EXPECT_TRUE(BundleUtil::IsLoadFromBundle() && BundleUtil::IsLoadFromMonkeyEventBundle());

    StartAgain();
    Net::SetReach(NetReach::None);
    // The shell has to stand before the bundles are loaded, because their atlases are checked on
    // its fields. With no network they can only come from the disk.
    const Ref<GuiManager> gui = PutUpShell();
    hub->userData->lazyEventCDNSuffix = "Vip";
    LoadList();
    hub->LoadEventBundle();
    hub->LoadMonkeyEventBundle();
    RunFrames(10);
    EXPECT_TRUE(gui->uiAtlasEventCDN->Has("UI_Event_CDN"));
    EXPECT_TRUE(gui->uiAtlasMonkeyEvent->Has("SpecialWeaponTrial1"));
    EXPECT_TRUE(gui->uiAtlasGloveDefault);
}

TEST_F(LargeBundles, EachPvPDownloadHasItsOwnStatus) {
    using enum DownloadStatus;
    const auto statuses = [] { return std::pair(*BundleUtil::stPvPBundle, *BundleUtil::stPvPScene); };
    PublishBundles(server, {{"PVP_Bundles"}, {"Harbour"}});
    server.Spoil(BundlePath("Harbour.qmobj"), Fault::Error);
    LoadList();
    hub->DownloadPVPData();
    EXPECT_EQ(statuses(), std::pair(ONDOWNLOADING, ONDOWNLOADING));
    RunFrames(10);
    // One failure must not spill over: the common bundle counts as downloaded while the scene has
    // an error, and a second call mends the scene and leaves the other as it was.
    EXPECT_EQ(statuses(), std::pair(DOWNLOADED, ERROR));
    EXPECT_TRUE(*BundleUtil::requestLoadFromPvPBundles && !*BundleUtil::requestLoadFromPvPScene);

    server.Spoil(BundlePath("Harbour.qmobj"), Fault::None);
    hub->DownloadPVPData();
    RunFrames(10);
    EXPECT_EQ(statuses(), std::pair(DOWNLOADED, DOWNLOADED));
}

TEST(EventAssets, TemplatesPreferTheMiniGamesAndPicturesTheMainEvent) {
    // Widths tell the sources apart: 1 is built in, 2 the main event, 3 the mini games.
    PutContent({PictureFile("DataEvents/Hat", 1), PictureFile("Plain/Hat", 1), {"DataEvents/Fur.material.json", "{}"}});
    *BundleUtil::abBundles = OpenBundle({PictureFile("Hat", 2), TemplateFile("Bolt")});
    *BundleUtil::multiEventBundles = OpenBundle({PictureFile("Hat", 3), PictureFile("Cap", 3), TemplateFile("Bolt")});
    // The bundles are open, but their request flags are still off, so neither is consulted.
    // LoadTexture finds nothing for an event path then, while LoadTexture2D falls back to the
    // built-in picture.
    EXPECT_FALSE(BundleUtil::LoadTexture("DataEvents/Hat"));
    EXPECT_EQ(BundleUtil::LoadTexture2D("DataEvents/Hat")->Width(), 1);
    EXPECT_TRUE(BundleUtil::LoadMaterial("DataEvents/Fur", true, false));

    *BundleUtil::requestLoadFromBundles = *BundleUtil::requestLoadFromMultiEventBundles = true;
    for (const auto load : {BundleUtil::LoadTexture, BundleUtil::LoadTexture2D}) {
        // Hat is in both bundles and comes from the main event; Cap is only in the second.
        // Plain/Hat lies outside DataEvents and stays built in, although both bundles have a Hat.
        EXPECT_EQ(load("DataEvents/Hat")->Width(), 2);
        EXPECT_EQ(load("DataEvents/Cap")->Width(), 3);
        EXPECT_EQ(load("Plain/Hat")->Width(), 1);
    }
    // Both bundles hold a Bolt; for templates the mini games go first, the reverse of pictures.
    EXPECT_EQ(BundleUtil::LoadTemplate("Effects/Bolt"), (*BundleUtil::multiEventBundles)->Get<Template>("Bolt"));
    // With the flags on, a material missing from the bundles is not looked for in the built-in
    // content, where it was found above.
    EXPECT_FALSE(BundleUtil::LoadMaterial("DataEvents/Fur", true, false));
}

}  // namespace
}  // namespace game
