#include <set>

#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Error.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/TableSource.hpp"
#include "game/config/offers/ConfigPromoRule.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/progress/ConfigABTestRankSystem.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"
#include "game/config/seasons/ConfigPvP.hpp"
#include "game/config/seasons/ConfigTierRankingReward.hpp"
#include "game/config/seasons/ConfigWordlOps.hpp"
#include "game/config/text/ConfigLoadingTip.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/services/ads/DeltaDNAABTestMng.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using Kind = TableSource::Kind;

struct Property {
    TableId id;
    const void* (*read)();
};

constexpr Property TableProperties[] = {
#define TABLE(property, ...) \
    {TableId::property, []() -> const void* { return ConfigManager::instance()->property().Get(); }},
#define SETTABLE(property, ...) TABLE(property)
#define INNER(...)
#define NO_TABLE(property)
#include "game/config/TableList.inc"
};

class Registry : public ::testing::Test {
protected:
    /// Reads it by property and by name, which must give the same table.
    IConfigDataTable* Read(const Property& property) const {
        const std::string_view name = TableListing::Of(property.id).name;
        const Row<IConfigDataTable> table = tables->GetConfigByName<IConfigDataTable>(name);
        EXPECT_EQ(property.read(), table.Get()) << name;
        return table.Get();
    }

    void PlayMission(RegionMissionType type) const {
        hub->regionManager().curRegion = std::make_unique<Region>();
        hub->regionManager().curRegion->curMissionType = type;
    }

    /// A damaged copy of every file that a property can read, each with the ending after its name.
    static std::vector<TestFile> DamagedFiles(const std::string& ending) {
        std::vector<TestFile> files;
        for (const Property& property : TableProperties) {
            const TableSource& source = TableListing::Of(property.id).source;
            if (source.kind != Kind::BySeason && !source.files[0].path.empty())
                files.push_back({std::string(source.files[0].path) + ending + ".txt", "header\n\n\n"});
        }
        return files;
    }

    const Ref<ZSystem> hub = BareHub();
    const Ref<ConfigManager> tables = ConfigManager::instance();
};

TEST_F(Registry, HasAllItsPropertiesAndNoTwoFilesShareAKey) {
    int properties = 0;
    std::set<std::string> keys;
    for (const TableListing& listing : TableListing::All()) {
        properties += listing.isProperty;
        if (listing.source.kind != Kind::File && listing.source.kind != Kind::ByMission) continue;
        for (const TableFile& file : listing.source.files)
            EXPECT_TRUE(file.path.empty() || keys.insert(file.Key()).second) << file.path;
    }
    EXPECT_EQ(properties, 233);
}

TEST_F(Registry, EveryPropertyLoadsFromTheContentInEveryKindOfMission) {
    PutTable<ConfigWordlOps>("Config/WorldOps/WorldOps", "Id\tTierRewardConfig\n3\tOpsTiers");
    PutTable<ConfigPvP>("Config/PvP/configPvP", "Id\tTierRewardConfig\n4\tArenaTiers");
    PutTable<ConfigTierRankingReward>("Config/WorldOps/OpsTiers", "");
    PutTable<ConfigTierRankingReward>("Config/PvP/ArenaTiers", "");
    WorldOpsManager::season().id = 3;
    PvPManager::season().id = 4;

    for (const auto type : {RegionMissionType::Main, RegionMissionType::WorldOps, RegionMissionType::PvP}) {
        PlayMission(type);
        for (const Property& property : TableProperties) {
            const TableListing& listing = TableListing::Of(property.id);
            const IConfigDataTable* table = Read(property);
            if (listing.source.kind == Kind::Nothing)
                EXPECT_EQ(table, nullptr) << listing.name;
            else
                EXPECT_TRUE(table && table->isLoaded() && Class::Named(listing.className)->Holds(*table))
                    << listing.name;
        }
    }
    hub->userData->level = 1;
    EXPECT_EQ(tables->configLevelUpCache()->level, 1);
    EXPECT_EQ(std::set({tables->configDailyQuest()[0].Get(), tables->configDailyQuest()[3].Get(), {}}).size(), 3u);
}

