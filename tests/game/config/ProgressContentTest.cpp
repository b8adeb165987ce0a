// The rules that the built-in rows of the map, progress and offer tables must follow.

#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/map/ConfigDefaultIcon.hpp"
#include "game/config/map/ConfigIconOnMapUI.hpp"
#include "game/config/map/ConfigMapIcon.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/config/map/ConfigRegionMap.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/config/map/ConfigSpecOpsDetail.hpp"
#include "game/config/offers/ConfigPiggyBankInfo.hpp"
#include "game/config/offers/ConfigPromoRule.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/config/offers/KLootBoxItemRateConfig.hpp"
#include "game/config/offers/KLootBoxModLevelRateConfig.hpp"
#include "game/config/progress/ConfigABTestRankSystem.hpp"
#include "game/config/progress/ConfigAP.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/config/progress/ConfigQuestMission.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using ::testing::Each;
using ::testing::Gt;

ConfigManager& Tables() { return *ConfigManager::instance(); }

// Compares by position, so a gap, a duplicate and a wrong order fail alike: 1, 2, 4 stops at the
// third number, where 3 was due. An empty list gets through the loop, so the return rejects it
// separately.
MATCHER(CountsFromOne, "is 1, 2, 3 and so on, and not empty") {
    int expected = 1;
    for (const int number : arg)
        if (number != expected++) return false;
    return !arg.empty();
}

// With an empty description, gMock words the failure from the matcher's own name.
MATCHER(IsATextId, "") { return static_cast<bool>(Tables().configResourceString()->GetConfigByID(arg)); }

MATCHER(IsAGunsPicture, "") {
    return static_cast<bool>(Tables().configItem()->FirstWhere([&](const auto& gun) { return gun.picName == arg; }));
}

TEST(ProgressContent, LevelsHaveNoGapsAndGoOnGrowing) {
    const auto levels = Tables().configLevelUp();
    // The loop row, which has level 0 and describes growth past the table, is kept out of records;
    // otherwise this count could not start at 1.
    EXPECT_THAT(ColumnOf(levels->records, &LevelUpConfig::level), CountsFromOne());
    EXPECT_THAT(ColumnOf(levels->records, &LevelUpConfig::exp), Each(Gt(0)));
    EXPECT_THAT(ColumnOf(levels->records, &LevelUpConfig::idNameRank), Each(IsATextId()));
    // Level count() + 1 is not listed, so its row is made from the last level plus the loop row. A
    // loop row that is absent or adds nothing would give an equal number and fail here.
    EXPECT_GT(levels->GetConfigByLevel(levels->count() + 1)->exp, levels->LastRow()->exp);

    const auto questLevels = Tables().configQuestMission();
    EXPECT_THAT(ColumnOf(questLevels->records, &QuestMissionRecord::missionId), CountsFromOne());
    // A quest level's reward is shared out over its skulls, so a listed level needs at least one.
    EXPECT_THAT(ColumnOf(questLevels->records, &QuestMissionRecord::numberOfSkull), Each(Gt(0)));
    EXPECT_GT(questLevels->GetMissionRecord(questLevels->count() + 1)->totalReward,
              questLevels->LastRow()->totalReward);

    EXPECT_THAT(ColumnOf(Tables().configLevelPvP()->records, &ConfigLevelPvPRecord::level), CountsFromOne());
}

TEST(ProgressContent, ANewProfileFindsItsPoolsTutorialAndConstants) {
    // The order matters as well as the values: the mission test below takes FirstRow() as the pool
    // that pays for missions, and this makes it the row of type 0.
    EXPECT_THAT(ColumnOf(Tables().configAP()->records, &ActionPointRecord::type), ElementsAre(0, 1));
    EXPECT_THAT(ColumnOf(Tables().configTutorial()->records, &TutorialConfig::step), CountsFromOne());
    EXPECT_FALSE(Tables().configABTestRankSystem()->isEmpty());
}

