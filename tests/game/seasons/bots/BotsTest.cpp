/*
 * Tests how opponents for a season fight are drawn: by the game's own rules at each player level,
 * by small rules written here, and after players of the leaderboard. Rules travel as JSON text
 * through a bundle into a PvPBotManager. What it draws also depends on shared state, namely the
 * profile's level and pain point, the leaderboard lists and the scripted random numbers, so a test
 * sets what it needs of these before it draws. The remaining tests feed damaged loadouts and
 * rules, which must yield nobody.
 */
#include <set>

#include "engine/core/Random.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/KRankingData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/bots/PvPBotManager.hpp"
#include "game/seasons/pvp/PvPUI.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "standins/StandIns.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

// Ten fields between semicolons: two numbers, of which the second is the grenades, two guns as
// name:level, and six pieces of gear as id:level. Read back, this gives 3 grenades, a first gun of
// level 4 and level 9 for the legs, from the last pair.
constexpr const char* Loadout = "2;3;MP5:4;M3S90:2;1:5;2:5;3:5;4:5;5:5;6:9";

/// Small rules, with members to put in the place of others of the same name.
std::string Rules(std::string_view others = "") {
    // The text is appended as it is, so it must begin with a comma. A name given there occurs
    // twice in the object and the later one has to win, as 0 does over the 100 of fakebot_percent.
    // Doubled braces are how fmt writes a single one.
    return fmt::format(R"({{"botalias": ["US,Ann;DE,\"Bo\"", "nobody"], "painpoint": [50, -20, 0, 10],
"num_bot_per_battle": 4, "fakebot_percent": 100, "max_real_bot": 2, "gear_map": [1, 0, 11, 1, 21, 2],
"bot_stronger_counter": [{{"rMin": 150, "rMax": 201, "numbot": 1}}],
"bot_stronger": {{"gun_rules": [{{"percent": 100, "min_region": 1, "upgraded": "5-5"}}],
                 "gear_rules": [{{"percent": 100, "deltaMinuslevel": 2}}], "aidkit": [{{"percent": 100, "number": 9}}]}},
"bot_weaker": {{"aidkit": [{{"percent": 30, "number": 1}}, {{"percent": 30, "number": 2}}]}},
"accuracy": "1.5-2.5", "target_time": "1-1", "delay_time": "2-2" {}}})",
                       others);
}

class Bots : public ::testing::Test {
protected:
    Bots() {
        standins::Install();
        hub = BootToMap();
    }

    static PvPBotManager ManagerWith(const std::string& rules) {
        return PvPBotManager(OpenBundle({{"pvpbots.json", rules}}));
    }

    /// Puts the player at this rank, among others who have a loadout.
    void Rank(std::int64_t rank, int top, int group, const std::string& loadout = Loadout) const {
        GlobalRankingUI& list = *GuiManager::instance()->pvpUI()->globalRanking;
        list.RankingData_User = KRankingData{"Me", "US", "", rank, 0};
        list.RankingData_Top = list.RankingData_Group = {};
        // FR is in none of the aliases in Rules, so a drawn bot from FR must come from these
        // lists. The names tell which list it was.
        for (int index = 0; index < top; ++index)
            list.RankingData_Top.push_back({fmt::format("Top{}", index), "FR", loadout, index + 1, 0});
        for (int index = 0; index < group; ++index)
            list.RankingData_Group.push_back({fmt::format("Near{}", index), "FR", loadout, rank, 0});
    }

    Ref<ZSystem> hub;
};

TEST_F(Bots, TheGamesOwnRulesDrawTenFittingOpponentsAtEveryLevel) {
    hub->DownloadPVPData();
    ASSERT_TRUE(RunUntil(BundleUtil::IsLoadPVPBundle));
    PvPManager& season = hub->pvpManager();
    season.InitBots();
    ASSERT_TRUE(season.CanFight());

    const Ref<ConfigManager> tables = ConfigManager::instance();
    float pointsBefore = 0;
    for (int level = 1; level <= tables->configLevelPvP()->GetMaxLevel(); ++level) {
        hub->userData->level_pvp = level;
        // Goes round the regions 1 to 6 as the level rises: level 1 fights in region 2, level 6 in
        // region 1.
        hub->regionManager().curActiveRegion = 1 + level % 6;
        ASSERT_TRUE(season.GenerateBots4Battle());
        ASSERT_EQ(season.GetBotSize(), 10);
        for (const PvPBot& bot : *season.listBots) {
            const Row<ItemConfig> rifle = tables->configItem()->GetConfigByName(bot.gun01);
            const Row<ItemConfig> shotgun = tables->configItem()->GetConfigByName(bot.gun02);
            ASSERT_TRUE(rifle && rifle->gunType == 1 && shotgun && shotgun->gunType == 2) << bot.gun01 << bot.gun02;
            EXPECT_EQ(bot.gearInfos.Count(), 6);
            EXPECT_NEAR(bot.level, level, 1);
        }
        EXPECT_FALSE(season.GetBotGunIDList().empty());

        // Opponents grow with the player, by and large.
        EXPECT_GT(*TrackingManager::pvpEnemyGearPointAvg, pointsBefore * 0.85f) << level;
        // Keeps the best average so far and not the last one, so that a slow decline over several
        // levels is noticed too: after a best of 100, later levels must stay above 85.
        pointsBefore = std::max(pointsBefore, *TrackingManager::pvpEnemyGearPointAvg);
    }
}