/// With every built-in file damaged, a table can load only from the copy under test.
class RegistryWithOtherFiles : public Registry {
protected:
    /// The content's files of all properties, each with the ending after its name.
    static std::vector<TestFile> Copies(const std::string& ending) {
        std::vector<TestFile> files;
        for (const TestFile& file : DamagedFiles("")) {
            const std::string path = file.path.substr(0, file.path.rfind('.'));
            files.push_back({path + ending + ".txt", Resources::Get<TextAsset>(path)->text});
        }
        return files;
    }

    /// Reads every property with a file of its own, and gives the kinds of those that failed to load.
    std::multiset<Kind> KindsThatFail() const {
        std::multiset<Kind> kinds;
        for (const Property& property : TableProperties) {
            const Kind kind = TableListing::Of(property.id).source.kind;
            if (kind != Kind::Nothing && kind != Kind::BySeason && !Read(property)->isLoaded()) kinds.insert(kind);
        }
        return kinds;
    }
};

TEST_F(RegistryWithOtherFiles, EveryPropertyLoadsFromABundle) {
    *BundleUtil::firstBundle = OpenBundle(Copies(""));
    UseOnlyContent(DamagedFiles(""));

    EXPECT_THAT(KindsThatFail(), IsEmpty());
}

TEST_F(RegistryWithOtherFiles, EveryPropertyButTheSpecialOffersTakesItsVariant) {
    ABTestCampaignInfo campaign{.CampaignName = "All"};
    for (const TestFile& file : DamagedFiles("")) {
        const std::string_view name = ConfigLoader::FileNameOf(file.path);
        campaign.DataInfos.push_back({.Name = std::string(name.substr(0, name.rfind('.')))});
    }
    hub->deltaDNAABTestManager = hub->Object().Add<DeltaDNAABTestMng>();
    hub->deltaDNAABTestManager->CampaignInfos = {campaign};
    hub->userData->abTestingInfo.Set("All", "B");
    const std::vector<TestFile> variants = Copies("_All_B");
    UseOnlyContent(DamagedFiles(""));
    PutContent(variants);

    const std::multiset<Kind> failed = KindsThatFail();
    EXPECT_EQ(failed.count(Kind::Fixed), 24u);
    EXPECT_EQ(failed.size(), 24u);
    EXPECT_EQ(TakeLog().size(), 24u);
}

TEST_F(Registry, OnlyAPropertysExactNameFindsIt) {
    EXPECT_EQ(tables->GetConfigByName<ConfigLoadingTip>("configLoadingTip"), tables->configLoadingTip());
    EXPECT_FALSE(tables->GetConfigByName<ConfigLoadingTip>("configloadingtip"));
    EXPECT_FALSE(tables->GetConfigByName<IConfigDataTable>("regionBattles"));
    EXPECT_THROW(tables->GetConfigByName<ConfigLoadingTip>("configLevelUp"), Error);
    EXPECT_THROW(tables->GetConfigByName<ConfigLoadingTip>("configDailyQuest"), Error);
}

TEST_F(Registry, AFileThatFailedIsNotReadAgainUntilItIsDropped) {
    UseOnlyContent({});
    const Row<ConfigLoadingTip> empty = tables->configLoadingTip();
    PutTable<ConfigLoadingTip>("Config/ConfigLoadingTip", "ID\n4");
    EXPECT_EQ(tables->configLoadingTip(), empty);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Load Config ConfigLoadingTip")));

    tables->UnLoadConfigsInList({"CONFIGLoadingTip"});
    EXPECT_TRUE(tables->configLoadingTip()->GetConfigLoadingTipByID(4));
}

