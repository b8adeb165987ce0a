#include "engine/core/Clock.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/text/ConfigLocalizeStatic.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using enum Country_Use_Lang;

class Texts : public ::testing::Test {
protected:
    void SetUp() override {
        PutTable<ConfigResourceString>("Config/ConfigResourceString",
                                       "id\tEnglish\tGerman\n1\tPlay\tSpielen\n2\t{0} of {1}\t\n3\tShop\tLaden");
        PutTable<ConfigResourceString>("DataEvents/ConfigResourceString_CDN",
                                       "id\tEnglish\tGerman\n1\tPlay\tLos\n9\tPumpkin\tKürbis");
        PutTable<ConfigLocalizeStatic>("Config/LocalizeStaticText/ConfigLocalizeStatic",
                                       "English\tGerman\nShop\tMarkt");
    }

    static Ref<ZSystem> HubIn(Country_Use_Lang language) {
        const Ref<ZSystem> hub = BareHub();
        hub->userData->langUse = language;
        return hub;
    }
};

TEST_F(Texts, AnIdIsLookedUpInTheBuiltInTableThenInTheDownloadedOne) {
    EXPECT_EQ(ZUtil::GetString(1), "Play");
    HubIn(DE);

    EXPECT_EQ(ZUtil::GetString(1), "Spielen");
    EXPECT_EQ(ZUtil::GetString(1, true), "Los");
    EXPECT_EQ(ZUtil::GetString(9), "Kürbis");
    EXPECT_EQ(ZUtil::GetString(3, true), "E:3");
    EXPECT_EQ(ZUtil::GetString(-4), "E:-4");
    EXPECT_EQ(ZUtil::GetLogString(9), "Pumpkin");
}

TEST_F(Texts, WhatIsNotTranslatedYetReadsInEnglish) {
    HubIn(FR)->isClickPlay = true;

    EXPECT_EQ(ZUtil::GetString(1), "Play");
    EXPECT_EQ(ZUtil::GetString(9, true), "Pumpkin");
    EXPECT_EQ(ZUtil::ParseString(2, 3, 5), "3 of 5");
    EXPECT_EQ(ZUtil::GetString("SHOP"), "SHOP");
}

TEST_F(Texts, EachLanguageReadsItsOwnColumn) {
    ResourceStringConfig row;
    for (const Field& field : ClassOf<ResourceStringConfig>().Fields()) field.Write(&row, std::string(field.name));
    std::vector<std::string> columns;
    for (int language = 0; language <= 16; ++language) columns.push_back(row.In(Country_Use_Lang{language}));

    EXPECT_THAT(columns, ElementsAre("English", "English", "German", "French", "Italian", "Spanish", "Russian",
                                     "Korean", "Japanese", "Thai", "Vietnamese", "SChinese", "TChinese", "Portuguese",
                                     "Turkish", "Indonesia", "English"));
}

TEST_F(Texts, AWordingIsTranslatedOnceTheTitleScreenWasLeft) {
    const Ref<ZSystem> hub = HubIn(DE);
    EXPECT_EQ(ZUtil::GetString("play"), "play");
    EXPECT_EQ(ZUtil::GetString("play", true), "Spielen");

    hub->isClickPlay = true;
    EXPECT_EQ(ZUtil::GetString("SHOP"), "Markt");
    EXPECT_EQ(ZUtil::GetString("Pumpkin"), "Kürbis");
    EXPECT_EQ(ZUtil::GetString("1,250"), "1,250");

    hub->userData->langUse = US;
    const Row<ConfigLocalizeStatic> table = ConfigManager::instance()->configLocalizeStatic();
    EXPECT_EQ(table->GetCurLocalizeText("PLAY", false, DE), "PLAY");
    EXPECT_EQ(table->GetCurLocalizeText("PLAY", true, DE), "Spielen");
}

TEST_F(Texts, APlaceholderWithoutAValueStaysAndIsLoggedOnce) {
    EXPECT_EQ(ZUtil::ParseString(2, 3, "five"), "3 of five");
    EXPECT_EQ(ZUtil::ParseString(2, 3), "3 of {1}");
    EXPECT_EQ(ZUtil::ParseString(2, 4), "4 of {1}");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Text 2 has a placeholder")));
}