TEST(ProgressContent, EachRegionListsItsMissionsInOrder) {
    using enum RegionMissionType;
    const auto missions = Tables().configRegionMission();
    EXPECT_THAT(ColumnOf(Tables().configRegion()->records, &RegionConfig::Id), CountsFromOne());

    for (const auto region : *Tables().configRegion()) {
        SCOPED_TRACE(region->RegionName);
        // MissionId starts again at 1 for each type within a region. CountsFromOne rejects an
        // empty list, so a region must also have at least one mission of each of the three types.
        for (const RegionMissionType type : {Main, Special, Farm})
            EXPECT_THAT(ColumnOf(missions->GetConfigByRegion(region->Id, type), &RegionMissionConfig::MissionId),
                        CountsFromOne());
        // LoopFarmMission is a MissionId within the region's farm missions, not the Id of a row,
        // so it takes the lookup by region, number and type.
        EXPECT_TRUE(missions->GetConfigById(region->Id, region->LoopFarmMission, Farm));
    }
}

TEST(ProgressContent, EachMissionHasItsBattleAndTextsAndCanBeAfforded) {
    // Only the table for Main is asked, whatever the mission's type, so the battle of a special or
    // farm mission must be listed there too.
    const auto battles = Tables().configBattleRegion(RegionMissionType::Main);
    const auto missions = Tables().configRegionMission();
    for (const auto mission : *missions) {
        SCOPED_TRACE(mission->Id);
        // The lookup gives one row for an id. If two missions shared an id, at least one of them
        // would get the other's row back and fail the comparison.
        EXPECT_EQ(missions->GetConfigById(mission->Id), mission) << "the id is taken";
        EXPECT_TRUE(Tables().configRegion()->GetConfigById(mission->RegionId));
        EXPECT_THAT(ColumnOf(battles->records, &BattleConfig::battleInfoID), ::testing::Contains(mission->BattleId));
        // A mission that costs more than the cap could not be paid for even from a full pool.
        EXPECT_LE(mission->Energy, Tables().configAP()->FirstRow()->maxAP);
        // Zero stands for a mission without a description; another number must be a real text.
        EXPECT_THAT(mission->DesId, ::testing::AnyOf(0, IsATextId()));
        // The pattern has to cover a whole piece, so "3:100|4:1" passes and "3:100|4" fails. An
        // empty reward splits into no pieces and passes.
        EXPECT_THAT(SplitNonEmpty(mission->Reward, '|'), Each(::testing::MatchesRegex("[0-9]+:[0-9]+")));
        if (mission->Type != "S") continue;

        const auto intro = Tables().configSpecOpsDetail()->GetConfigById(mission->RegionId, mission->MissionId);
        // This check is fatal because the next line reads through intro. It leaves the whole test,
        // so the missions after this one are not checked in that run.
        ASSERT_TRUE(intro);
        EXPECT_THAT((std::vector{intro->NameId, intro->DesId}), Each(IsATextId()));
    }
}

TEST(ProgressContent, EachPointOfTheMapsHasItsLook) {
    for (const auto point : *Tables().configRegionMap()) {
        EXPECT_TRUE(Tables().configRegion()->GetConfigById(point->regionId)) << point->id;
        EXPECT_TRUE(Tables().configMapIcon()->GetIconRecord(point->iconId)) << point->id;
    }
    for (const auto point : *Tables().configDefaultIcon()) {
        // The unary plus promotes a byte-sized id to int, so that the message shows a number and
        // not a character.
        EXPECT_TRUE(Tables().configIconOnMapUI()->GetConfigByID(point->iconID)) << +point->id;
        EXPECT_TRUE(Tables().configPosition()->GetConfigByID(point->idPosition)) << +point->id;
        EXPECT_THAT(point->nameMapID, IsATextId());
    }
    // Zero is the answer for a difficulty letter that no icon has, so each of the three letters
    // needs at least one row.
    for (const char* difficulty : {"E", "M", "H"}) EXPECT_NE(Tables().configIconOnMapUI()->GetRandomID(difficulty), 0);
}

