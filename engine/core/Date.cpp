/*
 * Turns counts of 100 ns steps into calendar fields and back through the C library's UTC
 * functions, with zones, patterns and day counts built on top. Reading fields first clamps the
 * count to the years 1 to 9999, then goes by way of Unix seconds. Building a date runs the other
 * way and reads the result back to see whether the fields were real. Parsing eats text and pattern
 * together from the front and ends in that same check.
 */
#include "engine/core/Date.hpp"

#include <algorithm>
#include <ctime>

#include "engine/core/Error.hpp"

namespace engine {
namespace {

constexpr Date Year1601{504911232000000000};
constexpr Date Year1970{621355968000000000};
constexpr Date Year2011{634294368000000000};
constexpr Duration OneDay{Duration::StepsPerDay};

/// Whole units are counted exactly: a double cannot hold the steps of more than 28 years.
Duration InUnits(double count, std::int64_t stepsPerUnit) {
    const double steps = count * static_cast<double>(stepsPerUnit);
    // The negated test also takes NaN into this branch, since no comparison with it holds. Below
    // the limit, 1.5 seconds becomes 1 * 10,000,000 plus 0.5 * 10,000,000, which is 15,000,000
    // steps.
    if (!(std::abs(steps) < 9e18)) return {Whole<std::int64_t>(steps)};
    const double fraction = count - std::trunc(count);
    return {Whole<std::int64_t>(count) * stepsPerUnit +
            Nearest<std::int64_t>(fraction * static_cast<double>(stepsPerUnit))};
}

std::int64_t CalendarSteps(Date date) { return std::clamp(date, Date::None, Date::Last).steps; }

int DayNumber(Date date) { return Duration{CalendarSteps(date)}.Days(); }

std::time_t UnixSeconds(Date date) {
    // Each side is cut to whole seconds before subtracting, so moments before 1970 round down:
    // half a second before it is 62135596799 - 62135596800 = -1. Cutting the difference instead
    // would give 0.
    return Duration{CalendarSteps(date)}.WholeSeconds() - Duration{Year1970.steps}.WholeSeconds();
}

std::tm Calendar(Date date) {
    const std::time_t seconds = UnixSeconds(date);
    std::tm calendar{};
    gmtime_r(&seconds, &calendar);
    return calendar;
}

std::optional<Date> FromParts(const DateParts& parts) {
    if (parts.year < 1 || parts.year > 9999 || parts.month < 1) return std::nullopt;
    std::tm calendar{.tm_sec = parts.second,
                     .tm_min = parts.minute,
                     .tm_hour = parts.hour,
                     .tm_mday = parts.day,
                     .tm_mon = parts.month - 1,
                     .tm_year = parts.year - 1900};
    // A result of -1 from timegm is also the valid second 1969-12-31 23:59:59, so only reading the
    // fields back tells failure. An hour of 24 or a second of 60 carries over and is refused the
    // same way.
    const Date date = Year1970 + Duration::FromSeconds(static_cast<double>(timegm(&calendar)));
    // The C library carries a 31st of April over into May.
    if (date.Parts() != parts) return std::nullopt;
    return date;
}

Duration ZoneOffsetAt(Date utc) {
    const std::time_t seconds = UnixSeconds(utc);
    std::tm calendar{};
    localtime_r(&seconds, &calendar);
    return {calendar.tm_gmtoff * Duration::StepsPerSecond};
}

/// The part that a letter of a pattern stands for, or null.
int* PartOf(DateParts& parts, char letter) {
    switch (letter) {
    case 'y': return &parts.year;
    case 'M': return &parts.month;
    case 'd': return &parts.day;
    case 'H':
    case 'h': return &parts.hour;
    case 'm': return &parts.minute;
    case 's': return &parts.second;
    default: return nullptr;
    }
}

/// Takes the leading run of equal letters off the pattern.
std::string_view TakeRun(std::string_view& pattern) {
    // The pattern must not be empty here, as its first letter is read; both loops that call this
    // test for that.
    const std::string_view run = pattern.substr(0, pattern.find_first_not_of(pattern.front()));
    pattern.remove_prefix(run.size());
    return run;
}

/// Takes exactly `width` digits off the text; with a width of 1, one or two.
std::optional<int> TakeDigits(std::string_view& text, std::size_t width) {
    // A width of 1 looks at two characters, so "123" gives 12 and leaves "3". A run of more than 4
    // letters finds too few digits and fails, which keeps the number within 9999.
    const std::string_view field = text.substr(0, std::clamp<std::size_t>(width, 2, 4));
    const std::string_view digits = field.substr(0, field.find_first_not_of("0123456789"));
    if (digits.size() < width) return std::nullopt;
    text.remove_prefix(digits.size());
    int number = 0;
    for (const char digit : digits) number = number * 10 + (digit - '0');
    return number;
}

/// Takes what the pattern describes off the text.
std::optional<Date> TakeDate(std::string_view& text, std::string_view pattern) {
    // Fields that the pattern leaves out keep their defaults: "HH:mm" yields a time on 0001-01-01,
    // of which ParseZone uses only the time of day.
    DateParts parts;
    while (!pattern.empty()) {
        const std::string_view run = TakeRun(pattern);
        if (int* part = PartOf(parts, run.front())) {
            const std::optional<int> number = TakeDigits(text, run.size());
            const bool twelveHours = run.front() == 'h';
            // 12 passes and is then stored as 0. No pattern letter marks the afternoon, so "hh"
            // yields hours 0 to 11.
            if (!number || (twelveHours && *number > 12)) return std::nullopt;
            *part = twelveHours ? *number % 12 : *number;
        } else {
            if (!text.starts_with(run)) return std::nullopt;
            text.remove_prefix(run.size());
        }
    }
    return FromParts(parts);
}

std::optional<Duration> ParseZone(std::string_view text) {
    if (text.starts_with(' ')) text.remove_prefix(1);
    const bool isWest = text.starts_with('-');
    if (!isWest && !text.starts_with('+')) return std::nullopt;
    text.remove_prefix(1);
    const std::optional<Date> time = TakeDate(text, "HH:mm");
    if (!time || !text.empty()) return std::nullopt;
    return isWest ? -time->TimeOfDay() : time->TimeOfDay();
}

}  // namespace

Duration Duration::FromMs(double count) { return InUnits(count, StepsPerMs); }
Duration Duration::FromSeconds(double count) { return InUnits(count, StepsPerSecond); }
Duration Duration::FromMinutes(double count) { return InUnits(count, StepsPerMinute); }
Duration Duration::FromHours(double count) { return InUnits(count, StepsPerHour); }
Duration Duration::FromDays(double count) { return InUnits(count, StepsPerDay); }

Date Date::Of(int year, int month, int day, int hour, int minute, int second) {
    const std::optional<Date> date = FromParts({year, month, day, hour, minute, second});
    if (!date) Fail("no such date: {}/{}/{} {}:{}:{}", year, month, day, hour, minute, second);
    return *date;
}

DateParts Date::Parts() const {
    const std::tm shown = Calendar(*this);
    return {shown.tm_year + 1900, shown.tm_mon + 1, shown.tm_mday, shown.tm_hour, shown.tm_min, shown.tm_sec};
}

int Date::DayOfYear() const { return Calendar(*this).tm_yday + 1; }
int Date::DayOfWeek() const { return Calendar(*this).tm_wday; }
Date Date::Midnight() const { return {DayNumber(*this) * Duration::StepsPerDay}; }
Duration Date::TimeOfDay() const { return {CalendarSteps(*this) % Duration::StepsPerDay}; }

std::int64_t FileTime(Date utc) { return (utc - Year1601).steps; }
Date DateFromFileTime(std::int64_t fileTime) { return Year1601 + Duration{fileTime}; }

Duration Since2011(Date local) { return local - Year2011; }
Date DateFrom2011(Duration since) { return Year2011 + since; }

std::int64_t UnixMs(Date utc) { return (utc - Year1970).WholeMs(); }
// The double loses nothing for calendar dates: the end of 9999 is about 2.5e14 ms, far below 2^53.
Date DateFromUnixMs(std::int64_t ms) { return Year1970 + Duration::FromMs(static_cast<double>(ms)); }

// The offset must not touch None, or the result would no longer compare equal to "never".
Date ToLocal(Date utc) { return utc == Date::None ? utc : utc + ZoneOffsetAt(utc); }

Date ToUtc(Date local) {
    if (local == Date::None) return local;
    // Near a change of the clocks the offset from before it holds, unless only the one from after it fits.
    const Date byOldOffset = local - ZoneOffsetAt(local - OneDay);
    if (ToLocal(byOldOffset) == local) return byOldOffset;
    // ZoneOffsetAt expects UTC but gets a local time; the day's distance is larger than a zone's
    // offset, so it still lands beyond the change.
    const Date byNewOffset = local - ZoneOffsetAt(local + OneDay);
    // Where 02:00 jumps to 03:00 and the offset goes from +1 to +2, 12:00 that day fits only the
    // new one, as 10:00 UTC. 02:30 fits neither, so the old one gives 01:30 UTC, shown as 03:30.
    return ToLocal(byNewOffset) == local ? byNewOffset : byOldOffset;
}

int DaysBetween(Date from, Date to) { return DayNumber(to) - DayNumber(from); }

std::string FormatDate(Date date, std::string_view pattern) {
    DateParts parts = date.Parts();
    std::string text;
    while (!pattern.empty()) {
        // The run's length is only a least width, so "yy" writes 2024 in full. For 'h', hour 0
        // becomes 12 and 13 becomes 1.
        const std::string_view run = TakeRun(pattern);
        if (const int* part = PartOf(parts, run.front()))
            text += fmt::format("{:0{}}", run.front() == 'h' ? (*part + 11) % 12 + 1 : *part, run.size());
        else
            text += run;
    }
    return text;
}

std::optional<Date> ParseDate(std::string_view text, std::string_view pattern) {
    const std::optional<Date> date = TakeDate(text, pattern);
    if (!date || text.empty()) return date;
    const std::optional<Duration> zone = ParseZone(text);
    if (!zone) return std::nullopt;
    // An offset is local time minus UTC, so it is taken off: 10:00 at "+07:00" is 03:00, and at
    // "-05:00" it is 15:00.
    return *date - *zone;
}

}  // namespace engine
