#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/panel/ZombieWarning.hpp"
#include "tests/game/missions/Missions.hpp"
#include "tests/game/support/PublishedBundles.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/game/support/TestServer.hpp"

namespace game {
namespace {

using MissionPanel = OnWorldMap;

TEST_F(MissionPanel, ShowsTheBattleOfItsPoint) {
    PutTable<ConfigBattle>(
        "Config/Map/ConfigBattleMain",
        "battleInfoID\tdifficultInfo\tidPosition\tgamemoney\tpaymoney\tdesID\tbiasReward\tmissionID\n"
        "1\t2\t1\t1234567\t0\t5317\t2\t5");
    Boot();
    const Ref<SceneObject> panel = OpenPanel();
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_BATLE);
    EXPECT_THAT(TextsOf(panel), HasSubstr("COUNTY HOSPITAL"));
    EXPECT_THAT(TextsOf(panel), HasSubstr("MEDIUM"));
    EXPECT_THAT(TextsOf(panel), HasSubstr("Mission 1 : Clear the area"));
    EXPECT_THAT(TextsOf(panel), HasSubstr("REWARD x 2"));
    EXPECT_THAT(TextsOf(panel), HasSubstr("Hat And Shield"));
    EXPECT_EQ(TextsOf(panel->Descendant("Reward")), "REWARD | 1,234,567");

    gui->controlMission()->ShowMissionInfo(99);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("idMark 99 NOT FOUND")));
    TapButton(panel, "START");
    EXPECT_FALSE(gui->IsScreenActive(ScreenId::battleEquip));
}

TEST_F(MissionPanel, WarnsOfTheBossElseOfEquipmentElseOfSpecialKinds) {
    PutTable<ConfigZombie>(
        "Config/Zombie/ConfigZombie",
        "zombieId\tzombieType\thatId\tshieldId\tstrLocalScale\n1\t1\t0\t0\t1;1;1\n2\t1\t1\t0\t1;1;1\n"
        "3\t13\t0\t0\t1;1;1\n4\t19\t0\t0\t1;1;1\n5\t23\t0\t0\t1;1;1");
    PutTable<ConfigMission>("Config/Map/ConfigMission",
                            "ID\tMission\tIDZombie\n1\t1\t1\n2\t2\t3\n3\t2\t2\n4\t3\t4\n5\t3\t3\n6\t3\t4\n7\t3\t77");
    Boot();
    const std::tuple<int, int, std::string> cases[] = {{1, 0, ""},      {2, 0, "Hat;"}, {3, 0, "Troll;Dog;"},
                                                       {2, 4, "TROLL"}, {2, 5, "Hat;"}, {9, 0, ""}};
    for (const auto& [waves, boss, expected] : cases) {
        BattleConfig battle;
        battle.missionID = waves;
        battle.bossID = static_cast<std::uint16_t>(boss);
        EXPECT_EQ(GetPicZBShow(battle), expected);
    }
}

TEST_F(MissionPanel, TheRecommendedGunIsBoughtEquippedAndUpgraded) {
    Boot();
    const Ref<SceneObject> block = OpenPanel()->Descendant("Recommend");
    TapButton(block, "CHECK IT");
    EXPECT_EQ(LeaveShop(), Rifle);

    // Only the first slot's gun fights.
    hub->InventoryUpdate(Rifle, 0);
    hub->EquipedItems(SecondSlot, Rifle);
    TapButton(block, "EQUIP");
    EXPECT_EQ(TextsOf(block), "RECOMMEND: | EQUIPPED");
    EXPECT_EQ(GunInSlot(FirstSlot), Rifle);
    EXPECT_EQ(GunInSlot(SecondSlot), Pistol);

    gui->controlMission()->lvGunRecommend = 1;
    gui->controlMission()->RefreshBtnRecommend();
    TapButton(block, "UPGRADE");
    EXPECT_EQ(LeaveShop(), Rifle);
}

TEST_F(MissionPanel, AGunTrialStartsWithoutThePreBattleScreen) {
    PutTable<ConfigGunTrainBattle>("Config/Map/ConfigBattleGunTrial",
                                   "battleInfoID\tsuggestGun\tidPosition\tbiasReward\n4\t4\t1\t1");
    Boot();
    hub->userData->MissionTrialId = 4;
    const Ref<SceneObject> panel = OpenPanel(MissionType::Trial);
    EXPECT_THAT(TextsOf(panel), HasSubstr("GUN TRIAL"));
    EXPECT_EQ(TextsOf(panel->Descendant("Recommend")), "Tempest");
    TapButton(panel, "START");
    EXPECT_EQ(hub->gameNextState, GameState::GAME_STATE_LOADING_SENCE);
}

