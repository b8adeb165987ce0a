// The chosen battle, the world map's mission points, and what a battle asks of the hub.

#include "engine/core/Text.hpp"
#include "engine/scene/Template.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/BattlesInAreas.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

// Of the built-in icon table.
constexpr int EasyIcon = 1, MediumIcon = 2, HardIcon = 3;

// Gives each test a bare hub and a small main battle table. The hub member is made before the
// constructor's body runs, so the table is put in after BareHub has finished. Positions are ten
// times the battle's id and stands follow no such rule, so a mixed-up column shows in the result.
// Battle 12 is of type E but names a boss, and battle 13 is of type B.
class Missions : public ::testing::Test {
protected:
    Missions() {
        PutTable<ConfigBattle>("Config/Map/ConfigBattleMain",
                               "battleInfoID\tidPosition\tPlayerPos\ttype\tbossID\n"
                               "0\t0\t0\tE\t0\n"
                               "1\t10\t4\tE\t0\n"
                               "4\t40\t5\tE\t0\n"
                               "5\t50\t6\tE\t0\n"
                               "12\t120\t7\tE\t900\n"
                               "13\t130\t8\tB\t0");
    }

    /// A mode's table with one battle, whose position and stand follow from its id.
    static void PutBattle(const std::string& path, int id) {
        PutTable<ConfigBattle>(path, Fill("battleInfoID\tidPosition\tPlayerPos\n{0}\t{1}\t{2}", id, id + 1, id + 2));
    }

    OrderedMap<int, MisssionInfo>& points() { return hub->userData->dicMission; }

    Ref<ZSystem> hub = BareHub();
};

// Each mode has its own table and its own field for the choice. All ids differ, so an answer tells
// which table and field were used.
TEST_F(Missions, EachModePlaysTheBattleThatItChose) {
    PutBattle("Config/Map/ConfigBattleGunTrial", hub->userData->MissionTrialId = 21);
    PutBattle("Config/Map/ConfigBattleChallengeMode", 31);
    // A challenge takes one step more: the choice 3 names a record of this table, and its battleid
    // 31 names the battle.
    PutTable<ConfigChallengeMode>("Config/Map/ConfigChallengeMode", "ID\tbattleid\n3\t31");
    hub->curChallengeSelect = 3;
    PutBattle("Config/Map/ConfigBattleSniper", hub->userData->CurMissionSniper = 41);
    PutBattle("Config/CroosbowMission/ConfigBattleCrossbowTrialTarget", hub->curBattleCrossbowTrial1 = 51);
    PutBattle("Config/CroosbowMission/ConfigBattleCrossbowTrialZombie", hub->curBattleCrossbowTrial2 = 61);
    PutBattle("Config/CroosbowMission/ConfigBattleCrossbowTrialBullseye", hub->curBattleCrossbowTrial4 = 71);
    PutBattle("Config/WorldOps/ConfigBattleWO", hub->curRegionBattleId = 81);
    hub->regionManager().curRegion = std::make_unique<Region>();
    hub->regionManager().curRegion->curMissionType = RegionMissionType::WorldOps;

    using enum MissionType;
    for (const auto& [kind, id] : {std::pair{Trial, 21},
                                   {Challenge, 31},
                                   {Sniper, 41},
                                   {CrossbowEventTrialTarget, 51},
                                   {CrossbowEventTrialZombie, 61},
                                   {CrossbowEventTrialBullseye, 71},
                                   {RegionMission, 81}}) {
        SCOPED_TRACE(NameOf(kind));
        hub->missiontype = kind;
        // These modes ignore the id that is passed in; 5 is in none of their tables.
        EXPECT_EQ(hub->GetConfigByID(5)->battleInfoID, id);
        EXPECT_EQ(hub->GetCurMissionSelect().battleInfoID, id);
        EXPECT_EQ(hub->GetCurMissionSelect().idPosition, id + 1);
        EXPECT_EQ(hub->GetPlayerPosIndex(), id + 2);
    }

    // The mode given as argument and the hub's own mode do not weigh the same everywhere. A Sniper
    // hub answers with its sniper battle even when asked for Normal, but an explicit Trial wins
    // over it. A Trial hub asked for Normal looks up id 5 in the main table.
    hub->missiontype = Sniper;
    EXPECT_EQ(hub->GetConfigByID(5, Normal)->battleInfoID, 41);
    EXPECT_EQ(hub->GetConfigByID(5, Trial)->battleInfoID, 21);
    hub->missiontype = Trial;
    EXPECT_EQ(hub->GetConfigByID(5, Normal)->battleInfoID, 5);
}

