/*
 * Feeds small tab-separated tables to the battle config classes and checks the parsed values, the
 * rows they derive, their lookups and their weighted draws. TableFrom takes text whose first line
 * names the columns, so a test writes just the columns it needs. Draws are scripted beforehand and
 * used up in order, on the hub's generator in some tests and on Random::Shared() in others, which
 * lets each expected row be traced back to its numbers. Where a table has no answer, the tests
 * check the fallback value and the message in the log.
 */
#include <limits>

#include "engine/core/Error.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/battle/ConfigCombo.hpp"
#include "game/config/battle/ConfigCrossbowMission.hpp"
#include "game/config/battle/ConfigCrossbowZombieScore.hpp"
#include "game/config/battle/ConfigEndlessReward.hpp"
#include "game/config/battle/ConfigEndlessRewardRandom.hpp"
#include "game/config/battle/ConfigEnvironmentPosition.hpp"
#include "game/config/battle/ConfigGiftReward.hpp"
#include "game/config/battle/ConfigGiftRouteReward.hpp"
#include "game/config/battle/ConfigGunTrainMissionDetail.hpp"
#include "game/config/battle/ConfigInfoZB.hpp"
#include "game/config/battle/ConfigLuckyMissionGift.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigMissionEndlessBiasHealth.hpp"
#include "game/config/battle/ConfigMoneyHeadShot.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/config/battle/ConfigVictim.hpp"
#include "game/config/battle/ConfigVictimOnMap.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

Ref<ZSystem> MakeHub() { return Scenes::Make("ZSystem")->Add<ZSystem>(); }

// Keeps order and repeats, since two groups of the same wave are two entries.
std::vector<int> WavesOf(const std::vector<ConfigMissionRecord>& groups) {
    std::vector<int> waves;
    for (const ConfigMissionRecord& group : groups) waves.push_back(group.Wave);
    return waves;
}

TEST(ConfigBattle, ReadsTheGiftsOfEachWaveAndAllowsNone) {
    const auto battles =
        TableFrom<ConfigBattle>("battleInfoID\tgiftInWave\tnumberGiftInWave\n0\t3;5\t2\n1\t3;3\t1;4\n2\t\t\n3\t4\t");
    using Gifts = OrderedMap<int, int>;
    // Gifts and their numbers are matched by position. In row 0 gift 5 has no number and gets 0;
    // in row 1 gift 3 is named twice and the later number, 4, replaces the 1. Empty cells give no
    // gifts, but a word in place of a number is an error.
    EXPECT_EQ(battles->GetConfigByID(0)->dicNumberGiftInWave, (Gifts{{3, 2}, {5, 0}}));
    EXPECT_EQ(battles->GetConfigByID(1)->dicNumberGiftInWave, (Gifts{{3, 4}}));
    EXPECT_EQ(battles->GetConfigByID(2)->dicNumberGiftInWave, Gifts());
    EXPECT_EQ(battles->GetConfigByID(3)->dicNumberGiftInWave, (Gifts{{4, 0}}));
    EXPECT_THROW(TableFrom<ConfigBattle>("battleInfoID\tgiftInWave\n0\t1;x"), Error);
}

