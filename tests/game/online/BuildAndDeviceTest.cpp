/*
 * Checks how the game learns about its build and its device: server addresses from the settings,
 * store data from an XML file, a judgement of speed and screen from the device's facts, and the
 * version text. Most tests write the input first, into Settings, a file, Device::Info or
 * Resources, and then read the result through the game's own classes. DeviceInfo also writes its
 * verdict back to Device::Info, where the engine's quality and texture limits are kept. Its shared
 * instance judges once, so tests that change the facts construct a new DeviceInfo to have them
 * judged again.
 */
#include "engine/assets/Files.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/Settings.hpp"
#include "engine/services/local/LocalMovies.hpp"
#include "game/hub/LogoController.hpp"
#include "game/online/BuildConfig.hpp"
#include "game/online/BuildInfo.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/online/Utility.hpp"
#include "game/services/NetworkInfos.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(Addresses, AtRestThereIsNoServerAndNoSecret) {
    EXPECT_FALSE(NetworkInfos::IsAnyServerSet());
    for (const std::string& text :
         {NetworkInfos::GameServer().host, NetworkInfos::FeedbackServer().host, NetworkInfos::SeasonServerUrl(),
          NetworkInfos::CdnServer(), NetworkInfos::CdnAddress("example.org/a"),
          NetworkInfos::CHECKING_ONLINE_INTERNET(), NetworkInfos::DATETIME_3RDPARTY_WEBSERVICE(),
          BuildInfo::SecretAndroid(), BuildInfo::SecretIos()})
        EXPECT_EQ(text, "");
}

TEST(Addresses, FollowTheSettings) {
    // A host without a port gets 8001 for the game server.
    Settings::Set(Settings::GameServer, "game.test");
    EXPECT_EQ(NetworkInfos::GameServer(), (ServerHost{"game.test", "8001"}));
    // The colons inside the brackets belong to the IPv6 address; just the one after the bracket
    // starts the port. The feedback server shares the host but keeps its own port 8002, whatever
    // port the setting gives.
    Settings::Set(Settings::GameServer, "[::1]:90");
    EXPECT_EQ(NetworkInfos::GameServer(), (ServerHost{"[::1]", "90"}));
    EXPECT_EQ(NetworkInfos::FeedbackServer(), (ServerHost{"[::1]", "8002"}));

    // The slash at the end of the setting must not be doubled when the path is joined on.
    // BuildInfo shows the same folder without the scheme.
    Settings::Set(Settings::Cdn, "https://cdn.test/");
    EXPECT_EQ(NetworkInfos::CdnAddress("5.17.0/BM.data"), "https://cdn.test/VH/live/Android/5.17.0/BM.data");
    EXPECT_EQ(BuildInfo::ToString(), "\nCdn: 'cdn.test/VH/live/Android/5.17.0', \nBundleCode: 517009079");
    // A setting without a scheme gets http, and its port stays. The status file lies at the root
    // of the server, not in the folder of the live downloads.
    Settings::Set(Settings::Cdn, "cdn.test:81");
    EXPECT_EQ(NetworkInfos::CHECKING_ONLINE_INTERNET(), "http://cdn.test:81/qmstatus.qmobj");
}

TEST(Addresses, TheFlavourChoosesSuffixAndSeasonServer) {
    Settings::Set(Settings::SeasonServer, "live.test");
    // Columns are flavour, suffix, host and port. The comparison is case-sensitive: "Live" is not
    // the live build, so it gets a suffix, the test server and the port 8086.
    const std::string cases[][4]{{"live", "", "live.test", "8003"},
                                 {"beta", "-beta", "trial.test", "8087"},
                                 {"uat", "-uat", "trial.test", "8088"},
                                 {"Live", "-Live", "trial.test", "8086"}};
    for (const auto& [flavour, suffix, host, port] : cases) {
        SCOPED_TRACE(flavour);
        Settings::Set("buildFlavor", flavour);
        Settings::Set(Settings::TestSeasonServer, "");
        EXPECT_EQ(BuildInfo::IdSuffix(), suffix);
        // Without a test server the other flavours get no address at all. They must not fall back
        // to the live server, which is set throughout this test.
        if (flavour != "live") EXPECT_EQ(NetworkInfos::SeasonServerUrl(), "");

        Settings::Set(Settings::TestSeasonServer, "trial.test");
        EXPECT_EQ(NetworkInfos::SeasonServerUrl(), host);
        EXPECT_EQ(NetworkInfos::SeasonServerPort(), port);
    }
}

