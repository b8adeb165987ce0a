/*
 * Checks the calendar type Date, its Duration, and their conversion to saved counts, text and
 * local time. Dates are built from calendar parts and compared with counts or formatted text,
 * often by a round trip. Out-of-range counts are held to the years 1 to 9999, whereas impossible
 * calendar days are refused.
 */
#include "engine/core/Date.hpp"
#include "engine/core/Error.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/TimeZone.hpp"

namespace engine {
namespace {

constexpr std::string_view Full = "yyyy/MM/dd HH:mm:ss";

TEST(Date, TheSavedCountsHaveTheirOwnBeginnings) {
    EXPECT_EQ(Date::Of(1, 1, 1), Date::None);
    EXPECT_EQ(FileTime(Date::Of(1601, 1, 1)), 0);
    EXPECT_EQ(Since2011(Date::Of(2011, 1, 2)).WholeSeconds(), 86400);
    // This moment is exactly 1,000,000,000 seconds after the Unix epoch; the extra millisecond
    // shows that the round trips keep fractions.
    const Date date = Date::Of(2001, 9, 9, 1, 46, 40) + Duration::FromMs(1);
    EXPECT_EQ(UnixMs(date), 1'000'000'000'001);
    EXPECT_EQ(DateFromUnixMs(UnixMs(date)), date);
    EXPECT_EQ(DateFromFileTime(FileTime(date)), date);
    EXPECT_EQ(DateFrom2011(Since2011(date)), date);
}

TEST(Date, DaysAreCalendarDays) {
    const Date late = Date::Of(2024, 12, 31, 23, 59);
    // Two minutes are enough to count as one day, because midnight lies between.
    EXPECT_EQ(DaysBetween(late, late + Duration::FromMinutes(2)), 1);
    EXPECT_EQ(DaysBetween(late, late.Midnight()), 0);
    EXPECT_EQ(late.DayOfYear(), 366);
    // This is a Tuesday, so the count starts with Sunday as 0.
    EXPECT_EQ(late.DayOfWeek(), 2);
    EXPECT_THROW(Date::Of(2023, 2, 29), Error);

    const Duration left = late - Date::Of(2024, 12, 29, 20, 0, 30);
    EXPECT_THAT((std::array{left.Days(), left.Hours(), left.Minutes(), left.Seconds()}), ElementsAre(2, 3, 58, 30));
}

TEST(Date, WildCountsStayOnTheCalendar) {
    EXPECT_EQ(FormatDate(DateFromFileTime(INT64_MAX), Full), "9999/12/31 23:59:59");
    EXPECT_EQ(FormatDate(Date{INT64_MIN} - Duration::FromDays(1e300), Full), "0001/01/01 00:00:00");
    // The distance across the whole range must not overflow into a negative duration.
    EXPECT_GT(Date::Last - Date{INT64_MIN}, Duration());
    EXPECT_EQ(Duration::FromSeconds(NAN), Duration());
}

TEST(Date, IsReadAndWrittenByPattern) {
    EXPECT_EQ(ParseDate("2024/02/29 13:05:09", Full), Date::Of(2024, 2, 29, 13, 5, 9));
    // The offset is taken off to reach UTC: 05:00 less seven hours is 22:00 on the leap day
    // before.
    EXPECT_EQ(ParseDate("2024/03/01 05:00:00+07:00", Full), Date::Of(2024, 2, 29, 22));
    EXPECT_EQ(ParseDate("2024/03/01 -01:30", "yyyy/MM/dd"), Date::Of(2024, 3, 1, 1, 30));
    // Lower-case hh is the twelve-hour clock, on which 12:30 without a half of the day is 00:30
    // and 13 is refused.
    EXPECT_EQ(ParseDate("02/01/2024 12:30:00", "dd/MM/yyyy hh:mm:ss"), Date::Of(2024, 1, 2, 0, 30));
    EXPECT_FALSE(ParseDate("02/01/2024 13:30:00", "dd/MM/yyyy hh:mm:ss"));
    for (const char* text : {"", "2024/2/29", "2023/02/29", "2024/13/01", "0000/01/01", "2024-01-01", "2024/01/011"})
        EXPECT_FALSE(ParseDate(text, "yyyy/MM/dd")) << text;
    EXPECT_EQ(FormatDate(Date::Of(2024, 3, 7, 12, 5), "M_d_yyyy_h_mm HHmmss"), "3_7_2024_12_05 120500");
}

TEST(Date, FollowsSummerTime) {
    // The rule means one hour ahead of UTC, and two from the last Sunday of March to the last
    // Sunday of October.
    const TimeZone centralEurope("CET-1CEST,M3.5.0,M10.5.0/3");
    EXPECT_EQ(ToLocal(Date::Of(2024, 1, 1, 12)), Date::Of(2024, 1, 1, 13));
    EXPECT_EQ(ToUtc(Date::Of(2024, 3, 31, 12)), Date::Of(2024, 3, 31, 10));
    // 02:30 occurs twice that night; the first is still summer time, two hours ahead.
    EXPECT_EQ(ToUtc(Date::Of(2024, 10, 27, 2, 30)), Date::Of(2024, 10, 27, 0, 30)) << "the first of a doubled hour";
    EXPECT_EQ(ToLocal(ToUtc(Date::Of(2024, 3, 31, 2, 30))), Date::Of(2024, 3, 31, 3, 30)) << "a skipped hour";
    // None marks the absence of a date, so it must not be shifted by the hour.
    EXPECT_EQ(ToLocal(Date::None), Date::None);
}

}  // namespace
}  // namespace engine
