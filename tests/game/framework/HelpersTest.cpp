/*
 * Tests the small helpers used across the game: text conversion, colours, paths, easings, device
 * ids, sharing of screenshots, geometry, an angle table, object search and value parsing. They are
 * mostly plain functions checked by input and result. The equipment and achievement tests first
 * put their own tables in place, and the sharing tests need a shell that can run a coroutine.
 */
#include <filesystem>

#include "engine/assets/Files.hpp"
#include "engine/assets/Image.hpp"
#include "engine/audio/SoundSource.hpp"
#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/Settings.hpp"
#include "game/config/battle/ConfigEquipment.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/framework/MathfEx.hpp"
#include "game/framework/SinCosTable.hpp"
#include "game/framework/UDID.hpp"
#include "game/framework/Utils.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(ZUtilHelpers, TextsAreConverted) {
    // Empty parts vanish when a list is read, so ";a;;b" comes back as "a;b;". Of the three
    // purchase ids only the one with a name behind the prefix survives. Item 21 ignores the name
    // passed in, and a slash in a user id is escaped so that it cannot change the path.
    const std::pair<std::string, std::string_view> cases[] = {
        {ZUtil::List2String(ZUtil::String2List(";a;;b")), "a;b;"},
        {ZUtil::List2String({}), ""},
        {ZUtil::ArrayToMergeString({}), "none"},
        {ZUtil::TrimAppleStorePurchaseId("gold1.appleappstore"), "gold1"},
        {ZUtil::makePurchaseSkuSimple("com.sorvane.x9.a.zombie.gold1;other.gold2;com.sorvane.x9.a.zombie"), "gold1;"},
        {ZUtil::GetFBTrackingItemName(21, "Kit", 5), "AIDKitsPack5"},
        {ZUtil::GetFBTrackingItemName(3, "Rage", 5), "Rage"},
        {ZUtil::GetPictureURL("77"), "/77/picture?g&redirect=false"},
        {ZUtil::GetPictureURL("../me", 64, {}, "square"), "/..%2Fme/picture?g&width=64&type=square&redirect=false"},
        {ZUtil::DeserializePictureURLString(R"({"data": {"url": "http://a/b"}})"), "http://a/b"},
        {ZUtil::DeserializePictureURLString("<html>"), ""},
        {ZUtil::ParseUniqueIdFromAvatarUrlFB("http://a/123_n.jpg?x=/y"), "123"},
        {ZUtil::ParseUniqueIdFromAvatarUrlFB("http://a/b"), "unknown"},
    };
    for (const auto& [result, expected] : cases) EXPECT_EQ(result, expected);
    // As 32 bits in two's complement the number is 0xFEFDFCFB, and its highest byte comes first.
    EXPECT_THAT(ZUtil::IntToBytes(-0x01020305), ElementsAre(0xFE, 0xFD, 0xFC, 0xFB));
}

TEST(ZUtilHelpers, AColourIsOpaqueAndABadOneIsBlackAndLoggedOnce) {
    // With eight digits the first pair is the alpha. It is dropped, so "80ffbf3a" is as opaque as
    // the others.
    for (const char* hex : {"#ffbf3a", "0xFFBF3A", "80ffbf3a"})
        EXPECT_EQ(ZUtil::HexToColor(hex), Colour::FromBytes(0xff, 0xbf, 0x3a)) << hex;
    for (const char* hex : {"#ffbfzz", "#ffbfzz", ""}) EXPECT_EQ(ZUtil::HexToColor(hex), (Colour{0, 0, 0, 1}));
    // Three bad texts leave two entries: the repeated one is logged once, and the empty one has a
    // message of its own.
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("ffbfzz"), HasSubstr("no colour")));
}

TEST(ZUtilHelpers, ALogCannotBeWrittenOutsideTheDataFolder) {
    EXPECT_EQ(ZUtil::SaveLogs("boosts", "text"), Files::Folder() + "/boosts.txt");
    // A name that leads out of the folder gives an empty path and one log entry instead of a file.
    EXPECT_EQ(ZUtil::SaveLogs("../boosts", "text"), "");
    EXPECT_EQ(TakeLog().size(), 1u);
}

