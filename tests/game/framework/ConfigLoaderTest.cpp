/*
 * Checks where a config table is read from and what happens when a source fails. Each test puts a
 * different word into the same table under several sources, and the word that LoadedWord returns
 * tells which source won. Bundles are tried before the built-in files, and a campaign in the
 * profile can replace the built-in file by a variant. The bundle slots and the hub are shared
 * state that the loader consults on each load, so the order in which a test fills them matters.
 */
#include "engine/core/Error.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/framework/ConfigLoader.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/DeltaDNAABTestMng.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using ::testing::StartsWith;

// A table with the single column English and one row, so that its first row holds the word.
std::string TextThatSays(const std::string& word) { return TableText<ConfigResourceString>("English\n" + word); }

// The folder and the small letters differ from "Config/Words": a bundle is searched by the bare
// file name, without regard to case.
Ref<Bundle> BundleThatSays(const std::string& word) { return OpenBundle({{"any/words.txt", TextThatSays(word)}}); }

/// What a load of "Config/Words" finds.
std::string LoadedWord() {
    const Row<ResourceStringConfig> row =
        ConfigLoader::LoadDataConfig<ConfigResourceString>({"Config/Words"})->FirstRow();
    return row ? row->English : "nothing";
}

class Loader : public ::testing::Test {
protected:
    void SetUp() override {
        // A variant's file name is the plain one followed by campaign and letter: campaign X with
        // letter B reads Words_X_B.
        PutContent({{"Config/Words.txt", TextThatSays("plain")}, {"Config/Words_X_B.txt", TextThatSays("variant")}});
        hub = BareHub();
        hub->deltaDNAABTestManager = hub->Object().Add<DeltaDNAABTestMng>();
        // Words is listed by both campaigns to show which one decides. X lists a second table as
        // well, which shows that ending a campaign reaches its other files.
        hub->deltaDNAABTestManager->CampaignInfos = {
            {.CampaignName = "X", .DataInfos = {{.Name = "Words"}, {.Name = "ConfigLoadingTip"}}},
            {.CampaignName = "Y", .DataInfos = {{.Name = "Words"}}}};
    }

    // Hands out a reference, so that a test can set the letter and also read back what the loader
    // stored in its place.
    std::string& Variant(std::string_view campaign) { return hub->userData->abTestingInfo[campaign]; }

    Ref<ZSystem> hub;
};

TEST_F(Loader, BundlesAreSearchedInTheirOrder) {
    *BundleUtil::eventBundle = BundleThatSays("event");
    *BundleUtil::abBundles = BundleThatSays("main event");
    // Two bundles already hold the word, but neither is searched while the hub has no
    // binaryController.
    EXPECT_EQ(LoadedWord(), "plain");

    // This bundle lacks the word. Its presence alone opens the search, and the event bundle
    // answers.
    hub->binaryController = OpenBundle({{"Other.txt", "x"}});
    EXPECT_EQ(LoadedWord(), "event");
    *BundleUtil::masterConfigs = BundleThatSays("master");
    EXPECT_EQ(LoadedWord(), "master");
    *BundleUtil::requestLoadFromBundles = true;
    EXPECT_EQ(LoadedWord(), "main event");
    *BundleUtil::firstBundle = BundleThatSays("first");
    EXPECT_EQ(LoadedWord(), "first");
    // Earlier sources stay filled at each step, so each new answer proves a higher rank. From the
    // top: configuration, first, main event when requested, master, event, built-in file.
    hub->binaryController = BundleThatSays("configuration");
    EXPECT_EQ(LoadedWord(), "configuration");
}