TEST_F(Registry, DroppingGoesByKeyAndLeavesTheOldRowsValid) {
    const Row<ConfigLoadingTipRecord> tip = tables->configLoadingTip()->FirstRow();
    const auto slots = tables->configModSlot();
    const auto guns = tables->configItem();
    const auto offers = tables->configRecommend_SpecialOffers00();

    tables->UnLoadConfigsInList({"ConfigSlot", "ConfigSpecialOffer"});
    tables->UnLoadConfigsInFirstBundle({"a/configloadingtip.txt/", "a/ConfigWeapon_5.3.txt", "ab", ""});
    EXPECT_NE(tables->configLoadingTip()->FirstRow(), tip);
    EXPECT_EQ(tip->ID, 1);
    EXPECT_EQ(tables->configModSlot(), slots);
    EXPECT_EQ(tables->configItem(), guns);
    EXPECT_EQ(tables->configRecommend_SpecialOffers00(), offers);

    tables->UnLoadConfigsInFirstBundle(OpenBundle({{"Tables/ConfigWeapon_5.3.txt", "x"}})->Names());
    EXPECT_NE(tables->configItem(), guns);
    tables->SetConfigItem(guns);
    EXPECT_EQ(tables->configItem(), guns);
}

TEST_F(Registry, TheKindOfMissionChoosesTheFileAndWithoutARegionItIsTheUsualOne) {
    const auto zombies = tables->configZombieRegion();
    const auto positions = tables->configPlayerPos();

    PlayMission(RegionMissionType::WorldOps);
    const auto worldOpsPositions = tables->configPlayerPos();
    EXPECT_NE(tables->configZombieRegion(), zombies);
    EXPECT_NE(worldOpsPositions, positions);

    PlayMission(RegionMissionType::PvP);
    EXPECT_EQ(tables->configZombieRegion(), zombies);
    EXPECT_THAT(tables->configPlayerPos(),
                ::testing::AllOf(::testing::Ne(positions), ::testing::Ne(worldOpsPositions)));
    EXPECT_EQ(tables->configBattleRegion(RegionMissionType::PvP), tables->configBattlePvP());
    EXPECT_NE(tables->configBattleRegion(RegionMissionType::WorldOps),
              tables->configBattleRegion(RegionMissionType::Farm));

    PlayMission(RegionMissionType::Main);
    EXPECT_EQ(tables->configPlayerPos(), positions);
}

TEST_F(Registry, ASeasonWithoutARowHasEmptyRewardsUntilItsRowArrives) {
    PutTable<ConfigWordlOps>("Config/WorldOps/WorldOps", "Id");
    PutTable<ConfigTierRankingReward>("Config/WorldOps/Tiers7", "");
    PutTable<ConfigGlobalRankingReward>("Config/WorldOps/Ranks7", "");
    WorldOpsManager::season().id = 7;
    EXPECT_FALSE(tables->configTierRankingReward()->isLoaded());
    EXPECT_FALSE(tables->configGlobalRankingReward(7)->isLoaded());

    PutTable<ConfigWordlOps>("Config/WorldOps/WorldOps",
                             "Id\tTierRewardConfig\tGlobalRankingConfig\n7\tTiers7\tRanks7\n8\tTiers7\tTiers7");
    tables->UnLoadConfigsInList({"WorldOps"});
    const Row<ConfigTierRankingReward> tiers = tables->configTierRankingReward();
    EXPECT_TRUE(tiers->isLoaded());
    EXPECT_TRUE(tables->configGlobalRankingReward(7)->isLoaded());

    EXPECT_FALSE(tables->configGlobalRankingReward(8)->isLoaded());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Tiers7")));
    tables->UnLoadConfigsInList({"Tiers7"});
    EXPECT_NE(tables->configTierRankingReward(), tiers);
}

TEST_F(Registry, OnlyAPayingPlayerWhoIsNoTesterGetsThePaidStarterOffers) {
    EXPECT_EQ(tables->configRecommend_Starter(), tables->configRecommend_Starter_FUser());
    hub->userData->userType = 1;
    EXPECT_EQ(tables->configRecommendPack_Starter(), tables->configRecommendPack_Starter_PUser());
    hub->isAccountAllowCheat = true;
    EXPECT_EQ(tables->configPromoRule(), tables->configPromoRule_FUser());
}