TEST(ZUtilHelpers, EquipmentIsFoundByItsKindButTwoIdsAreAlwaysThePumpkin) {
    PutTable<ConfigEquipment>("Config/ConfigEquipment",
                              "EquipmentId\tEquipmentType\tSourceName\n1\t1\tCap\n2\t4\tDoor\n3\t2\tRing\n9\t1\tCap");
    EXPECT_EQ(ZUtil::GetEquipmentSourcePath(1), "Prefab/Equipment/Hat/Cap");
    EXPECT_EQ(ZUtil::GetEquipmentSourcePath(2), "Prefab/Equipment/Shield/Door");
    // Id 3 is in the table but its type has no folder here, and id 4 has no row. Both give an
    // empty path.
    for (const int id : {3, 4}) EXPECT_EQ(ZUtil::GetEquipmentSourcePath(id), "");
    // Id 9 has a row that says Cap and id 14 has none, yet both give the pumpkin: these two ids do
    // not follow the table.
    for (const int id : {9, 14}) EXPECT_THAT(ZUtil::GetEquipmentSourcePath(id), HasSubstr("Pumpkin"));
}

TEST(ZUtilHelpers, AnAchievementIsNumberedUnlessItStandsAlone) {
    PutTable<ConfigResourceString>("Config/ConfigResourceString", "id\tEnglish\n7\tHunter");
    PutTable<ConfigAchievement>("Config/ConfigAchievement",
                                "achievementId\tobjectiveType\tloop\n1\t1\t0\n2\t2\t0\n3\t2\t0\n4\t3\t50");
    BareHub()->userData->achievementLoopCount.Set(4, 2);
    // Achievement 1 is the only one of its objective type and gets no number, while 3 shares its
    // type with 2 and does.
    EXPECT_EQ(ZUtil::GetNameAchievement(7, 1, 1), "Hunter");
    EXPECT_EQ(ZUtil::GetNameAchievement(7, 3, 2), "Hunter 2");
    // A looping achievement takes its number from the profile, not from the argument: two finished
    // loops make this the third.
    EXPECT_EQ(ZUtil::GetNameAchievement(7, 4, 1), "Hunter 3");
    // There is no achievement 5, so the name is empty although text 7 exists.
    EXPECT_EQ(ZUtil::GetNameAchievement(7, 5, 1), "");
}

TEST(ZUtilHelpers, EasingsOfTwoHalves) {
    // The arguments are time, start, change and duration. For easeOutInQuad at 1 of 4, the first
    // half covers 4 of the 8 and is half through; easing out gives 0.75 of that, so 10 + 3 = 13.
    // The ping-pong forms return to the start at the end.
    const std::pair<float, float> cases[] = {
        {ZUtil::easeOutInQuad(1, 10, 8, 4), 13},         {ZUtil::easeOutInQuad(3, 10, 8, 4), 15},
        {ZUtil::easeInOutQuad(1, 10, 8, 4), 11},         {ZUtil::easeInOutQuad(3, 10, 8, 4), 17},
        {ZUtil::easeInOutQuadPingPong(0.5f), 1},         {ZUtil::easeInOutQuadPingPong(0.875f), 0.125f},
        {ZUtil::easeInOutSinePingPong(2, 10, 8, 4), 14}, {ZUtil::easeInOutSinePingPong(4, 10, 8, 4), 10},
    };
    for (const auto& [result, expected] : cases) EXPECT_NEAR(result, expected, 1e-5);
}

TEST(ZUtilHelpers, AShakeOvershootsAndEndsWhereTheFieldStood) {
    const Ref<SoundSource> source = Scenes::Make("Source")->Add<SoundSource>();
    // The samples fall at 0.4, 1.1 and 1.6 seconds: the pitch still has the given 0, then lies
    // beyond 1, then is exactly 1 again.
    ZUtil::Shake(source, 1, "pitch", 0.f, 0.5f);
    RunSeconds(0.4);
    EXPECT_EQ(source->pitch, 0);
    RunSeconds(0.7);
    EXPECT_GT(source->pitch, 1);
    RunSeconds(0.5);
    EXPECT_EQ(source->pitch, 1);
}

TEST(DeviceId, ItHoldsForARunAndFollowsNeitherClockNorSeed) {
    const auto idOfNewProfile = [] {
        StartProgramAgain();
        // Both runs get the same seed, so an id drawn from the seeded numbers would repeat and
        // fail the last check.
        Random::SeedRun(1);
        const Ref<ZSystem> hub = BareHub();
        hub->InitDataPlayerDefault();
        EXPECT_EQ(hub->userData->udid, ZUtil::UDID::deviceUniqueID());
        return hub->userData->udid;
    };
    const std::string first = idOfNewProfile();
    EXPECT_THAT(first, testing::MatchesRegex("[0-9a-z]{16,25}"));
    EXPECT_NE(idOfNewProfile(), first);
}