// The base replaces both the server and the folder that is normally added, so the file name
// follows it directly. A base of blanks counts as not set, and the address is built from the Cdn
// setting again.
TEST(Addresses, ABuildMayHaveDownloadsOfItsOwn) {
    Settings::Set(Settings::Cdn, "cdn.test");
    Settings::Set("cdnBase", "other.test/Trial/");
    EXPECT_EQ(NetworkInfos::CdnAddress("BM.data"), "http://other.test/Trial/BM.data");
    Settings::Set("cdnBase", "  ");
    EXPECT_EQ(NetworkInfos::CdnServer(), "cdn.test/QM2018/StaticCDN/");
}

// The order of the elements matters to the test of a broken file: build_version stands before
// device_filter, and time_stamp after it. The extra elements go in behind is_debug.
std::string StoreXml(std::string_view id, std::string_view filter, std::string_view more = {}) {
    return Fill(R"(<store><ID>{0}</ID><bundle_identifier>id.{0}</bundle_identifier><bundle_version>2.0</bundle_version>
        <bundle_version_code>7</bundle_version_code><apk_name>Name</apk_name><build_version>042</build_version>
        <device_filter>{1}</device_filter><is_debug>TRUE</is_debug>{2}<time_stamp>1.5</time_stamp>
        <is_goldspin>false</is_goldspin><is_rateinstore>true</is_rateinstore><linkrateinstore/><idfanpapefacebook/>
        <is_tapjoy>true</is_tapjoy><defaultlanguage>3</defaultlanguage><ischoiselanguage>true</ischoiselanguage></store>)",
                id, filter, more);
}

// Writes the file and reads it into the same config, so a test can load twice and see whether
// anything remains from the first time.
void Load(BuildConfig& config, std::string_view selected, const std::string& stores) {
    Files::Write("build.xml", Fill("<build><curstore>{0}</curstore>{1}</build>", selected, stores));
    config.LoadConfig(Files::Folder() + "/build.xml");
}

TEST(BuildConfig, SelectsTheNamedStoreOrElseTheFirst) {
    BuildConfig config;
    Load(config, "OTHER", StoreXml("GOOGLE", "1") + StoreXml("OTHER", "4000000000", "<low_res>2</low_res>"));
    // 4000000000 is above the largest signed 32-bit number, 2147483647, so the filter has to be
    // read as unsigned.
    EXPECT_EQ(config.currentConfigStore->deviceFilter, 4000000000u);
    EXPECT_EQ(config.currentConfigStore->isLowRes, 2);
    EXPECT_EQ(config.currentConfigStore->defaultLanguage, 3);
    EXPECT_TRUE(config.currentConfigStore->isDebug);
    // A store that the file does not mention can still be looked up, and holds the defaults.
    EXPECT_EQ(config.dicConfigStore.At("IOS").buildVersion, "000");

    // OTHER is still named but no longer in the file, so the first store is taken, not the OTHER
    // of the load before.
    Load(config, "OTHER", StoreXml("GOOGLE", "1"));
    EXPECT_EQ(config.currentConfigStore->bundleIdentifier, "id.GOOGLE");

    // A missing file brings back the built-in store instead of leaving GOOGLE selected.
    config.LoadConfig(Files::Folder() + "/missing.xml");
    EXPECT_EQ(config.currentConfigStore->bundleIdentifier, "app.quellmark.zombie");
}

TEST(BuildConfig, AFaultEndsTheReadingWhereItIs) {
    BuildConfig config;
    // "many" is no number, so reading stops at device_filter. The build version before it is kept
    // and the time stamp after it stays at its default. The store is not selected either, so the
    // current one still shows the default "000".
    Load(config, "IOS", StoreXml("IOS", "many"));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Fail to read configuration file: ")));
    EXPECT_EQ(config.dicConfigStore.At("IOS").buildVersion, "042");
    EXPECT_EQ(config.dicConfigStore.At("IOS").timeStamp, "0.0");
    EXPECT_EQ(config.currentConfigStore->buildVersion, "000");
}