TEST_F(MissionPanel, LockedModesNameTheirRank) {
    PutTable<ConfigBattle>("Config/Map/ConfigBattleSniper", "battleInfoID\tidPosition\n1\t1");
    Boot();
    hub->userData->level = 5;
    EXPECT_THAT(TextsOf(OpenPanel(MissionType::Endless)), HasSubstr("Opens at rank 6"));
    hub->userData->level = 6;
    const std::string texts = TextsOf(OpenPanel(MissionType::Sniper));
    EXPECT_THAT(texts, HasSubstr("Opens at rank 7"));
    EXPECT_THAT(texts, Not(testing::ContainsRegex("START|[Dd]ownload|DOWNLOAD")));
    gui->controlMission()->OnCloseClick();
    EXPECT_EQ(hub->missiontype, MissionType::Normal);
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);
}

/// A player of rank 7, online. Sniper mission 1 is in a scene of the server's, and mission 2 in none.
class SceneDownloads : public OnWorldMap {
protected:
    void SetUp() override {
        PutTable<ConfigBattle>("Config/Map/ConfigBattleSniper",
                               "battleInfoID\tidPosition\tbiasReward\tChallengeId\n1\t30\t1\t2\n2\t1\t1\t2");
        PutTable<ConfigPosition>(
            "Config/Map/ConfigPosition",
            "idPosition\tidScene\tnameIDAtPos\tpicAtPos\n1\t2\t20400\tHospital\n30\t10\t20400\tHospital");
        PublishBundles(server, {{"Railroad"}, {"EVR_ChinaTown"}});
        Boot();
        hub->userData->level = 7;
    }

    bool ComesToShow(const std::string& text) {
        return RunUntil([&] { return Contains(TextsOf(gui->_UIcamera->Object()), text); });
    }

    TestServer server;
};

TEST_F(SceneDownloads, TheEndlessModeStartsOnceItsSceneHasCome) {
    hub->userData->CurrentBonusEndlessWave = 5;
    const Ref<SceneObject> panel = OpenPanel(MissionType::Endless);
    EXPECT_THAT(TextsOf(panel), Not(HasSubstr("START")));
    TapButton(panel, "DOWNLOAD");
    ASSERT_TRUE(ComesToShow("START"));
    RunFrames();
    EXPECT_THAT(TextsOf(panel), HasSubstr("ZOMBIES KILLED: 0"));
    EXPECT_EQ(TextsOf(panel->Descendant("Grid")->Child(0)), "WAVE 5");
    EXPECT_EQ(TextsOf(panel->Descendant("Grid")->Child(1)), "WAVE 10 | 1,500 | 2");

    // As in a later run, which finds it in the cache.
    ControlMission::cdnSceneInRam->clear();
    EXPECT_THAT(TextsOf(OpenPanel(MissionType::Endless)), Not(HasSubstr("DOWNLOAD")));
    ASSERT_TRUE(ComesToShow("START"));
    TapButton(panel, "START");
    EXPECT_TRUE(gui->IsScreenActive(ScreenId::battleEquip));
}

TEST_F(SceneDownloads, OneGoesOnWhileThePanelIsClosedOrShowsTheOtherMode) {
    server.Spoil(BundlePath("Railroad.qmobj"), TestServer::Fault::Late);
    TapButton(OpenPanel(MissionType::Endless), "DOWNLOAD");
    gui->controlMission()->OnCloseClick();
    EXPECT_THAT(TextsOf(OpenPanel(MissionType::Endless)), HasSubstr(" %"));
    gui->controlMission()->OnCloseClick();

    const Ref<SceneObject> panel = OpenPanel(MissionType::Sniper);
    TapButton(panel, "DOWNLOAD");
    ASSERT_TRUE(ComesToShow("Another place is still being downloaded."));
    AnswerMessageBox("OK");

    server.AnswerLate();
    ASSERT_TRUE(RunUntil([&] { return !hub->isSceneDownloading; }));
    EXPECT_THAT(TextsOf(panel), Not(HasSubstr("START"))) << "the sniper's scene is still missing";
    TapButton(panel, "DOWNLOAD");
    ASSERT_TRUE(ComesToShow("START"));
    EXPECT_THAT(TextsOf(panel), HasSubstr("Mission 1 : Survive for 45 seconds"));
}

TEST_F(SceneDownloads, AFailedOneCanBeTriedAgain) {
    server.Spoil(BundlePath("Railroad.qmobj"), TestServer::Fault::Error);
    TapButton(OpenPanel(MissionType::Endless), "DOWNLOAD");
    ASSERT_TRUE(ComesToShow("Try again?"));
    TakeLog();
    EXPECT_FALSE(hub->isSceneDownloading);
    server.Spoil(BundlePath("Railroad.qmobj"), TestServer::Fault::None);
    AnswerMessageBox("YES");
    EXPECT_TRUE(ComesToShow("START"));
}

TEST_F(SceneDownloads, AMissionWithoutASceneDoesNotBlockTheOthers) {
    hub->userData->CurMissionSniper = 2;
    TapButton(OpenPanel(MissionType::Sniper), "DOWNLOAD");
    EXPECT_FALSE(hub->isSceneDownloading);
}

}  // namespace
}  // namespace game