TEST(DeviceId, AStampHoldsTheTimeAndARandomNumber) {
    const std::string stamp = UDID::GetUniqueID();
    ASSERT_THAT(stamp, testing::MatchesRegex("-[0-9A-F]{8}-[0-9A-F]{1,8}"));
    // The eight digits after the dash are Unix seconds less eight hours, 28800. One second of
    // difference is allowed because the clock may tick between the two readings.
    EXPECT_LE(std::abs(std::stoll(stamp.substr(1, 8), nullptr, 16) - (UnixMs(Clock::Utc()) / 1000 - 8 * 3600)), 1);
    // Both stamps may fall in the same second, so the random part has to keep them apart.
    EXPECT_NE(UDID::GetUniqueID(), stamp);
}

// Fixture for a phone that has the social app. As a member with an initialiser, shell is put up
// before the constructor's body sets the platform, the installed packages and the screen size.
class Sharing : public testing::Test {
protected:
    Sharing() {
        Device::Info().platform = Platform::Android;
        Device::Info().installedPackages = {"com.facebook.katana"};
        Device::SetScreenSize(960, 60);
    }

    // Starts the sharing coroutine on the shell and runs frames so that it can go on.
    void Share(int number) {
        shell->Run(ZUtil::ShareScreenshotByNativeApp(number));
        RunFrames();
    }

    const Ref<GuiManager> shell = PutUpShell();
};

TEST_F(Sharing, TheSocialAppGetsASmallPictureWithHashtagAndStorePage) {
    Settings::Set("storePageLink", "https://store/game");
    Share(2);
    // Has to stop the test on failure, since the next line reads the first name.
    ASSERT_THAT(Files::Names(), ElementsAre(testing::EndsWith(".png")));
    const Held<Image> picture = Image::Decode(*Files::Read(Files::Names()[0]));
    // The screen of 960 by 60 is halved in both directions.
    EXPECT_EQ(std::pair(picture->Width(), picture->Height()), std::pair(480, 30));
    EXPECT_THAT(Device::OpenedLinks(),
                ElementsAre("fb://share?picture=" + EscapeUrl(Files::Folder() + "/" + Files::Names()[0]) +
                            "&hashtag=%23QuellmarkFPSGame&href=https%3A%2F%2Fstore%2Fgame"));
}

TEST_F(Sharing, WithoutTheAppItsStorePageIsOffered) {
    Device::Info().installedPackages.clear();
    Share(1);
    // Answering yes opens the store page, and the box must be gone afterwards.
    ZMessageBox::instance()->OnBtnYes();
    EXPECT_THAT(Device::OpenedLinks(), ElementsAre("market://details?id=com.facebook.katana"));
    EXPECT_EQ(MessageBoxText(), "");
}

TEST_F(Sharing, NothingIsSharedWhenThePictureCannotBeWritten) {
    // With its folder removed the picture cannot be saved, so the failure is logged and no link is
    // opened.
    std::filesystem::remove_all(Files::Folder());
    Share(1);
    EXPECT_THAT(Device::OpenedLinks(), IsEmpty());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr(".png")));
}

TEST(MathfEx, APointIsNearestToAnEndOrToTheInside) {
    using enum MathfEx::SegmentPart;
    const auto measure = [](const Vec3& point, const Vec3& end) {
        MathfEx::SegmentPart part{};
        const float square = MathfEx::SqrDistancePointToSegment(point, {}, end, part);
        return std::pair(square, part);
    };
    // Squares of the distances: 1 + 4 = 5 before the start, 4 straight above the inside, 9 + 4 =
    // 13 beyond the end. A segment without length counts as its start.
    EXPECT_EQ(measure({-1, 2, 0}, {4, 0, 0}), std::pair(5.f, Start));
    EXPECT_EQ(measure({1, 2, 0}, {4, 0, 0}), std::pair(4.f, Inside));
    EXPECT_EQ(measure({7, 2, 0}, {4, 0, 0}), std::pair(13.f, End));
    EXPECT_EQ(measure({1, 2, 0}, {}), std::pair(5.f, Start));
}