// Four cores pass even with 100 megabytes, unless the model is listed as weak. Below that the
// processor has to be a "(v7l)" of revision 6 or more, with at least two cores, 512 megabytes of
// memory and 250 of graphics memory. The revision has to be compared as a number, since as text
// "10" sorts before "6".
TEST(DeviceInfo, JudgesWeakDevices) {
    const std::string strong = "ARMv7 Processor rev 10 (v7l)";
    const std::pair<DeviceFacts, bool> cases[]{
        {{.cores = 4, .memoryMegabytes = 100}, false},
        {{.model = "asus ASUS_T00I", .cores = 8}, true},
        {{.processor = strong, .cores = 2, .memoryMegabytes = 512, .graphicsMemoryMegabytes = 250}, false},
        {{.processor = strong, .cores = 2, .memoryMegabytes = 511}, true},
        {{.processor = strong, .cores = 3, .graphicsMemoryMegabytes = 249}, true},
        {{.processor = strong, .cores = 1}, true},
        {{.processor = "ARMv7 rev 6 (v7l)", .cores = 2}, false},
        {{.processor = "ARMv7 rev 5 (v7l)", .cores = 2}, true},
        {{.processor = "ARMv7 rev 10", .cores = 2}, true},
        {{.processor = "x86", .cores = 3}, true},
    };
    for (const auto& [facts, isWeak] : cases) {
        // Replacing all the facts also clears the quality wish of the case before, so line by line
        // the wish can only come from the new judgement.
        Device::Info() = facts;
        SCOPED_TRACE(Fill("{0}, {1} cores", facts.processor, facts.cores));
        EXPECT_EQ(DeviceInfo().performanceLevel == DeviceInfo::PerformanceLevel::Low, isWeak);
        EXPECT_EQ(Device::Info().wantsLowestQuality, isWeak);
    }
}

// Asks for the film twice, before and after the device is marked as weak. A single entry in the
// list shows that the second request was dropped.
TEST(DeviceInfo, AWeakDeviceIsSparedTheFilm) {
    LogoController::PlayVideo();
    DeviceInfo::instance().performanceLevel = DeviceInfo::PerformanceLevel::Low;
    LogoController::PlayVideo();
    EXPECT_THAT(Services::Get<LocalMovies>().played, ::testing::ElementsAre("Intro.mp4"));
}

TEST(DeviceInfo, JudgesTheScreenOnce) {
    // About 980 pixels from corner to corner at 220 dots per inch make a screen of roughly 4.5
    // inches.
    Device::Info() = {.screenWidth = 854, .screenHeight = 480, .dotsPerInch = 220};
    EXPECT_EQ(DeviceInfo::instance().formFactor, DeviceInfo::FormFactor::small);
    EXPECT_FALSE(DeviceInfo::instance().isHighres);
    EXPECT_EQ(Device::Info().textureLimit, 1);

    // The shared instance keeps its first verdict although the facts have changed; a new object
    // sees about 5 inches and says large.
    Device::Info() = {.screenWidth = 1920, .screenHeight = 1080, .dotsPerInch = 440};
    EXPECT_EQ(DeviceInfo::instance().formFactor, DeviceInfo::FormFactor::small);
    EXPECT_EQ(DeviceInfo().formFactor, DeviceInfo::FormFactor::large);

    // A device that reports no density is taken to have 300 dots per inch. The same pixels then
    // make about 7.3 inches, which counts as a tablet.
    Device::Info().dotsPerInch = 0;
    EXPECT_EQ(DeviceInfo().formFactor, DeviceInfo::FormFactor::tablet);
    EXPECT_EQ(DeviceInfo().dpi, 300);
}

// Only the first two parts come from the version text. The third is the bundle code, so the 0 of
// "5.17.0" does not appear.
TEST(VersionInfo, MissingPartsOfTheVersionTextAreZero) {
    for (const auto& [text, expected] :
         {std::pair{"5.17.0", "5.17.517009079"}, {"7", "7.0.517009079"}, {"", "0.0.517009079"}}) {
        // Restarts the program for each text, so that a version worked out for the text before
        // cannot answer for this one.
        StartProgramAgain();
        Device::Info().version = text;
        EXPECT_EQ(Utility::VersionInfo::VersionString(), expected);
    }
}

TEST(VersionInfo, AManifestComesFirst) {
    // The build number of the manifest takes the place of the bundle code, and an entry that is
    // not known does no harm.
    Resources::Put("Version/BuildManifest.txt", R"({"BuildNumber": "88", "ScmCommitId": "abc", "other": 1})");
    EXPECT_EQ(Utility::VersionInfo::VersionString(), "1.0.88");
    EXPECT_EQ(Utility::VersionInfo::CommitId(), "abc");
}

}  // namespace
}  // namespace game