TEST_F(Missions, OtherKindsPlayTheChosenPointOrTheFirstBattle) {
    hub->AddMissionToData(5, EasyIcon, 50);
    // A point on the map is not chosen by being there; until one is selected, battle 1 is the
    // answer.
    EXPECT_EQ(hub->GetCurMissionSelect(), MisssionInfo(1));
    hub->curMissionSelect = 50;
    EXPECT_EQ(hub->GetCurMissionSelect(), points().At(50));
    EXPECT_EQ(hub->GetPlayerPosIndex(), 6);

    for (const MissionType kind : {MissionType::Endless, MissionType::AR}) {
        hub->missiontype = kind;
        EXPECT_EQ(hub->GetConfigByID(5)->battleInfoID, 1);
        // The stand is 1 in these modes, not the 4 that the main table gives battle 1.
        EXPECT_EQ(hub->GetPlayerPosIndex(), 1);
    }
}

// A choice that leads nowhere must give usable defaults: an empty mission, stand 1 and no gun,
// with a line in the log.
TEST_F(Missions, ChoiceWithoutARecordIsReportedAndAnswered) {
    hub->missiontype = MissionType::Challenge;
    hub->curChallengeSelect = 999;
    EXPECT_EQ(hub->GetCurMissionSelect(), MisssionInfo());
    EXPECT_EQ(hub->GetPlayerPosIndex(), 1);
    EXPECT_FALSE(hub->GetCurEquipedGun(0));
    EXPECT_THAT(TakeLog(), ::testing::Contains(HasSubstr("chosen Challenge battle has no record")));
}

TEST_F(Missions, PointStandsWhereItsRecordSaysUntilItWasPlayed) {
    UserData& profile = *hub->userData;
    // Battle 0 is not put on the map at all.
    hub->AddMissionToData(0, EasyIcon, 3);
    hub->AddMissionToData(12, HardIcon, 120);
    // The place 7 is overruled by the record of battle 4, which says 40.
    hub->AddMissionToData(4, EasyIcon, 7);
    EXPECT_THAT(points().Keys(), ElementsAre(120, 40));
    EXPECT_EQ(hub->GetCrtHighestMainMissionID(), 12);

    hub->RemoveAfterEndMission(120);
    // A played point stays on the map, marked by icon 255, until RemoveMission takes it away.
    EXPECT_EQ(points().At(120).iconID, 255);
    profile.dataPreviewZombie = "1;";
    profile.dataPreviewZombieTemp = "900;";
    hub->RemoveMission(120);
    // Removing a point that is gone must change nothing; the zombie text is appended just once.
    hub->RemoveMission(120);
    EXPECT_THAT(points().Keys(), ElementsAre(40));
    EXPECT_EQ(profile.dataPreviewZombie, "1;900;");
    EXPECT_TRUE(hub->isShowRate);
    // Another point is still on the map. The question about the cloud comes when the removal of 40
    // empties it.
    EXPECT_FALSE(hub->isAskToSyncCloud);

    hub->RemoveMission(40);
    EXPECT_TRUE(hub->isAskToSyncCloud);
    EXPECT_EQ(profile.curLevelBossMission, 1);
    EXPECT_TRUE(hub->IsBossMission(MisssionInfo(13)));
}

TEST_F(Missions, TutorialTakesTheEasiestPointWithoutABoss) {
    EXPECT_EQ(hub->GetIDBattleTutorial(), 0);
    // Points pile up over the rounds. The boss battle is taken only while it is alone: even a hard
    // battle without a boss replaces it, and then each easier one wins.
    for (const auto& [battle, icon, chosen] :
         {std::tuple{12, EasyIcon, 120}, {1, HardIcon, 10}, {4, MediumIcon, 40}, {5, EasyIcon, 50}}) {
        hub->AddMissionToData(battle, icon, 0);
        EXPECT_EQ(hub->GetIDBattleTutorial(), chosen);
    }
}

TEST_F(Missions, OfTwoPointsThatNewTablesPutInOnePlaceTheFirstStays) {
    for (const int battle : {1, 4, 5}) hub->AddMissionToData(battle, EasyIcon, 0);
    // Battles 1 and 4 now both belong at 9. Battle 1 was added earlier and stays, battle 4 is
    // dropped, and battle 5 moves to 8.
    ConfigManager::instance()->SetConfigBattle(TableFrom<ConfigBattle>("battleInfoID\tidPosition\n1\t9\n4\t9\n5\t8"));
    hub->ReloadConfigMissions();
    // The old content must be replaced, not appended to.
    std::string text = "older";
    hub->FillDataMissionToString(text, points());
    EXPECT_EQ(text, "1:1:9;5:1:8;");
    EXPECT_THAT(points().Keys(), ElementsAre(9, 8));
}