TEST(ConfigBattle, MakesBattlesPastItsEndFromATemplate) {
    const Ref<ZSystem> hub = MakeHub();
    const auto battles =
        TableFrom<ConfigBattle>("battleInfoID\tgamemoney\tbiasHealthZombie\n0\t1\t1\n-1\t100\t2\n1\t1\t1\n-2\t700\t3");
    // Draw 1 takes the second of the rows with negative ids. Its 700 gamemoney becomes 5700 for
    // battle 7 and its health bias goes from 3 to 8.
    hub->random.Script({1});
    const Row<BattleConfig> far = battles->GetConfigByID(7);
    EXPECT_EQ(far->battleInfoID, 7);
    EXPECT_EQ(far->gamemoney, 5700);
    EXPECT_EQ(far->biasHealthZombie, 8);
    // A battle made once is kept, so asking again yields the same row and needs no further draw.
    // The template itself stays as the table has it, as the lookup of -2 shows.
    EXPECT_EQ(battles->GetConfigByID(7), far);
    EXPECT_EQ(battles->GetConfigByID(-2)->gamemoney, 700);
    EXPECT_EQ(battles->GetConfigByID(-9)->biasHealthZombie, 2147483648.f);

    EXPECT_EQ(hub->moneyGameRewardLimit(), 300'000);
    // Money grows with the battle's number but stops at the hub's limit. The largest int checks
    // that the sum does not overflow on the way. It is also a number not asked for before, since a
    // row already made would keep the old limit.
    EXPECT_EQ(battles->GetConfigByID(1000)->gamemoney, 300'000);
    hub->SetMoneyGameRewardLimit(500'000);
    EXPECT_EQ(battles->GetConfigByID(std::numeric_limits<int>::max())->gamemoney, 500'000);
}

TEST(ConfigBattle, HasNothingPastItsEndWithoutATemplate) {
    EXPECT_FALSE(TableFrom<ConfigBattle>("battleInfoID\n0")->GetConfigByID(1));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no template")));
}

TEST(ConfigBattle, PicksByLevelDifficultyAndFreePlace) {
    const Ref<ZSystem> hub = MakeHub();
    const auto battles = TableFrom<ConfigBattle>(
        "battleInfoID\tdifficultByLevel\tdifficultInfo\tbiasReward\tidPosition\n"
        "1\t1\t1\t1\t11\n2\t2\t1\t1\t12\n3\t2\t1\t1\t13\n4\t2\t3\t1\t14\n5\t2\t1\t2\t15");
    int place = -1;
    hub->random.Script({1});
    // Level 99 is beyond the table's highest and is answered from level 2, where draw 1 takes the
    // second candidate, battle 3. The place is handed back through the argument; once 13 is listed
    // as taken, battle 2 remains.
    EXPECT_EQ(battles->GetRandomIDEasy(99, place, {}), 3);
    EXPECT_EQ(place, 13);
    EXPECT_EQ(battles->GetRandomIDEasy(2, place, {13}), 2);
    EXPECT_EQ(battles->GetRandomIDHard(2, place, {}), 4);
    EXPECT_EQ(battles->GetRandomIDBonus(2, 3, place, {}), 5);

    // The only battle of level 1 lies at the taken place 11. The answer is then 0, and place is
    // overwritten with 0 too, so no earlier place lingers.
    EXPECT_EQ(battles->GetRandomIDEasy(1, place, {11}), 0);
    EXPECT_EQ(place, 0);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Missing config : level 1 difficult 1")));
}

// Seen in blocks of five waves, missions 1 and 2 lie in 1 to 5, mission 7 in 31 to 35 and mission
// 9 in 41 to 45. The blocks between them and all after 45 are empty, which the renumbering tests
// depend on.
constexpr std::string_view EndlessWaves =
    "Mission\tWave\tbonusForAR\n1\t1\t0\n1\t1\t0\n1\t5\t1\n2\t2\t0\n7\t31\t0\n7\t35\t0\n9\t41\t0\n9\t43\t0";

TEST(ConfigMission, ListsMissionsAndTheirWaves) {
    const auto waves = TableFrom<ConfigMission>(EndlessWaves);
    // Mission 1 has three rows but is listed once. Its number of waves is its highest wave, 5, and
    // not its count of rows; an unknown mission has 0.
    EXPECT_THAT(waves->GetMissionId(1, 5), ElementsAre(1, 2));
    EXPECT_EQ(waves->GetNumberWaveByMission(1), 5);
    EXPECT_EQ(waves->GetNumberWaveByMission(3), 0);
    EXPECT_TRUE(waves->IsBonusWave(5));
    EXPECT_FALSE(waves->IsBonusWave(1));

    const auto health = TableFrom<ConfigMissionEndlessBiasHealth>("Mission\tBiasHealth\n1\t2\n1\t3");
    // The first row of a mission counts, and a mission without a row gets a bias of 1, which
    // leaves health as it is when multiplied.
    EXPECT_EQ(health->GetBiasHealhByMissionId(1), 2);
    EXPECT_EQ(health->GetBiasHealhByMissionId(2), 1);
}

TEST(ConfigMission, RenumbersARandomBlockWhereTheTableHasNoWaves) {
    const auto waves = TableFrom<ConfigMission>(EndlessWaves);
    int mission = 0;
    Random::Shared().Script({0});
    EXPECT_THAT(WavesOf(waves->GetConfigEndlessMission(1, 5, mission)), ElementsAre(1, 1, 5));

    // Waves 46 to 50 are not in the table, so a block is borrowed. Draw 8 means waves 36 to 40,
    // which are empty, so another is drawn: 9 means 41 to 45, and 0 takes its first mission. Waves
    // 41 and 43 keep their distance and become 46 and 48.
    Random::Shared().Script({8, 9, 0});
    EXPECT_THAT(WavesOf(waves->GetConfigEndlessMission(46, 50, mission)), ElementsAre(46, 48));
    EXPECT_EQ(mission, 9);
    // The renumbering is done on copies: the table must still say 43 for mission 9, or later draws
    // would start from shifted waves.
    EXPECT_EQ(waves->GetNumberWaveByMission(9), 43);

    Random::Shared().Script({7, 0});
    EXPECT_THAT(WavesOf(waves->GetConfigEndlessMission(36, 40, mission)), ElementsAre(36, 40));

    // Block 4 is empty and block 1 holds missions 1 and 2, of which draw 1 takes the second. Its
    // single wave 2 becomes 31, although the table has waves 31 to 35 of its own.
    Random::Shared().Script({4, 1, 1});
    EXPECT_THAT(WavesOf(waves->GetConfigARMission(31, 35, mission)), ElementsAre(31));
    EXPECT_EQ(mission, 2);
}

TEST(ConfigMission, CountsWavesPast255) {
    int mission = 0;
    // Draw 7 borrows waves 31 and 35 again. The new numbers must come out whole and not wrapped
    // round at the size of a byte.
    Random::Shared().Script({7, 0});
    EXPECT_THAT(WavesOf(TableFrom<ConfigMission>(EndlessWaves)->GetConfigEndlessMission(256, 260, mission)),
                ElementsAre(256, 260));
}

TEST(ConfigMission, GivesUpWhenNoBlockHasAMission) {
    int mission = -1;
    // The search has to end even when no block it may draw has a mission. The caller gets an empty
    // list, and mission is set to 0 instead of keeping its -1.
    EXPECT_TRUE(TableFrom<ConfigMission>("Mission\tWave\n1\t30")->GetConfigEndlessMission(46, 50, mission).empty());
    EXPECT_EQ(mission, 0);
    EXPECT_TRUE(ConfigMission().GetConfigARMission(1, 5, mission).empty());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("wave 46"), HasSubstr("wave 1")));
}

TEST(ZombieTables, ReadScalesAndKeyTheDescriptions) {
    const auto zombies = TableFrom<ConfigZombie>("zombieId\tstrLocalScale\n1\t1;2.5;3;4\n2\t1;1");
    // Three numbers make a scale and a fourth is ignored. With fewer than three the scale is zero,
    // while a part that is no number is an error.
    EXPECT_EQ(zombies->GetZombieRecord(1)->localScale, Vec3(1, 2.5f, 3));
    EXPECT_EQ(zombies->GetZombieRecord(2)->localScale, Vec3(0));
    EXPECT_THROW(TableFrom<ConfigZombie>("strLocalScale\n1;x;1"), Error);

    const auto texts = TableFrom<ConfigInfoZB>("TypeZombie\tHaveHat\tIdString\n12\t\t5\n12\t1\t6");
    // The key is a run of digits: type 12, then 1 for the hat, then 0. A blank cell counts as 0,
    // so the first row does not answer to this key.
    EXPECT_EQ(texts->GetConfigByKeyFind("1210")->IdString, 6);
    EXPECT_FALSE(texts->GetConfigByKeyFind("1201"));
}

TEST(ConfigEnvironmentPosition, DrawsEachPointOnceARoundAndTheLastOneLast) {
    MakeHub();
    const auto points = TableFrom<ConfigEnvironmentPosition>(
        "ID\tIDScene\tpZ\tiTypeEnviroment\n1\t2\t5\t1\n2\t2\t0\t7\n3\t2\t0\t0\n4\t3\t0\t0");
    EXPECT_EQ(points->GetConfigById(1)->position, Vec3(0, 0, 5));
    EXPECT_EQ(points->GetConfigById(1)->typeEnviroment, eEnvironment::LiquidNitrogen);
    EXPECT_EQ(points->GetConfigById(2)->typeEnviroment, eEnvironment::FuelTank);

    // Scene 2 has points 1, 2 and 3. The first draw of a round is 1 or 2, the second is the other
    // of them (3 - first), and 3 closes the round. The draw for scene 3 in between must not
    // disturb this, and twenty rounds cover both orders.
    for (int round = 0; round < 20; ++round) {
        const int first = points->GetRadomPosition(2)->ID;
        EXPECT_EQ(points->GetRadomPosition(3)->ID, 4);
        EXPECT_EQ(points->GetRadomPosition(2)->ID, 3 - first);
        EXPECT_EQ(points->GetRadomPosition(2)->ID, 3);
    }
    EXPECT_FALSE(points->GetRadomPosition(9));
}

TEST(ConfigPlayerPosition, FindsTheFirstRowOfASceneAndIndex) {
    const auto places = TableFrom<ConfigPlayerPosition>("PlayerPosId\tSceneId\tPosIndex\n1\t1\t2\n2\t2\t1\n3\t2\t1");
    EXPECT_EQ(places->GetConfigBySceneId(2, 1)->PlayerPosId, 2);
    EXPECT_FALSE(places->GetConfigBySceneId(2, 2));
}

TEST(ConfigLuckyMissionGift, GivesAtMostFourGiftsOfDifferentKinds) {
    const auto gifts =
        TableFrom<ConfigLuckyMissionGift>("Type\tpercent\n0\t50\n0\t50\n0\t50\n1\t50\n2\t50\n3\t50\n4\t100");
    const Ref<ZSystem> hub = MakeHub();
    // Each row takes one draw and passes if it is below the percent: 50 fails for the first row
    // and 49 passes for the second. The third row's 0 would pass, but its kind has been given
    // already. After rows 3, 4 and 5 there are four gifts, so the last row is never drawn for and
    // one number is left over.
    hub->random.Script({50, 49, 0, 0, 0, 0, 0});
    EXPECT_THAT(gifts->GetRandomListLuckyMissionGift(),
                ElementsAre(gifts->RowAt(1), gifts->RowAt(3), gifts->RowAt(4), gifts->RowAt(5)));
    EXPECT_EQ(hub->random.ScriptLeft(), 1);
}

TEST(RewardTables, PayByTheLastRowReached) {
    const auto headShots = TableFrom<ConfigMoneyHeadShot>("fromRank\tgold\n1\t10\n20\t15");
    // A level takes the row with the highest start that it has reached: 19 still pays 10 and 20
    // pays 15. Below the first row a head shot pays 1, whereas a combo pays nothing at all.
    for (const auto& [level, gold] : {std::pair{0, 1}, {19, 10}, {20, 15}})
        EXPECT_EQ(headShots->GetGoldAtCombo(level), gold);

    const auto combos = TableFrom<ConfigCombo>("from\tgold\n2\t5\n4\t9");
    EXPECT_FALSE(combos->GetGoldAtCombo(1));
    EXPECT_EQ(combos->GetGoldAtCombo(7).value().gold, 9);

    const auto waves = TableFrom<ConfigEndlessReward>("Wave\tFirstRewardGold\tRewardCash\n45\t900\t3");
    int gold = 0, cash = 0;
    EXPECT_TRUE(waves->GetRewardByWave(50, gold, cash));
    // A wave before the first row is refused, and the amounts from the earlier call must stay
    // untouched, as the two checks below show.
    EXPECT_FALSE(waves->GetRewardByWave(44, gold, cash));
    EXPECT_EQ(gold, 900);
    EXPECT_EQ(cash, 3);
}

TEST(ConfigEndlessRewardRandom, FillsEachSlotForTheGunAndDrawsByRate) {
    const auto prizes = TableFrom<ConfigEndlessRewardRandom>(
        "Id\tOption\tGunId\tRate\n1\t2\t0\t0\n2\t1\t9\t0\n3\t1\t4\t50\n4\t2\t0\t20\n5\t3\t4\t20\n6\t8\t0\t1");
    const Rows<ConfigEndlessRewardRandomRecord> slots = prizes->GetRewardRandomByGunId(9);
    // Gun 9 has a row of its own for option 1, but its rate is 0 and it is passed over, so the row
    // of gun 4 fills that slot. The same goes for the first row of option 2. Option 8 belongs to
    // no slot.
    ASSERT_THAT(slots, ElementsAre(prizes->RowAt(2), prizes->RowAt(3), prizes->RowAt(4)));

    // The slots are tried in order, and one wins when its draw is below its rate: 50 misses the
    // rate of 50, then 19 is below 20. With 99, 49 and 29 all three miss and the prize with Id 3
    // is given anyway, so a list that is not empty always yields one here.
    Random::Shared().Script({50, 19});
    EXPECT_EQ(prizes->GetRandomRewardInList(slots)->Id, 4);
    Random::Shared().Script({99, 49, 29});
    EXPECT_EQ(prizes->GetRandomRewardInList(slots)->Id, 3);
    EXPECT_FALSE(prizes->GetRandomRewardInList({}));

    // The slots share the table's rows, so changed rates show through the list picked earlier: 50
    // falls to 25, and the last row rises from 1 to 26. UnCheatBoostReward must bring the table's
    // own rates back.
    prizes->CheatBoostReward();
    EXPECT_EQ(slots[0]->Rate, 25);
    EXPECT_EQ(prizes->LastRow()->Rate, 26);
    prizes->UnCheatBoostReward();
    EXPECT_EQ(slots[1]->Rate, 20);
}

TEST(GiftTables, DrawByWeight) {
    const Ref<ZSystem> hub = MakeHub();
    const auto gifts = TableFrom<ConfigGiftReward>("Type\tpercent\n2\t0.5\n3\t1.5");
    // Percents work as weights and need not add up to 100. Here they sum to 2: draw 0 is below 0.5
    // and takes the first row, while 1 falls to the second. A table without rows gives nothing.
    hub->random.Script({0, 1});
    EXPECT_EQ(gifts->GetRadomReward()->typeGiftReward, eTypeGiftReward::Grenades);
    EXPECT_EQ(gifts->GetRadomReward()->typeGiftReward, eTypeGiftReward::AidKit);
    EXPECT_FALSE(ConfigGiftReward().GetRadomReward());

    const auto routes = TableFrom<ConfigGiftRouteReward>("percent\n1");
    // The first number decides whether there is a gift at all, and here the bound is included:
    // with a chance of 30, a draw of 31 gives none and 30 gives one. Only then is a second number,
    // 0, used to choose the row.
    hub->random.Script({31, 30, 0});
    EXPECT_FALSE(routes->GetRadomZombieGiftReward(30));
    EXPECT_TRUE(routes->GetRadomZombieGiftReward(30));
}

int TokensAtDraw(double draw) {
    Random::Shared().Script({draw});
    return ConfigGiftReward::GetEventRewardZombieClover().value;
}

TEST(ConfigGiftReward, ZombiesDropTokensByTheEventsRates) {
    // The chances add up from the front: below 10 gives three tokens, below 30 two, below 60 one,
    // and the rest nothing.
    for (const auto& [draw, tokens] : {std::pair{9, 3}, {10, 2}, {29, 2}, {30, 1}, {59, 1}, {60, 0}})
        EXPECT_EQ(TokensAtDraw(draw), tokens) << draw;

    *EventStatics::KILL_ZOMBIE_TOKEN_DROP_RATE = std::vector{5, 9, 10, 4};
    // The list is read as pairs of chance and amount. A chance of 5 gives 9 tokens and a chance of
    // 10 gives 4, so draws 0 to 4 bring 9, draws 5 to 14 bring 4, and 15 is past the end.
    for (const auto& [draw, tokens] : {std::pair{4, 9}, {14, 4}, {15, 0}})
        EXPECT_EQ(TokensAtDraw(draw), tokens) << draw;
}

TEST(ConfigGiftReward, AChanceWithoutAnAmountDropsNothing) {
    *EventStatics::KILL_ZOMBIE_TOKEN_DROP_RATE = std::vector{5, 9, 95};
    EXPECT_EQ(TokensAtDraw(0), 9);
    // Draw 50 lands in the chance of 95 that has no amount after it. The complete pair before it
    // still works, and the two draws leave a single message.
    EXPECT_EQ(TokensAtDraw(50), 0);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("without an amount")));
}