// Ends on a small grid, so that parallel and crossing segments, and ones without length, are frequent.
TEST(MathfEx, TwoSegmentsAreAsNearAsASearchAlongOneFinds) {
    Random random(3);
    const auto point = [&] {
        Vec3 drawn;
        for (int axis = 0; axis < 3; ++axis) drawn[axis] = static_cast<float>(random.Between(-1, 1));
        return drawn;
    };
    for (int round = 0; round < 400; ++round) {
        const Vec3 start1 = point(), end1 = point(), start2 = point(), end2 = point();
        float searched = 100;
        // Steps of 1/64 are exact in a float, so the search meets both ends, 0 and 1, without
        // drift.
        for (float share = 0; share <= 1; share += 1.f / 64) {
            MathfEx::SegmentPart part{};
            searched =
                std::min(searched, MathfEx::SqrDistancePointToSegment(Blend(start1, end1, share), start2, end2, part));
        }
        Vec3 on1, on2;
        const float square = MathfEx::SqrDistanceSegmentToSegment(start1, end1, start2, end2, on1, on2);
        // The search can only find too much. Segments are at most the square root of 12 long, and
        // half a step aside adds at most 12 / 128², about 0.0007, to the square.
        ASSERT_NEAR(square, searched, 0.002) << round;
        // The two points handed back must lie as far apart as the returned square says.
        ASSERT_NEAR(MathfEx::SqrLength(on1 - on2), square, 1e-4) << round;
    }
}

TEST(SinCosTable, AnglesAreCutTowardZeroAndWrap) {
    // An angle smaller than one table step is cut to 0, while -0.002 reaches the first step below
    // it.
    EXPECT_EQ(SinCosTable::Sin(-0.001f), 0);
    EXPECT_NEAR(SinCosTable::Sin(-0.002f), -0.00175, 3e-4);
    // 7π is three full turns and a half, so the cosine is that of π.
    EXPECT_NEAR(SinCosTable::Cos(7 * MathfEx::PI), -1, 1e-4);
}

TEST(Utils, ChildrenAreFoundDepthFirstByPartsOfTheirNames) {
    const Ref<SceneObject> root = Scenes::Make("Weapon");
    const Ref<SceneObject> deep = Scenes::Make("WeaponRoot", Scenes::Make("Arm", root));
    const Ref<SceneObject> shallow = Scenes::Make("weapon", root);
    // The branch through Arm is searched to its end before the next child, so the deeper object
    // comes first. The root is not in the result although its own name fits.
    EXPECT_THAT(Utils::FindChildrenByName(*root, "weapon", Utils::StartWith | Utils::IgnoreCase),
                ElementsAre(deep, shallow));
    EXPECT_EQ(Utils::FindChildByName(*root, "Root", Utils::EndWith), deep);
    // Without flags the whole name must match in its exact case, which neither "WeaponRoot" nor
    // "weapon" does.
    EXPECT_FALSE(Utils::FindChildByName(*root, "Weapon"));
    EXPECT_EQ(Utils::GetObjectRelativeName(*deep, root), "Arm/WeaponRoot");
    // When the given object is not an ancestor, the full path is returned.
    EXPECT_EQ(Utils::GetObjectRelativeName(*deep, shallow), "/Weapon/Arm/WeaponRoot");
    EXPECT_EQ(Utils::GetObjectFullName(shallow), "/Weapon/weapon");
    EXPECT_EQ(Utils::GetObjectFullName(shallow->Add<SoundSource>()), "/Weapon/weapon|SoundSource");
}

TEST(Utils, ValuesAreReadFromTextsAndWrittenAsThem) {
    EXPECT_EQ(Utils::ParseStringToValue<float>("2.5"), 2.5f);
    EXPECT_EQ(Utils::ParseStringToValue<int>("2.5"), std::nullopt);
    // A blank in front is skipped for a bool but kept for a string. An enum is read by its exact
    // name or by its number.
    EXPECT_EQ(Utils::ParseStringToValue<bool>(" 1"), true);
    EXPECT_EQ(Utils::ParseStringToValue<bool>(""), std::nullopt);
    EXPECT_EQ(Utils::ParseStringToValue<std::string>(" a"), " a");
    EXPECT_EQ(Utils::ParseStringToValue<Platform>("Ios"), Platform::Ios);
    EXPECT_EQ(Utils::ParseStringToValue<Platform>("1"), Platform::Android);
    EXPECT_EQ(Utils::ParseStringToValue<Platform>("ios"), std::nullopt);

    EXPECT_EQ(Utils::BitFieldDisplay({true, true, false}), "110");
    // "\r\n" counts as one break and a lone "\r" as one too. The first text gets a closing break
    // it did not have, the second keeps its own, and an empty text stays empty.
    for (const char* text : {"a\r\n\nb", "a\r\rb\n"}) EXPECT_EQ(Utils::EscapeLineBreaks(text), R"(a\n\nb\n)");
    EXPECT_EQ(Utils::EscapeLineBreaks(""), "");
}

}  // namespace
}  // namespace game