TEST_F(Texts, CodesNameLanguages) {
    EXPECT_EQ(ZUtil::GetLangCountryByCode("PT"), BRA_POR);
    EXPECT_EQ(ZUtil::GetLangCountryByCode("BRA_POR"), US);
    EXPECT_EQ(ZUtil::GetNameCountryByCode("BRA_POR"), "Portuguese");
    EXPECT_EQ(ZUtil::GetLangCountryByCode("de"), US);
    EXPECT_EQ(ZUtil::GetNameCountryByCode("de"), "English");
}

TEST_F(Texts, BreakMarksStandOnlyInLanguagesWithoutBlanks) {
    const Ref<ZSystem> hub = HubIn(KR);
    EXPECT_EQ(ZUtil::AutoBreakingLine("銃を買う"), "銃を買う");
    EXPECT_EQ(ZUtil::TrimText("a|b"), "a|b");

    hub->userData->langUse = JP;
    EXPECT_EQ(ZUtil::AutoBreakingLine("銃AK47を買う。"), "銃AK47|を|買|う。");
    EXPECT_EQ(ZUtil::TrimText("銃|を"), "銃を");
    EXPECT_EQ(ZUtil::GlyphWidth(U'|', 5), 0);
    EXPECT_EQ(ZUtil::GlyphWidth(U'銃', 5), 5);
}

TEST(TimeTexts, DurationsAndNumbersHaveTheirExactForms) {
    const auto seconds = Duration::FromSeconds;
    const std::pair<std::string, std::string_view> cases[] = {
        {ZUtil::TimeToDayString(seconds(-5)), "00 : 00 : 00 : 00"},
        {ZUtil::TimeToDayString(seconds(9 * 86400 + 3725)), "09 : 01 : 02 : 05"},
        {ZUtil::TimeToStringFull(seconds(86399)), "23 : 59 : 59"},
        {ZUtil::TimeToStringFull(seconds(86400)), "1d 00:00:00"},
        {ZUtil::SecondToStringFull(-1), "00 : 00 : 00"},
        {ZUtil::SecondToTimeString(59), "59s"},
        {ZUtil::SecondToTimeString(3599), "59m "},
        {ZUtil::SecondToTimeString(3600), "1h 0m "},
        {ZUtil::SecondToTimeString(86400), "1d 0h 0m "},
        {ZUtil::TimeToString(0), "00 : 00 : 00"},
        {ZUtil::TimeToString(seconds(0.5)), "00 : 00"},
        {ZUtil::TimeToString(3599), "59 : 59"},
        {ZUtil::TimeToString(3600), "01 : 00 : 00"},
        {ZUtil::TimeToString(seconds(30 * 3600 + 5)), "30 : 00 : 05"},
        {ZUtil::SecondToShortString(3725), "62 : 05"},
        {ZUtil::SecondToShortString(-3), "00 : 00"},
        {ZUtil::GetStringFormatNum(-123456), "-123,456"},
        {ZUtil::GetStringDamage(999), "999"},
        {ZUtil::GetStringDamage(9999), "9.9 k"},
        {ZUtil::GetStringDamage(10000), "10 k"},
        {ZUtil::GetStringDamage(1234567), "1,234 k"},
        {ZUtil::ConvertFloatToString(4.5f), "4.50"},
        {ZUtil::ConvertFloatToString(1.005f), "1.01"},
        {ZUtil::ConvertFloatToString(-0.001f), "0.00"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(TimeTexts, DaysAreNumberedWithYearsOfTheirOwn) {
    const auto numberOf = [](int year, int month, int day) {
        Clock::SetUtc(ToUtc(Date::Of(year, month, day, 12)));
        return ZUtil::GetNumberOfDayFromMilestone();
    };
    EXPECT_EQ(numberOf(2012, 12, 31), 731);
    EXPECT_EQ(numberOf(2013, 1, 1), 731);
    EXPECT_EQ(numberOf(2016, 1, 1), 1827);
    EXPECT_EQ(numberOf(2011, 1, 1), 1);
    EXPECT_EQ(ZUtil::GetNumberOfMinutesFromMilestone(), 12 * 60);
    EXPECT_EQ(ZUtil::GetNumberOfDayFromMilestoneServer(Date::Of(2012, 1, 1, 23)), 365);
    EXPECT_EQ(ZUtil::GetNumberOfDayFromMilestoneServer(Date::None), -1);
}

}  // namespace
}  // namespace game