TEST(ConfigGiftReward, ABossSpreadsItsTokensOverSeveralDrops) {
    const auto dropsOf = [](int tokens) {
        *EventStatics::KILL_BOSS_TOKEN = tokens;
        std::vector<int> amounts;
        for (const ConfigGiftRewardRecord& drop : ConfigGiftReward::GetEventRewardBossClover())
            amounts.push_back(drop.value);
        return amounts;
    };
    EXPECT_THAT(dropsOf(7), ElementsAre(7));
    // The sum of the drops always equals the tokens asked for: 7 stays whole, 20 makes ten drops
    // of 2, and 25 makes ten drops of 2 with the remaining 5 put in front.
    EXPECT_EQ(dropsOf(20), std::vector(10, 2));
    EXPECT_EQ(dropsOf(25), (std::vector{5, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2}));
}

TEST(ConfigChallengeMode, StepsRoundAGunsChallenges) {
    const auto challenges = TableFrom<ConfigChallengeMode>("ID\tgunid\n11\t1\n12\t1\n21\t2\n13\t1");
    // Gun 1 has 11, 12 and 13, in the table's order and wrapping round at both ends. An unknown
    // current challenge, such as 99, counts as the first. A gun with a single challenge has no
    // other to step to and gets 0; one with none gets -1.
    const struct {
        int gun, current, next, previous;
    } cases[] = {{1, 11, 12, 13}, {1, 13, 11, 12}, {1, 99, 12, 13}, {2, 21, 0, 0}, {3, 1, -1, -1}};
    for (const auto& step : cases) {
        EXPECT_EQ(challenges->GetNextChallengeMission(step.gun, step.current), step.next);
        EXPECT_EQ(challenges->GetPreChallengeMission(step.gun, step.current), step.previous);
    }
    // The current challenge is left out of the draw: of 11 and 13, draw 1 takes 13. When it is the
    // gun's only one, nothing remains.
    Random::Shared().Script({1});
    EXPECT_EQ(challenges->RandomChallengeMission(1, 12)->ID, 13);
    EXPECT_FALSE(challenges->RandomChallengeMission(2, 21));
}