TEST_F(Bots, MadeUpOnesFollowTheirRules) {
    PvPBotManager bots = ManagerWith(Rules());
    hub->userData->pvpPainPoint = 100;
    hub->userData->level_pvp = 15;
    Random::Shared().Script({50});  // and the pain point make 150: one is strong
    const std::vector<PvPBot> drawn = bots.GenerateBotsForBattle(15);
    ASSERT_EQ(drawn.size(), 4u);

    // A set, because the two aliases may be given out in either order. The entry without a comma
    // yields no name, so the third bot gets the fixed one.
    const std::set<std::string> names{drawn[0].aliasName, drawn[1].aliasName};
    EXPECT_EQ(names, (std::set<std::string>{"Ann", "Bo"}));
    EXPECT_EQ(drawn[2].aliasName, "ZombieGodMode");

    const PvPBot &strong = drawn[0], &weak = drawn[1];
    EXPECT_EQ(strong.numAidKits, 9);
    EXPECT_EQ(strong.gun01Lv, 5);
    // 15 % 9 is 6, doubled 12. The strong bot's rule takes deltaMinuslevel 2 off, which leaves 10;
    // the weak one has no gear rule and gets 12 - 1 = 11.
    EXPECT_EQ(strong.GetGearInfo(GearType::Head).level, (15 % 9) * 2 - 2);
    // Whole division: ids 7 to 13 give 1.
    EXPECT_EQ(strong.GetGearInfo(GearType::Head).id / 7, 1) << "the second tier";
    EXPECT_EQ(weak.gun01, "MP5");
    EXPECT_EQ(weak.gun02, "M3S90");
    EXPECT_EQ(weak.GetGearInfo(GearType::Legs).level, (15 % 9) * 2 - 1);
    EXPECT_EQ(weak.percent_avoid_continuous_run, 50);

    // The percentages add up in order: draws 0 to 29 fall to the first entry, 30 to 59 to the
    // second, and from 60 on there is no aid kit.
    for (const auto& [draw, kits] : {std::pair{0, 1}, {29, 1}, {30, 2}, {59, 2}, {60, 0}}) {
        Random::Shared().Script({static_cast<double>(draw)});
        EXPECT_EQ(bots.botWeaker.GetNumOfAidKits(), kits) << draw;
    }
}

TEST_F(Bots, SomeAreModelledOnPlayersOfTheLeaderboard) {
    // Ranks 0 and 10 draw on the top list, 11 on the group around the player, negative ones on
    // neither. An empty list is not replaced by the other: rank 10 with nine in the group alone
    // still gets made-up opponents.
    const struct {
        std::int64_t rank;
        int top, group;
        std::string_view names;  ///< how those begin; none for made-up ones alone
    } cases[] = {{-1, 9, 9, ""},     {0, 9, 0, "Top"}, {10, 9, 9, "Top"}, {10, 0, 9, ""},
                 {11, 9, 9, "Near"}, {11, 9, 0, ""},   {-2, 0, 0, ""}};
    for (const auto& place : cases) {
        SCOPED_TRACE(place.rank);
        Rank(place.rank, place.top, place.group);
        PvPBotManager bots = ManagerWith(Rules(R"(, "fakebot_percent": 0)"));
        // A set of names, so that one player drawn twice would count once and miss the expected 2,
        // which is max_real_bot.
        std::set<std::string> real;
        for (const PvPBot& bot : bots.GenerateBotsForBattle(1)) {
            if (bot.country != "FR") continue;
            real.insert(bot.aliasName);
            EXPECT_TRUE(bot.aliasName.starts_with(place.names)) << bot.aliasName;
            EXPECT_EQ(bot.gun01Lv, 4);
            EXPECT_EQ(bot.numGrenades, 3);
            EXPECT_EQ(bot.GetGearInfo(GearType::Legs).level, 9);
        }
        EXPECT_EQ(real.size(), place.names.empty() ? 0u : 2u) << "two different ones at the most";
    }

    // One whose loadout does not read, or who is there already, gives his place to a made-up one.
    Rank(5, 1, 0);
    // Two real ones are allowed but the list holds one; the number drawn stays four.
    EXPECT_EQ(ManagerWith(Rules(R"(, "fakebot_percent": 0)")).GenerateBotsForBattle(1).size(), 4u);
    Rank(5, 9, 0, "2;3;Slingshot:1");
    for (const PvPBot& bot : ManagerWith(Rules(R"(, "fakebot_percent": 0)")).GenerateBotsForBattle(1))
        EXPECT_NE(bot.country, "FR");
}

