/*
 * Checks which rewards loot boxes give, and how often. The statistical tests draw 100,000 times
 * and compare the count of an outcome with the share that its weights give it. The others open
 * boxes and compare the rewards, some on small tables that leave chance no room, some on the
 * shipped ones. Every test begins with the hub of a new player, because what the player owns
 * decides which rows can still be drawn.
 */
#include <map>
#include <set>
#include <tuple>

#include "game/config/offers/KLootBoxItemRateConfig.hpp"
#include "game/config/offers/KLootBoxModLevelRateConfig.hpp"
#include "game/shop/boxes/BoxRewards.hpp"
#include "game/shop/mods/ModRecord.hpp"
#include "tests/game/shop/boxes/Boxes.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using namespace Shipped;
using enum GameReward::GameRewardType;

Row<KLootBoxItemRateConfig> ItemRates(const std::string& rows) {
    return TableFrom<KLootBoxItemRateConfig>("type\titemid\trate\tmaxlevel\n" + rows);
}

/// Such as "mod 11, gun 5".
std::string Open(const KLootBox& box, const std::string& itemRows, bool isBought = false) {
    // Level 1 is the only one on offer, so the text that is compared can leave levels out.
    const auto levels = TableFrom<KLootBoxModLevelRateConfig>("level\n1");
    std::vector<std::string> names;
    for (const GameReward& reward : LootBoxManager::OpenLootbox(box, *ItemRates(itemRows), *levels, isBought, isBought))
        names.push_back(fmt::format("{} {}", reward.type == GUN ? "gun" : "mod", reward.rewardId));
    return Join(names, ", ");
}

constexpr int Draws = 100'000;

/// Of all draws, by a reward's type, id and level.
using Shares = std::map<std::tuple<GameReward::GameRewardType, int, int>, double>;

/// Within four standard deviations.
void ExpectShare(int count, double share) {
    // The spread is that of a binomial count. A share of 0.01 expects 1000 draws and allows about
    // 126 either way. A share of 0 or 1 allows no deviation at all.
    EXPECT_NEAR(count, Draws * share, 4 * std::sqrt(Draws * share * (1 - share)));
}

void ExpectRollsToMeet(const KLootBoxItemRateConfig& items, const KLootBoxModLevelRateConfig& levels,
                       const Shares& shares) {
    std::map<Shares::key_type, int> counts;
    for (int draw = 0; draw < Draws; ++draw) {
        // All draws are held to the same shares, so a roll may only pick a reward and not hand it
        // out: a gun once owned would drop out of the later draws. The table must have something
        // to give, or value() throws.
        const GameReward reward = LootBoxManager::GetRewardOneRoll(items, levels, false).value();
        ++counts[{reward.type, reward.rewardId, reward.amount}];
    }
    // Must come before the loop, where counts[reward] adds a zero entry for an outcome that never
    // came. The loop walks the expected outcomes only, so this line alone notices one that nobody
    // expected.
    EXPECT_EQ(counts.size(), shares.size());
    for (const auto& [reward, share] : shares) {
        SCOPED_TRACE(fmt::format("reward {} of level {}", std::get<1>(reward), std::get<2>(reward)));
        ExpectShare(counts[reward], share);
    }
}

/// For a player who may get every reward of the table.
Shares SharesOf(const KLootBoxItemRateConfig& items, const KLootBoxModLevelRateConfig& levels) {
    Shares shares;
    for (const auto item : items) {
        // An outcome's share is the item's part of all item weights times the level's part of all
        // level weights. Item weights are not filtered here, so the tables must hold positive
        // ones: a weight of 0 would add an outcome that is never drawn.
        const double ofItem = 1.0 * item->rate / items.GetTotalPercent();
        // Empty for a gun's row. Guns do not roll a level and count as level 1.
        const Row<ModRecord> mod = ModOf({item->itemType, item->itemid});
        if (!mod) {
            shares[{GUN, item->itemid, 1}] += ofItem;
            continue;
        }
        for (const auto row : levels) {
            const double ofLevel = mod->IsUpgradeable()
                                       ? 1.0 * row->rate_upgradablemod / levels.GetTotalPercentUpgradable()
                                       : 1.0 * row->rate_limitedtimemod / levels.GetTotalPercentLimitedTime();
            // Levels above the item's highest fall back to it, and += gathers them there. Levels
            // without a chance are left out, since ExpectRollsToMeet compares the number of
            // outcomes.
            if (ofLevel > 0) shares[{MOD, item->itemid, std::min(row->level, item->maxlevel)}] += ofItem * ofLevel;
        }
    }
    return shares;
}

