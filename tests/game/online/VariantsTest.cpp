// The two kinds of A/B tests: those of the game server, and the campaigns of the analytics service.

#include "engine/assets/Preferences.hpp"
#include "engine/core/Text.hpp"
#include "engine/services/local/LocalAnalytics.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigABTestVersion.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/DeltaDNAABTestMng.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum ABTestingManager::ABTestingType;

constexpr int AskVariants = 105;
constexpr int TestsKey = 4;
// A profile from before this version gets B in the third test without a question to the server.
constexpr int NewMissionsVersion = 7;

// Holds three tests whose variants are stored as one text, such as "A;NONE;B;". Init reads that
// text, asks the server for what is missing, draws what it does not get, and stores the result.
struct ServerVariants : ::testing::Test {
    ServerVariants() {
        profile().newUserVersion = NewMissionsVersion;
        hub->SetIsNetworkAvailable(true);
    }

    UserData& profile() { return *hub->userData; }
    ABTestingManager& variants() { return profile().abTestingManager; }

    void Init(std::string_view stored) {
        Preferences::Set("ABTestingTypes", stored);
        // The answer arrives in a later frame, so the stored text is complete only after the
        // frames below.
        variants().Init(false);
        RunFrames(2);
    }
    /// "0;2;" for the first and third test; empty when the server was not asked.
    std::string AskedFor() {
        std::string tests;
        for (const TestServer::Command& command : server.Commands()) {
            // Commands pile up over the whole test, so questions of several Init calls are joined.
            // A command without the entry shows as "nothing" and cannot be taken for no question.
            if (command.id == AskVariants) tests += command.payload.TextAt(TestsKey).value_or("nothing");
        }
        return tests;
    }
    static std::string Stored(const char* key = "ABTestingTypes") { return Preferences::Get(key, ""); }

    TestServer server;
    Ref<ZSystem> hub = BareHub();
};

TEST_F(ServerVariants, TheServerGivesThoseThatAreMissing) {
    // Answers begin at entry 2 and follow the order of the question, not the number of the test:
    // here only test 1 is asked for, and it gets entry 2. The quotes are dropped.
    server.Answer(AskVariants, WireRecord().Int(0, 1).Text(2, "\"A\"").Encoded());
    Init("A;NONE;B;");
    EXPECT_EQ(AskedFor(), "1;");
    EXPECT_EQ(Stored(), "A;A;B;");
    EXPECT_FALSE(Preferences::Has("ABTypeLocal"));

    Init("A;A;B;");
    EXPECT_EQ(AskedFor(), "1;") << "all are known, so nobody is asked";
}

TEST_F(ServerVariants, AnOldProfileIsAlwaysBInTheNewMissionsTest) {
    profile().newUserVersion = NewMissionsVersion - 1;
    // Tests 0 and 1 are asked for and take entries 2 and 3; the B in third place comes from the
    // old version.
    server.Answer(AskVariants, WireRecord().Text(2, "A").Text(3, "A").Encoded());
    Init("");
    EXPECT_EQ(AskedFor(), "0;1;");
    EXPECT_EQ(Stored(), "A;A;B;");
    // A cloud record cannot undo the rule either: its A in third place becomes B.
    variants().LoadFromRawData("B;B;A;");
    EXPECT_EQ(Stored(), "B;B;B;");
}

TEST_F(ServerVariants, WhatTheServerDoesNotGiveIsDrawnAndKept) {
    for (const TestServer::Fault fault :
         {TestServer::Fault::Empty, TestServer::Fault::Garbage, TestServer::Fault::Error}) {
        server.Spoil(AskVariants, fault);
        // Empties the stored text, so that the draw of the round before is not read back.
        Init("");
        for (const auto variant : variants().allTestingAB) EXPECT_TRUE(variant == A || variant == B);
        EXPECT_EQ(Stored(), variants().GetContentData());
    }
}

TEST_F(ServerVariants, WithoutANetworkTheyAreDrawnAndLaterCountLikeTheServers) {
    hub->SetIsNetworkAvailable(false);
    Init("");
    const std::string drawn = variants().GetContentData();
    EXPECT_THAT(drawn, ::testing::MatchesRegex("[AB];[AB];[AB];"));
    EXPECT_EQ(Stored(), drawn);
    // The second key marks variants drawn without the server. It goes once Init runs with a
    // network, while the variants stay as they were.
    EXPECT_EQ(Stored("ABTypeLocal"), drawn);

    hub->SetIsNetworkAvailable(true);
    Init(drawn);
    EXPECT_EQ(variants().GetContentData(), drawn);
    EXPECT_FALSE(Preferences::Has("ABTypeLocal"));
    EXPECT_EQ(AskedFor(), "");
}