TEST_F(Registry, InitReadsOnlyItsOwnTablesAndOnlyThoseThatWereDropped) {
    UseOnlyContent({});
    PutTable<ConfigRecommend>("Config/Recommend/Payment/2_Cash/ConfigSuggestionCash", "id\tlifeTime_\n0\t900");

    tables->Init();
    EXPECT_EQ(tables->specialCashPackTimelife, 900);
    EXPECT_EQ(TakeLog().size(), 8u);
    tables->Init();
    EXPECT_THAT(TakeLog(), IsEmpty());
    tables->UnLoad();
    tables->Init();
    EXPECT_EQ(TakeLog().size(), 3u);
}

TEST_F(Registry, TheServersScheduleChoosesTheSpecialOffers) {
    struct Case {
        int form, packId;
        bool isSplit;
        float spent;
        std::string prefix;  ///< empty: nothing is read
    };
    const Case cases[] = {{1, 1, false, 0, "Loop1"},   {1, 5, true, 0, "Loop5"}, {1, 0, true, 0, "FreeUser"},
                          {1, 0, true, 1, "PaidUser"}, {1, 0, false, 0, ""},     {1, 6, true, 0, ""},
                          {2, 3, true, 0, ""}};
    const Ref<ServerConfigManager> server = ServerConfigManager::instance();
    UseOnlyContent({});

    for (const Case& given : cases) {
        server->specialOfferForm = given.form;
        server->specialOfferPackId = given.packId;
        server->isSplitUserSegment = given.isSplit;
        hub->userData->purchasedMoney = given.spent;
        tables->ReloadSpecialOfferConfigBySchedule();

        std::vector<::testing::Matcher<std::string>> missingFiles;
        for (const char* ending : {"Packs", "PacksItems", ""})
            if (!given.prefix.empty())
                missingFiles.push_back(::testing::EndsWith(given.prefix + "_ConfigSpecialOffer" + ending));
        EXPECT_THAT(TakeLog(), ::testing::ElementsAreArray(missingFiles));
    }
}

TEST_F(Registry, ConstantsFollowTheFirstRowOfTheirTable) {
    PutTable<ConfigABTestRankSystem>(
        "Config/ConfigABTestRankSystem",
        "EndlessRank\tChallengeRank\tDailyQuestRank\tMaxGunLevel\n1\t2\t3\t40\n9\t9\t9\t9");
    tables->UnloadRankSystemConfig();
    EXPECT_THAT((std::array{*ZDefine::MIN_LEVEL_UNLOCK_ENLESS_MISSION, *ZDefine::LEVEL_UNLOCK_CHALLENGE_MODE,
                            *ZDefine::MAX_DAILY_MISSION_SHOW, *ZDefine::MAX_GUN_LEVEL}),
                ElementsAre(1, 2, 3, 40));

    const std::pair<std::string, RecommendSytem> rules[] = {
        {"7\t4", RecommendSytem::TYPE1}, {"", RecommendSytem::TYPE1}, {"-1\t4", RecommendSytem::TYPE2}};
    for (const auto& [rule, scheme] : rules) {
        PutTable<ConfigPromoRule>("Config/Recommend/StarterPack_v2/ConfigRomoRuleFUser",
                                  "nextID_Bought\tnextID_Ignored\n" + rule);
        tables->UnloadStarterPackConfig();
        EXPECT_EQ(*ZSystem::recommendSystemType, scheme) << rule;
    }
}

TEST_F(Registry, TheLevelsRowIsLookedUpAgainWhenTheLevelChanges) {
    hub->userData->level = 1;
    const Row<LevelUpConfig> first = tables->configLevelUpCache();
    tables->UnLoadConfigsInList({"ConfigLevelUp"});
    EXPECT_EQ(tables->configLevelUpCache(), first);

    hub->userData->level = 2;
    EXPECT_EQ(tables->configLevelUpCache()->level, 2);
}

}  // namespace
}  // namespace game