TEST(Rolls, MeetTheWeightsOfTheirTables) {
    NewPlayersHub();
    // The owned gun and the weights of 0 and below have no share; the others make 100.
    const auto items =
        ItemRates("mod\t1\t60\t3\ngun\t2\t500\t1\nmod\t2\t0\t3\nmod\t3\t-7\t3\nmod\t21\t39\t2\ngun\t5\t1\t1");
    // The two columns have totals of their own: 7, 2 and 1 make 10, while 1, 0 and 3 make 4.
    const auto levels = TableFrom<KLootBoxModLevelRateConfig>(
        "level\trate_upgradablemod\trate_limitedtimemod\n1\t7\t1\n2\t2\t0\n3\t1\t3");

    // Mod 1 has 60 of 100 and takes its levels from the first column. Mod 21 has 39 and takes them
    // from the second; its highest level is 2, so the 3 of 4 that fall on level 3 arrive as level
    // 2.
    ExpectRollsToMeet(*items, *levels,
                      {{{MOD, DeepMagazine, 1}, 0.6 * 0.7},
                       {{MOD, DeepMagazine, 2}, 0.6 * 0.2},
                       {{MOD, DeepMagazine, 3}, 0.6 * 0.1},
                       {{MOD, DrumFeed, 1}, 0.39 * 0.25},
                       {{MOD, DrumFeed, 2}, 0.39 * 0.75},
                       {{GUN, Dragon, 1}, 0.01}});
}

TEST(Rolls, MeetTheWeightsOfTheShippedTables) {
    NewPlayersHub();
    std::set<std::pair<std::string, std::string>> rolled;
    for (const Row<KLootBox> box : *ConfigManager::instance()->configKLootBox()) {
        // Boxes that share both tables would only repeat the same 100,000 draws.
        if (!rolled.emplace(box->itemRateConfigName, box->modLevelRateConfigName).second) continue;
        SCOPED_TRACE(box->name);
        const auto items = LootBoxManager::GetKLootBoxItemRateConfig(box->id);
        const auto levels = LootBoxManager::GetKLootBoxModLevelRateConfig(box->id);
        ExpectRollsToMeet(*items, *levels, SharesOf(*items, *levels));
    }
    // Without boxes the loop would check nothing and the test would pass.
    EXPECT_FALSE(rolled.empty());
}

TEST(Rolls, BattlesDropTheShippedBoxesByTheirWeights) {
    using enum KLootBox::Mode;
    NewPlayersHub();
    const KLootBoxConfig& boxes = *ConfigManager::instance()->configKLootBox();
    for (const KLootBox::Mode mode : {Lose, WinSmall, WinBig}) {
        std::map<int, int> counts;
        for (int draw = 0; draw < Draws; ++draw) ++counts[boxes.RandomLootBox(mode)->id];
        // Drop rates are weights, so they are divided by their sum and need not make 100.
        double total = 0;
        for (const Row<KLootBox> box : boxes) total += KLootBoxConfig::getDropRate(*box, mode);
        for (const Row<KLootBox> box : boxes)
            ExpectShare(counts[box->id], KLootBoxConfig::getDropRate(*box, mode) / total);
    }
}

