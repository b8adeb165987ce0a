#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Numbers.hpp"

namespace engine {

/// A span of time in steps of 100 ns; may be negative. Sums are held to the range.
struct Duration {
    static constexpr std::int64_t StepsPerMs = 10'000;
    static constexpr std::int64_t StepsPerSecond = 1000 * StepsPerMs;
    static constexpr std::int64_t StepsPerMinute = 60 * StepsPerSecond;
    static constexpr std::int64_t StepsPerHour = 60 * StepsPerMinute;
    static constexpr std::int64_t StepsPerDay = 24 * StepsPerHour;

    std::int64_t steps = 0;

    static Duration FromMs(double count);
    static Duration FromSeconds(double count);
    static Duration FromMinutes(double count);
    static Duration FromHours(double count);
    static Duration FromDays(double count);

    /// The whole span in one unit, with its fraction.
    constexpr double TotalSeconds() const { return static_cast<double>(steps) / StepsPerSecond; }
    constexpr double TotalMinutes() const { return static_cast<double>(steps) / StepsPerMinute; }
    constexpr double TotalDays() const { return static_cast<double>(steps) / StepsPerDay; }

    /// The whole span in one unit, cut toward zero.
    constexpr std::int64_t WholeMs() const { return steps / StepsPerMs; }
    constexpr std::int64_t WholeSeconds() const { return steps / StepsPerSecond; }

    /// The parts that a countdown shows: days, 0..23, 0..59, 0..59; each with the sign of the span.
    constexpr int Days() const { return static_cast<int>(steps / StepsPerDay); }
    constexpr int Hours() const { return static_cast<int>(steps / StepsPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(steps / StepsPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(steps / StepsPerSecond % 60); }

    constexpr Duration operator-() const { return {Div(steps, -1)}; }
    constexpr Duration operator+(Duration other) const { return {Add(steps, other.steps)}; }
    constexpr Duration operator-(Duration other) const { return *this + -other; }
    constexpr auto operator<=>(const Duration&) const = default;
};

/// What a calendar and a clock show.
struct DateParts {
    int year = 1;   ///< 1..9999
    int month = 1;  ///< 1..12
    int day = 1;    ///< 1..31
    int hour = 0;   ///< 0..23
    int minute = 0;
    int second = 0;

    bool operator==(const DateParts&) const = default;
};

/// A moment in steps of 100 ns since 0001-01-01. It does not know whether it is local or UTC: its owner does.
/// A count outside the years 1 to 9999, as a damaged save may hold, shows as the nearer end of them.
struct Date {
    std::int64_t steps = 0;

    static const Date None;  ///< the earliest date, which stands for "never"
    static const Date Last;  ///< the end of the year 9999

    /// Throws when the calendar has no such day or time.
    static Date Of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    DateParts Parts() const;
    int DayOfYear() const;  ///< 1..366
    int DayOfWeek() const;  ///< 0 is Sunday
    Date Midnight() const;  ///< the start of its day
    Duration TimeOfDay() const;

    constexpr Date operator+(Duration span) const { return {Add(steps, span.steps)}; }
    constexpr Date operator-(Duration span) const { return *this + -span; }
    constexpr Duration operator-(Date earlier) const { return Duration{steps} - Duration{earlier.steps}; }
    constexpr Date& operator+=(Duration span) { return *this = *this + span; }
    constexpr Date& operator-=(Duration span) { return *this = *this - span; }
    constexpr auto operator<=>(const Date&) const = default;
};

inline constexpr Date Date::None{0};
inline constexpr Date Date::Last{3155378975999999999};

/// Steps since 1601-01-01 of a UTC date, and back.
std::int64_t FileTime(Date utc);
Date DateFromFileTime(std::int64_t fileTime);

/// The time since 2011-01-01 of a local date, and back: `Since2011(date).WholeSeconds()`.
Duration Since2011(Date local);
Date DateFrom2011(Duration since);

/// Milliseconds since 1970-01-01 of a UTC date, and back.
std::int64_t UnixMs(Date utc);
Date DateFromUnixMs(std::int64_t ms);

/// By the device's zone and its summer time. A doubled hour means the first; a skipped one moves on.
Date ToLocal(Date utc);
Date ToUtc(Date local);

/// Calendar days, not spans of 24 hours: from 23:59 to 00:01 is 1. Negative when `to` is on an earlier day.
int DaysBetween(Date from, Date to);

/// Writes by a pattern of yyyy, MM, dd, HH (0..23), hh (1..12), mm, ss. A single letter has no leading zero; all
/// other characters stand for themselves.
std::string FormatDate(Date date, std::string_view pattern);

/// Reads a text that has exactly the pattern, else gives none. "hh" takes 00 to 12, where 12 is midnight.
/// The text may end in a zone such as "+07:00": then the result is that moment in UTC.
std::optional<Date> ParseDate(std::string_view text, std::string_view pattern);

}  // namespace engine
