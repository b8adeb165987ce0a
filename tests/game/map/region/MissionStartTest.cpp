/*
 * Checks how a mission starts from the region map: when energy is taken and given back, which
 * conditions hold the start back, and how guns and scenes are downloaded first. The fixtures build
 * on OnRegionMap, whose OpenWith prepares the regions and opens the map. Those for downloads
 * publish bundles on a TestServer and put their tables in before that, then spoil single files
 * with a Fault to play refusals and stalls. IsBattleAskedFor and Energy tell whether a start went
 * through and what it cost.
 */
#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/map/ConfigCDNRegion.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "tests/game/map/region/OnRegionMap.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/PublishedBundles.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/game/support/TestServer.hpp"

namespace game {
namespace {

using Fault = TestServer::Fault;

class MissionStart : public OnRegionMap {};

TEST_F(MissionStart, TakesItsEnergyOnceAndClosesTheMap) {
    OpenWith();
    map->StartMission();
    // Neither this second press nor the late StartMissionOk may charge again: of 20 points exactly
    // one is gone.
    map->StartMission();
    RunFrames(2);
    map->StartMissionOk(true);
    PlayLoadedBattle();
    EXPECT_EQ(hub->curRegionBattleId, 101);
    EXPECT_EQ(Energy(), 19);
    EXPECT_FALSE(map->IsActive());
}

TEST_F(MissionStart, GivesItBackWhenTheBattleCannotBeLoaded) {
    // A battle without waves cannot be loaded, and the region's first main mission is pointed at
    // it below.
    PutBattle({.waves = {}});
    OpenWith();
    hub->regionManager().curRegion->listMainMission.front()->BattleId = TestBattleId;
    Press("Mission/Start");
    // The point is taken as soon as the button is pressed and returned when the loading fails.
    EXPECT_EQ(Energy(), 19);
    ASSERT_TRUE(RunUntil([&] { return Energy() == 20; }));
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_THAT(TakeLog(), ::testing::Contains(HasSubstr("lacks its row")));

    RunFrames(10);
    Open();
    // The failed start must leave nothing behind that blocks the next one.
    EXPECT_TRUE(CanPress("Mission/Start"));
}

TEST_F(MissionStart, NeedsEnergyAndAGunThatPasses) {
    OpenWith({{1, false, 3, 1, 1}});
    map->StartMission();
    EXPECT_FALSE(IsBattleAskedFor());
    EXPECT_EQ(Energy(), 20);

    // Moves to a main mission that the gun does pass, so that the empty pool is the one thing in
    // the way. The popup then offers the 20 missing points.
    map->ChangeMissionType(RegionMissionType::Main, true, true);
    map->ChangeMissionId(1, true);
    hub->DecreaseAP(20, ActionPointType::MAIN);
    map->StartMission();
    EXPECT_FALSE(IsBattleAskedFor());
    EXPECT_EQ(Text("SellingAPPopup/Refill/Amount"), "+ 20");
}

TEST_F(MissionStart, PutsTheFirstGunIntoEmptyHands) {
    OpenWith();
    // The value -1 marks the slot as empty; the start fills it with the first key of the
    // inventory.
    hub->EquipedItems(DataPlayerDefault::Default_SlotEqui1, -1);
    map->StartMission();
    EXPECT_EQ(profile().equipedItems.At(DataPlayerDefault::Default_SlotEqui1), profile().inventory.Keys().front());
    EXPECT_TRUE(IsBattleAskedFor());
}

/// The equipped gun is not built in.
class GunDownload : public OnRegionMap {
protected:
    GunDownload() {
        PublishBundles(server, {{"FarGun"}, {"GunAnimData_FarGun"}});
        OpenWith();
        const int equipped = profile().equipedItems.At(DataPlayerDefault::Default_SlotEqui1);
        ItemConfig& gun = *ConfigManager::instance()->configItem()->GetConfigByID(equipped);
        // The bundles carry the name without its space, so Far Gun is looked for as FarGun and
        // GunAnimData_FarGun. The row is changed in place, which affects every reader of this
        // gun's configuration.
        gun.picName = gun.animName = gun.prefabName = "Far Gun";
    }
    TestServer server;
};

TEST_F(GunDownload, StartsTheMissionWhenItHasCome) {
    Press("Mission/Start");
    EXPECT_TRUE(RunUntil([&] { return IsBattleAskedFor(); }));
    EXPECT_EQ(Energy(), 19);
}

TEST_F(GunDownload, CostsNothingOfflineOrWhenItFailsOrNeverEnds) {
    for (const Fault fault : {Fault::None, Fault::Refusal, Fault::Late}) {
        // Fault::None leaves the server working and takes the network away instead, so the loop
        // covers being offline, a refusal and an answer that does not come.
        hub->SetIsNetworkAvailable(fault != Fault::None);
        server.Spoil(BundlePath("GunAnimData_FarGun.qmobj"), fault);
        Press("Mission/Start");
        if (fault == Fault::Late) {
            EXPECT_FALSE(CanPress("Mission/Start"));
            // Passes the one-minute limit without waiting for it. Until then the button is
            // blocked, so the start cannot be asked for twice.
            Clock::Skip(61);
        }
        ASSERT_TRUE(RunUntil([] { return !MessageBoxText().empty(); }));
        EXPECT_THAT(MessageBoxText(), HasSubstr("gun could not be downloaded"));
        AnswerMessageBox("OK");
        EXPECT_TRUE(CanPress("Mission/Start"));
        EXPECT_EQ(Energy(), 20);
        // Empties the log, so the messages of one case do not reach the next.
        TakeLog();
    }
}

/// The second and third regions are open, and their scenes are downloads.
class SceneDownload : public OnRegionMap {
protected:
    SceneDownload() {
        // Links region 2 to scene EVR_Prison_001 and region 3 to Slum_V1. Each scene is published
        // with a second bundle for its zombies, and both are needed.
        PutTable<ConfigCDNRegion>("Config/Regions/ConfigCDNRegions",
                                  "Id\tsceneID\tsceneName\tdownloadingDesID\trequestDownloadDesID\n"
                                  "2\t4\tEVR_Prison_001\t-1\t-1\n3\t7\tSlum_V1\t-1\t-1");
        PublishBundles(server, {{"EVR_Prison_001"}, {"Zombie_boss_troll"}, {"Slum_V1"}, {"Slum_V1_zombies"}});
        OpenWith({{1, true}, {2, true}, {3}});
        map->ChangeRegion(2, false);
    }
    static bool IsPlayable() { return CanPress("Mission/Start"); }
    static bool AsksForDownload() { return CanPress("Request/Go"); }
    // Spoils the second bundle alone, so the scene itself still arrives and the download is left
    // half done.
    void SpoilBosses(Fault fault) { server.Spoil(BundlePath("Zombie_boss_troll.qmobj"), fault); }