TEST_F(ServerVariants, ACloudRecordReplacesThemWhateverItHolds) {
    Init("A;A;A;");
    // Seven values for three tests: the first three are taken, the quotes dropped and the rest
    // ignored.
    variants().LoadFromRawData("\"B\";B;A;A;A;A;");
    EXPECT_EQ(Stored(), "B;B;A;");

    variants().LoadFromRawData("");
    // An empty record also replaces known variants, and leaves them all missing.
    EXPECT_EQ(Stored(), "NONE;NONE;NONE;");

    server.Answer(AskVariants, WireRecord().Text(2, "B").Encoded());
    // EDITOR is neither A nor B, so it counts as missing and the server is asked for that test.
    variants().LoadFromRawData("A;EDITOR;A;");
    RunFrames(2);
    EXPECT_EQ(Stored(), "A;B;A;");
}

TEST(VariantDraws, FollowTheirChances) {
    using Chances = ABTestingManager::ABTestingRandomType;
    for (const auto& [chances, expected] : {std::pair{Chances::TYPE_50_50, 500}, {Chances::TYPE_10_90, 100}}) {
        int count = 0;
        for (int draw = 0; draw < 1000; ++draw) count += ABTestingManager::GetTypeRandom(chances) == A;
        // For 1000 even draws the standard deviation is about 16, and for one in ten about 9.5, so
        // a margin of 80 hardly ever fails by chance.
        EXPECT_NEAR(count, expected, 80);
    }
}

// The analytics service answers by the name of an engagement. StartCheck asks it, and the variant
// found lands in the profile's `abTestingInfo` under the name of the campaign.
struct Campaigns : ::testing::Test {
    Campaigns() {
        hub->deltaDNAABTestManager = hub->Object().Add<DeltaDNAABTestMng>();
        hub->deltaDNAABTestManager->InitABTestDataDefault();
    }

    // Wraps the parameters in the nested shape that the service uses. "Spring" is the name that
    // gets added to AllCampaignName with each such answer.
    static ValueMap Reply(Value parameters) {
        return {{"eventParams", ValueMap{{"parameters", std::move(parameters)}, {"responseEngagementName", "Spring"}}}};
    }
    static ValueMap AdsStatus(Value status) { return Reply(ValueMap{{"interstitialAdsStatus", std::move(status)}}); }

    void Check(ValueMap answerForAds) {
        service.engagements["Set Interstitial Ads Status"] = std::move(answerForAds);
        hub->deltaDNAABTestManager->StartCheck();
        RunFrames(2);
    }
    std::string& Variant(std::string_view campaign = "InterstitialAds") {
        return hub->userData->abTestingInfo[campaign];
    }

    Ref<ZSystem> hub = BareHub();
    LocalAnalytics& service = Services::Get<LocalAnalytics>();
};

TEST_F(Campaigns, ANewPlayersVariantComesFromTheServiceAndStays) {
    Check(AdsStatus("B"));
    EXPECT_EQ(Variant(), "B");
    EXPECT_EQ(Variant("ExtraReward"), "no_ab_test") << "the service says nothing of it";
    EXPECT_EQ(*ZSystem::AllCampaignName, "\nSpring");

    // The variant is fixed by now, so C changes nothing, though the campaign's name is added once
    // more.
    Check(AdsStatus("C"));
    EXPECT_EQ(Variant(), "B");
    EXPECT_EQ(*ZSystem::AllCampaignName, "\nSpring\nSpring");
}

TEST_F(Campaigns, NobodyJoinsAfterTheFirstStory) {
    // The first story stands at -1 here, which puts the player past the point of joining.
    hub->userData->curStepStories = {-1, 0, 0, 0};
    Check(AdsStatus("B"));
    EXPECT_EQ(Variant(), "no_ab_test");
}

TEST_F(Campaigns, NobodyJoinsOneThatTheTableCallsOutdated) {
    // Version 2 shuts the ads campaign, while version 1 leaves the other one open, so one table
    // shows both outcomes.
    PutTable<ConfigABTestVersion>("Config/ConfigABTestVersion",
                                  "CampaignName\tVersion\nInterstitialAds\t2\nExtraReward\t1");
    service.engagements["Set Extra Reward Type"] = Reply(ValueMap{{"extraRewardType", "B"}});
    Check(AdsStatus("B"));
    EXPECT_EQ(Variant(), "no_ab_test");
    EXPECT_EQ(Variant("ExtraReward"), "B");
}

TEST_F(Campaigns, AnOddAnswerNamesNoFile) {
    // Without a map of parameters the player is in no test. A map with the status absent or empty
    // gives A. A status with a path in it or of 1000 letters is refused, since the variant goes
    // into a file's name.
    const std::pair<ValueMap, std::string> cases[] = {
        {{}, "no_ab_test"},
        {Reply({}), "no_ab_test"},
        {Reply("text"), "no_ab_test"},
        {Reply(ValueMap{}), "A"},
        {AdsStatus(""), "A"},
        {AdsStatus("B_2"), "B_2"},
        {AdsStatus("../Secret"), "no_ab_test"},
        {AdsStatus(std::string(1000, 'B')), "no_ab_test"},
    };
    for (const auto& [answer, expected] : cases) {
        // A variant once given stays, so it is cleared before each case.
        Variant() = "";
        Check(answer);
        EXPECT_EQ(Variant(), expected);
    }
}

}  // namespace
}  // namespace game