TEST(ConfigChallengeMission, DescribesEachObjective) {
    PutTable<ConfigResourceString>("Config/ConfigResourceString",
                                   "id\tEnglish\n5317\tClear\n5329\tSurvive\n5328\tKill\n1016\tHound\n2101\tKill {0}\n"
                                   "5501\tFind {0}\n5500\tProtect {0}\n5604\tRampage\n77\tAda\n5921\t{0} escapes lose");
    PutTable<ConfigVictim>("Config/ZombieBehavior/ConfigVictim", "Id\tNameDisplayId\n4\t77");
    PutTable<ConfigVictimOnMap>("Config/Map/ConfigVictimOnMap", "Id\tVictimId\n9\t4");

    // Type 0 has no text, and the loop counts the type up alongside the expected texts. The person
    // to protect is found in three steps: npcid 9 leads to victim 4, whose name id 77 leads to the
    // text.
    ConfigChallengeMissionRecord objective{.count = 30, .zombie = 13, .npcid = 9};
    for (const char* text :
         {"", "Clear", "Survive 30(s)", "Kill 30 Hound", "Kill 30", "Find 30", "Protect Ada", "Rampage"}) {
        EXPECT_EQ(objective.ToDesString(), text);
        ++objective.challengetype;
    }
    const ConfigChallengeMissionRecord guarded{.challengetype = 1, .failedcondition = 1, .failedconditionparam = 3};
    EXPECT_EQ(guarded.ToDesString(), "Clear\n3 escapes lose");
    // An npcid without a row leaves the name blank and logs a message, but the description is
    // still made.
    EXPECT_EQ((ConfigChallengeMissionRecord{.challengetype = 6, .npcid = 1}.ToDesString()), "Protect ");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("victim 1")));
}