TEST_F(Bots, ALoadoutThatDoesNotReadWholeGivesNone) {
    const auto reads = [](std::string loadout) {
        return KRankingData{"Ann", "US", std::move(loadout), 1, 0}.GetPvPBot(1, 1, 1, 50).has_value();
    };
    EXPECT_TRUE(reads(Loadout));
    // Each has one flaw or more: no fields, a piece too few, a separator too many, a letter or a
    // negative number for a count, a gun without level, a gun of unknown name, the same piece
    // twice, an unknown piece, and a level beyond 32 bits.
    for (const char* damaged :
         {"", ";;;;;;;;;", "2;3;MP5:4;M3S90:2;1:5;2:5;3:5;4:5;5:5", "2;3;MP5:4;M3S90:2;1:5;2:5;3:5;4:5;5:5;",
          "x;3;MP5:4;M3S90:2;1:5;2:5;3:5;4:5;5:5;6:9", "-2;3;MP5:4;M3S90:2;1:5;2:5;3:5;4:5;5:5;6:9",
          "2;3;MP5;M3S90:2;1:5;2:5;3:5;4:5;5:5;6:9", "2;3;Slingshot:4;M3S90:2;1:5;2:5;3:5;4:5;5:5;6:9",
          "2;3;MP5:4;M3S90:2;1:5;2:5;3:5;4:5;5:5;5:9", "2;3;MP5:4;M3S90:2;1:5;2:5;3:5;4:5;5:5;999:9",
          "2;3;MP5:4;M3S90:99999999999;1:5;2:5;3:5;4:5;5:5;6:9"})
        EXPECT_FALSE(reads(damaged)) << damaged;
}

TEST_F(Bots, WithoutSoundRulesNobodyCanFight) {
    // Besides broken JSON and a list in place of the object, these are unfit values in readable
    // rules, such as an accuracy without its upper end or an upgraded range that runs from 5 down
    // to 1.
    for (const std::string& damaged :
         {std::string("{"), std::string("[]"), Rules(R"(, "gear_map": [1, 0])"), Rules(R"(, "gear_map": [1, 0, 2, 1])"),
          Rules(R"(, "accuracy": "2")"),
          Rules(R"(, "bot_weaker": {"gun_rules": [{"percent": 5, "upgraded": "5-1"}]})")}) {
        PvPBotManager bots = ManagerWith(damaged);
        EXPECT_FALSE(bots.CanGenerate()) << damaged;
        EXPECT_THAT(bots.GenerateBotsForBattle(1), IsEmpty());
        // One line for each manager, although it was asked twice. Taking the log also empties it
        // for the next round.
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("nobody can fight")));
    }
    EXPECT_FALSE(ManagerWith(Rules(R"(, "num_bot_per_battle": 0)")).CanGenerate());
    EXPECT_FALSE(PvPBotManager(nullptr).CanGenerate());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("nobody can fight")));

    // This test has neither downloaded rules nor called InitBots, so the season has nobody to
    // offer; GetBot still answers, with a bot of a fixed name.
    PvPManager& season = hub->pvpManager();
    EXPECT_FALSE(season.CanFight() || season.GenerateBots4Battle());
    EXPECT_EQ(season.GetBot(0).aliasName, "NullBot");
}

TEST_F(Bots, ThePainPointFollowsThePlaceInTheFight) {
    const PvPBotManager bots = ManagerWith(Rules());
    // The entries of painpoint are added by place: -20 for the first turns 40 into 20, 0 for the
    // second changes nothing, 10 for the third gives 50. The 50 at index 0 is no such step, so
    // place 0 leaves 40, as do 4 and -1.
    for (const auto& [place, after] : {std::pair{0, 40}, {1, 20}, {2, 40}, {3, 50}, {4, 40}, {-1, 40}}) {
        hub->userData->pvpPainPoint = 40;
        bots.ApplyPainPoint(place);
        EXPECT_EQ(hub->userData->pvpPainPoint, after) << place;
    }
}

}  // namespace
}  // namespace game