TEST_F(Missions, ListTextIsReadLeniently) {
    // Entries read battle:icon:place. Battle 8 takes place 3 from battle 7 and keeps its turn in
    // the order, so here the later one wins. The empty entry is skipped, 300 is kept whole though
    // it exceeds a byte, and parts that are unreadable or absent become 0.
    hub->FillDataMissionToDic("7:2:3;;300:1:4;8:1:3;9:x;", points());
    // An empty text adds nothing and clears nothing.
    hub->FillDataMissionToDic("", points());
    std::string text;
    hub->FillDataMissionToString(text, points());
    EXPECT_EQ(text, "8:1:3;300:1:4;9:0:0;");
}

TEST_F(Missions, SkillsAreSummedByBranchOfTheFirstTree) {
    PutTable<ConfigSkillSpAb>("Config/ConfigSkillSpAb",
                              "tree\tbranch\tleaf\tlevel\ttotalDam\tnumChain\tinstancekill\n"
                              "1\t1\t1\t1\t10\t200\t9\n"
                              "1\t1\t2\t1\t20\t100\t3\n"
                              "1\t2\t1\t1\t400\t0\t0\n"
                              "2\t1\t1\t1\t5000\t0\t0");
    // The grand total spans both trees: 10 + 20 + 400 + 5000.
    EXPECT_EQ(hub->GetTotalSkill()->totalDam, 5430);
    const Row<SkillSpAbConfig> fire = hub->GetTotalFireSkill();
    // Asking again must not add the rows up a second time.
    EXPECT_EQ(hub->GetTotalFireSkill(), fire);
    // Only branch 1 of tree 1 counts here: 10 + 20.
    EXPECT_EQ(fire->totalDam, 30);
    // The sum 200 + 100 wraps round as in a byte and leaves 44.
    EXPECT_EQ(fire->numChain, 300 - 256);
    // This column is not summed; of 9 and 3, the later row's 3 remains.
    EXPECT_EQ(fire->instancekill, 3);
}

// The inputs are exact in binary, so rounding plays no part. 65.25 seconds are 1 minute, 5 seconds
// and 25 hundredths, and 3.0625 has 6 whole hundredths. With no hundredths the two functions
// differ: one writes a single 0, the other 00.
TEST(BattleTimeTexts, HundredthsHaveNoLeadingZero) {
    EXPECT_EQ(ZSystem::ParseToMSMS(65.25f), "01:05:25");
    EXPECT_EQ(ZSystem::ParseToMSMS(600), "10:00:0");
    EXPECT_EQ(ZSystem::ParseMilisecond(3.0625f), "6");
    EXPECT_EQ(ZSystem::ParseMilisecond(3), "00");
}

TEST(MapMissions, ABattleWaitsForItsAreaAndTheSearchForAFreeOneEnds) {
    const Ref<ZSystem> hub = BareHub();
    const UserData& profile = *hub->userData;
    EXPECT_FALSE(hub->FillMapWithMissions()) << "it is to hold none";

    // Battles 1 and 2 share area 1 and battle 3 lies in area 2. With two battles wanted, 1 and 3
    // go on the map and 2 waits until its area is free.
    PutBattlesInAreas(*hub, {1, 1, 2});
    hub->userData->countBattleInit = 2;
    EXPECT_TRUE(hub->FillMapWithMissions());
    EXPECT_THAT(BattlesOnMap(*hub), ElementsAre(1, 3));
    EXPECT_THAT(profile.listBattleWaitInit, ElementsAre(2));

    // This takes battle 1 away, so the waiting battle 2 can move into area 1.
    hub->RemoveMission(2);
    EXPECT_TRUE(hub->FillMapWithMissions());
    EXPECT_THAT(BattlesOnMap(*hub), testing::UnorderedElementsAre(2, 3));
    EXPECT_EQ(profile.curIndexMission, 3);

    hub->AddMissions(2);  // only area 0 is left
    const std::vector<int> waiting = profile.listBattleWaitInit;
    // No area is free now. The search has to give up rather than go round for ever, and the
    // waiting list must stay as it was.
    hub->AddMissions(1);
    EXPECT_EQ(BattlesOnMap(*hub).size(), 3u);
    EXPECT_EQ(profile.listBattleWaitInit, waiting);
}

}  // namespace
}  // namespace game