TEST(ProgressContent, LootBoxesNameTheirRateTables) {
    const auto boxes = Tables().configKLootBox();
    EXPECT_TRUE(boxes->GetLootBox(1)) << "the box for a video";
    EXPECT_TRUE(boxes->GetLootBox(2)) << "a new player's first box";

    for (const auto box : *boxes) {
        SCOPED_TRACE(box->name);
        // A box carries its name as an English wording, not as a text id, so the wording itself
        // must be found in the text table.
        EXPECT_TRUE(Tables().configResourceString()->GetConfigByTextE(box->name));
        // The rate tables are named in the data, where the compiler can't notice a misspelling.
        // The lookup has to find a table of that name and of the requested type.
        EXPECT_TRUE(Tables().GetConfigByName<KLootBoxItemRateConfig>(box->itemRateConfigName));
        EXPECT_TRUE(Tables().GetConfigByName<KLootBoxModLevelRateConfig>(box->modLevelRateConfigName));
    }
}

// Follows the links both ways: an offer needs a pack, a pack needs its offer and some items, and
// an item needs its pack. A row left over at any of the three levels therefore fails. Packs point
// to offers by promoType, and items point to packs by packID, which is the pack's index.
void ExpectAWholeSet(Row<ConfigRecommend> offers, Row<ConfigRecommendPack> packs, Row<ConfigRecommendPackItem> items) {
    // The loops below pass on empty tables. One offer is enough to prevent that, since it demands
    // a pack, and the pack demands items.
    EXPECT_FALSE(offers->isEmpty());
    for (const auto offer : *offers) EXPECT_GT(packs->GetNumOfPack(offer->id), 0) << offer->name;
    for (const auto pack : *packs) {
        EXPECT_TRUE(offers->GetConfigById(pack->promoType)) << pack->name;
        EXPECT_FALSE(items->GetListItemByPackID(pack->index).empty()) << pack->name;
    }
    for (const auto item : *items) {
        EXPECT_TRUE(packs->GetConfigByIndex(item->packID)) << item->icon;
        // Only an item of type GUN holds a picture name in its item field; other types are not
        // looked up.
        if (item->type != "GUN") continue;
        EXPECT_THAT(item->item, IsAGunsPicture());
    }
}

void ExpectRulesToFit(Row<ConfigPromoRule> rules, Row<ConfigRecommend> offers) {
    for (const auto rule : *rules) {
        EXPECT_TRUE(offers->GetConfigById(rule->promoID)) << +rule->promoID;
        // The added semicolon keeps the last name of one list from running into the first name of
        // the other. Empty pieces are dropped, so a rule may leave either list blank.
        EXPECT_THAT(SplitNonEmpty(rule->gunPicMin + ";" + rule->gunPicMax, ';'), Each(IsAGunsPicture()));
    }
}

TEST(ProgressContent, StarterOffersAreWholeAndTheirRulesNameThem) {
    ConfigManager& tables = Tables();
    ExpectAWholeSet(tables.configRecommend_Starter_FUser(), tables.configRecommendPack_Starter_FUser(),
                    tables.configRecommendPackItem_Starter_FUser());
    ExpectAWholeSet(tables.configRecommend_Starter_PUser(), tables.configRecommendPack_Starter_PUser(),
                    tables.configRecommendPackItem_Starter_PUser());

    // Rules are held against the offers of their own user group, so a promoID that exists only in
    // the other group's table fails.
    ExpectRulesToFit(tables.configPromoRule_FUser(), tables.configRecommend_Starter_FUser());
    ExpectRulesToFit(tables.configPromoRule_PUser(), tables.configRecommend_Starter_PUser());
}

TEST(ProgressContent, EachPiggyBankIsSoldAsAPack) {
    const auto banks = Tables().configPiggyBankInfo();
    ExpectAWholeSet(Tables().configPiggyBank(), Tables().configPiggyBankPack(), Tables().configPiggyBankPackItem());
    EXPECT_THAT(ColumnOf(banks->records, &ConfigPiggyBankRecord::PigLevel), CountsFromOne());

    for (const auto bank : *banks) {
        EXPECT_GT(bank->ShowingStepDistance, 0);
        // A purchase id that no pack carries answers -1, which would leave the bank with nothing
        // to sell.
        EXPECT_NE(Tables().configPiggyBankPack()->GetPackIndexByPurchaseID(bank->PurchaseID), -1);
    }
}

}  // namespace
}  // namespace game