TEST(Rolls, EndWithFewerRewardsWhenNothingIsLeftToGive) {
    const Ref<ZSystem> hub = NewPlayersHub();
    // Three rewards are due each time, so a shorter list means that the table ran dry.
    const KLootBox box{.numDropMin = 3, .numDropMax = 3};
    // Mod 21 can come again and again. A weight of 0, ids that no table knows and gun 2, which a
    // new player owns, leave nothing to draw. Mod 11 and gun 5 come once and are then out of the
    // draw.
    const std::pair<std::string, std::string> cases[] = {
        {"mod\t21\t1\t1", "mod 21, mod 21, mod 21"},
        {"mod\t21\t0\t1", ""},
        {"mod\t999\t5\t1\ngun\t999\t5\t1", ""},
        {"gun\t2\t5\t1", ""},
        {"mod\t11\t5\t1", "mod 11"},
        {"gun\t5\t5\t1", "gun 5"},
    };
    for (const auto& [rows, rewards] : cases) EXPECT_EQ(Open(box, rows), rewards) << rows;

    // The cases share one hub, and only the first gives mod 21, whose three copies are counted
    // together. Gun 5 comes with its ammo.
    EXPECT_EQ(ModManager::Instance().GetLimitedTimeModInInventory(DrumFeed, 1)->amount, 3);
    EXPECT_TRUE(hub->CheckHaveGun(Dragon));
    EXPECT_EQ(hub->userData->ammoInventory[Dragon], 600);
}

TEST(Rolls, BoughtBoxesGiveTheirSureDroneFirstAndTheirSureGunInItsTurn) {
    const Ref<ZSystem> hub = NewPlayersHub();
    KLootBox box{.id = 7,
                 .numDropMin = 2,
                 .numDropMax = 3,
                 .forcedDroneId = Wasp,
                 .forcedGunId = Dragon,
                 .stepToForceGetGun = 3};
    const std::string mods = "mod\t21\t1\t1";
    EXPECT_EQ(Open(box, mods), "mod 21, mod 21") << "a box that was not bought does not count";
    // Mod 12 outweighs mod 21 a million to one, so its absence shows that it was kept out of the
    // draw and not merely unlucky.
    EXPECT_EQ(Open(box, mods + "\nmod\t12\t1000000\t1", true), "mod 11, mod 21") << "the sure drone is the only one";
    EXPECT_EQ(Open(box, mods, true), "mod 21, mod 21");
    // The third bought opening reaches stepToForceGetGun. The opening before the bought ones did
    // not count, or the gun would have come one earlier.
    EXPECT_EQ(Open(box, mods, true), "gun 5, mod 21");
    EXPECT_EQ(Open(box, mods, true), "mod 21, mod 21");
    // Four boxes were bought, yet the count stays at the 3 that brought the gun.
    EXPECT_EQ(hub->userData->getGunFromLootBox[box.id], 3);

    // Openings are counted by box id, so a new id starts afresh and its first bought opening is
    // already the gun's turn.
    box = {.id = 8, .numDropMin = 1, .forcedDroneId = Wasp, .forcedGunId = Stormcaller, .stepToForceGetGun = 1};
    EXPECT_EQ(Open(box, mods, true), "mod 11, gun 11") << "both come, also from a box of one reward";
}

TEST(Rolls, EveryShippedBoxGivesWhatItsCardPromises) {
    NewPlayersHub();
    for (const Row<KLootBox> box : *ConfigManager::instance()->configKLootBox()) {
        SCOPED_TRACE(box->name);
        // A row with an unknown id is passed over in a draw without a word, so a wrong id in the
        // shipped tables would show only here.
        for (const auto row : *LootBoxManager::GetKLootBoxItemRateConfig(box->id))
            EXPECT_TRUE(ModOf({row->itemType, row->itemid}) || GunOf({row->itemType, row->itemid})) << row->id;
        const std::vector<GameReward> rewards = LootBoxManager::OpenLootbox(*box, true, true);
        // Ends the test on a wrong number, before front() could be called on an empty list.
        ASSERT_EQ(std::ssize(rewards), box->numDropMax);
        if (box->forcedDroneId >= 0) EXPECT_EQ(rewards.front().rewardId, box->forcedDroneId);
    }
}

}  // namespace
}  // namespace game