TEST(TrialTables, FillInWhatTheirRowsLeaveOpen) {
    const auto targets = TableFrom<ConfigCrossbowMission>("DesignId\tDuration\n1\t-1\n1\t4")->GetRecordsByMission(1);
    // A duration of -1 stands for no limit and is turned into the largest float, so that code
    // comparing times needs no special case.
    EXPECT_EQ(targets.at(0)->Duration, std::numeric_limits<float>::max());
    EXPECT_EQ(targets.at(1)->Duration, 4);

    const auto scores = TableFrom<ConfigCrossbowZombieScore>("ZombieType\tScore\n13\t5");
    EXPECT_EQ(scores->GetScoreByZombieId(13), 5);
    EXPECT_EQ(scores->GetScoreByZombieId(1), 1);

    const auto trials = TableFrom<ConfigGunTrainMissionDetail>("gunId\tbattleMin\tbattleMax\n4\t3\t5");
    // The upper bound can be drawn as well: 5 is a valid answer for the range 3 to 5. A gun
    // without a row gets 0.
    Random::Shared().Script({5});
    EXPECT_EQ(trials->GetTrainMissionByGun(4), 5);
    EXPECT_EQ(trials->GetTrainMissionByGun(7), 0);
}

}  // namespace
}  // namespace game