    TestServer server;
};

TEST_F(SceneDownload, MakesTheRegionPlayableOnlyWhenBothBundlesCame) {
    SpoilBosses(Fault::Refusal);
    Press("Request/Go");
    ASSERT_TRUE(RunUntil(AsksForDownload));
    EXPECT_THAT(TakeLog(), ::testing::Contains(HasSubstr("did not come")));
    // This mark means that the region is complete, so it must not be written when just one of the
    // two bundles came.
    EXPECT_FALSE(Preferences::Has("cdn_EVR_Prison_001"));

    SpoilBosses(Fault::None);
    Press("Request/Go");
    EXPECT_TRUE(RunUntil(IsPlayable));
    EXPECT_TRUE(Preferences::Has("cdn_EVR_Prison_001"));
}

TEST_F(SceneDownload, LeavesAnotherRegionThatIsShownMeanwhileAsItIs) {
    map->DownloadCDNClick();
    // The download for region 2 goes on while region 3 is shown. Its end must be recorded for
    // region 2 without touching the buttons of region 3.
    map->ChangeRegion(3, false);
    ASSERT_TRUE(RunUntil([] { return Preferences::Has("cdn_EVR_Prison_001"); }));
    EXPECT_TRUE(AsksForDownload());

    map->ChangeRegion(2, false);
    EXPECT_TRUE(RunUntil(IsPlayable, 2));
}

TEST_F(SceneDownload, IsGivenUpAfterAMinuteWithoutProgressEachTimeAnew) {
    SpoilBosses(Fault::Late);
    // At sixty frames a second each frame now counts as one second: 55 frames stay within the
    // minute, and 30 more go past it.
    Clock::SetScale(60);
    for (int attempt = 0; attempt < 2; ++attempt) {
        Press("Request/Go");
        RunFrames(55);
        EXPECT_EQ(Text("Downloading/Stage"), "Try to establish connection ...");
        RunFrames(30);
        EXPECT_THAT(Text("Downloading/Stage"), HasSubstr("did not finish"));
        // Shows the region afresh for the second attempt, which must get a full minute of its own.
        map->ChangeRegion(2, true);
    }
}

TEST_F(SceneDownload, IsNotAskedForWhatTheCacheHolds) {
    // Fetches the files directly, past the region map, so the cache holds them although the map
    // has not asked for them.
    for (const char* file : {"EVR_Prison_001.qmobj", "Zombie_boss_troll.qmobj"})
        DownloadManager::Instance()->StartDownload(file);
    RunFrames(20);
    map->ChangeRegion(2, true);
    EXPECT_TRUE(RunUntil(IsPlayable));
}

TEST_F(SceneDownload, OfTheArenaAsksOnceWhetherToTryAgain) {
    profile().regionStoreDatas.front().curspecialmission = 2;
    map->ChangeRegion(1, true);
    Press("Icons/PvP");
    ASSERT_TRUE(RunUntil([] { return !MessageBoxText().empty(); }));
    EXPECT_THAT(MessageBoxText(), HasSubstr("Try again?"));
    AnswerMessageBox("NO");
    RunFrames(5);
    // The answer NO ends the matter: several frames later the question has not come back.
    EXPECT_EQ(MessageBoxText(), "");
    TakeLog();
}

}  // namespace
}  // namespace game