TEST_F(Loader, ADownloadThatDoesNotReadGivesWayToTheBuiltInFile) {
    *BundleUtil::firstBundle = BundleThatSays("half");
    // Shows that the bundle is used while it reads well, so the next answer can only come from the
    // damaged text.
    EXPECT_EQ(LoadedWord(), "half");
    *BundleUtil::firstBundle = OpenBundle({{"any/words.txt", TextThatSays("half") + "broken"}});
    EXPECT_EQ(LoadedWord(), "plain");

    Row<ConfigResourceString> table;
    ConfigLoader::LoadDataConfig(table, {"Config/Words"});
    EXPECT_EQ(table->FirstRow()->English, "plain");
    EXPECT_TRUE(table->isLoaded());
    // One entry for each of the two loads that met the damaged bundle. Falling back still counts
    // as loaded.
    EXPECT_THAT(TakeLog(), ElementsAre(StartsWith("Load Config Config"), StartsWith("Load Config Config")));
}

TEST_F(Loader, TheFirstCampaignThatListsAFileChoosesItsVariant) {
    Variant("Y") = "C";
    // An empty letter, "A" and "no_ab_test" each stand for the plain file.
    for (const char* plain : {"", "A", "no_ab_test"}) {
        Variant("X") = plain;
        EXPECT_EQ(LoadedWord(), "plain") << plain;
    }
    Variant("X") = "B";
    EXPECT_EQ(LoadedWord(), "variant");
}

TEST_F(Loader, AProfileThatDoesNotKnowTheCampaignGetsThePlainFile) { EXPECT_EQ(LoadedWord(), "plain"); }

TEST_F(Loader, AVariantThatFailsEndsTheCampaignForThePlayer) {
    const Row<ConfigLoadingTip> tips = ConfigManager::instance()->configLoadingTip();
    // There is no Words_X_C, so the load fails. It then reads the plain file, stores "no_ab_test"
    // for X and replaces the loading tips, which X lists too.
    Variant("X") = "C";

    EXPECT_EQ(LoadedWord(), "plain");
    EXPECT_EQ(Variant("X"), "no_ab_test");
    EXPECT_NE(ConfigManager::instance()->configLoadingTip(), tips);
    EXPECT_THAT(TakeLog(), ElementsAre(StartsWith("Load Config ConfigResourceString Error = Asset data is invalid")));

    PutContent({{"Config/Words.txt", TextThatSays("half") + "broken"}});
    // The letter is set again because the failed load before overwrote it. With the plain file
    // damaged as well, both attempts are logged and the table stays without rows.
    Variant("X") = "C";
    EXPECT_EQ(LoadedWord(), "nothing");
    EXPECT_THAT(TakeLog(), ElementsAre(StartsWith("Load Config Config"), StartsWith("Load Config [2nd] Config")));
}

TEST_F(Loader, AVariantCannotNameAnotherFile) {
    *BundleUtil::firstBundle = OpenBundle({{"Secret.txt", TextThatSays("secret")}});
    // Appended to the path, this would give "Config/Words_X_B/Secret", which ends in the name of a
    // file the first bundle does hold.
    Variant("X") = "B/Secret";

    EXPECT_EQ(LoadedWord(), "plain");
}

TEST_F(Loader, AVariableIsFilledOnceWithoutVariantsAndKeepsWhatWasRead) {
    Variant("X") = "B";
    Row<ConfigResourceString> table;
    // This form fills a variable from several files and ignores the variant set above. The missing
    // file is logged and leaves isLoaded false, but the row already read stays.
    ConfigLoader::LoadDataConfig(table, {"Config/Words", "Config/Missing"});
    // The variable is already filled, so this adds neither a second row nor a log entry.
    ConfigLoader::LoadDataConfig(table, {"Config/Words"});

    ASSERT_EQ(table->count(), 1);
    EXPECT_EQ(table->FirstRow()->English, "plain");
    EXPECT_FALSE(table->isLoaded());
    EXPECT_FALSE(table->GetConfigByID(0));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Config/Missing")));
    EXPECT_THROW(ConfigLoader::LoadDataConfigWithoutTryCatch<ConfigResourceString>({"Config/Missing"}), Error);
}

}  // namespace
}  // namespace game
