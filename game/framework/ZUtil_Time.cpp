#include <cmath>

#include "engine/core/Clock.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

constexpr int MilestoneYear = 2011;
constexpr int Minute = 60;
constexpr int Hour = 60 * Minute;
constexpr int Day = 24 * Hour;
constexpr const char* TimeIsUp = "00 : 00 : 00";

Duration SinceMilestone() { return Since2011(Clock::Local()); }

std::string HoursMinutesSeconds(std::int64_t seconds) {
    const std::string rest = fmt::format("{:02} : {:02}", seconds % Hour / Minute, seconds % Minute);
    return seconds < Hour ? rest : fmt::format("{:02} : {}", seconds / Hour, rest);
}

}  // namespace

std::int64_t ZUtil::GetNumberOfSecondsFromMilestone() { return SinceMilestone().WholeSeconds(); }

std::int64_t ZUtil::GetNumberOfMiliSecondsFromMilestone() { return SinceMilestone().WholeMs(); }

std::int64_t ZUtil::GetNumberOfMinutesFromMilestone() { return SinceMilestone().WholeSeconds() / Minute; }

int ZUtil::GetNumberOfDayFromMilestone(int curDayOfYear) {
    const int years = Clock::Local().Parts().year - MilestoneYear;
    return Whole<int>(static_cast<float>(years) * 365.24f + static_cast<float>(curDayOfYear));
}

int ZUtil::GetNumberOfDayFromMilestone() { return GetNumberOfDayFromMilestone(Clock::Local().DayOfYear()); }

int ZUtil::GetNumberOfDayFromMilestoneServer(Date serverDatetime) {
    return serverDatetime == Date::None ? -1 : Since2011(serverDatetime).Days();
}

std::string ZUtil::TimeToDayString(Duration inTime) {
    const Duration left = std::max(inTime, Duration());
    return fmt::format("{:02} : {:02} : {:02} : {:02}", left.Days(), left.Hours(), left.Minutes(), left.Seconds());
}

std::string ZUtil::TimeToStringFull(Duration inTime) { return SecondToStringFull(inTime.WholeSeconds()); }

std::string ZUtil::SecondToStringFull(std::int64_t timeinsecond) {
    if (timeinsecond <= 0) return TimeIsUp;
    const std::int64_t hours = timeinsecond % Day / Hour;
    const std::int64_t minutes = timeinsecond % Hour / Minute;
    const std::int64_t seconds = timeinsecond % Minute;
    if (timeinsecond < Day) return fmt::format("{:02} : {:02} : {:02}", hours, minutes, seconds);
    return fmt::format("{}d {:02}:{:02}:{:02}", timeinsecond / Day, hours, minutes, seconds);
}

std::string ZUtil::SecondToTimeString(int timeinsecond) {
    if (timeinsecond < Minute) return fmt::format("{}s", timeinsecond % Minute);
    std::string text;
    if (timeinsecond >= Day) text += fmt::format("{}d ", timeinsecond / Day);
    if (timeinsecond >= Hour) text += fmt::format("{}h ", timeinsecond % Day / Hour);
    return text + fmt::format("{}m ", timeinsecond % Hour / Minute);
}

std::string ZUtil::TimeToString(Duration inTime) {
    return inTime.steps > 0 ? HoursMinutesSeconds(inTime.WholeSeconds()) : TimeIsUp;
}

std::string ZUtil::TimeToString(int seconds) { return seconds > 0 ? HoursMinutesSeconds(seconds) : TimeIsUp; }

std::string ZUtil::SecondToShortString(int timeinsecond) {
    const int left = std::max(timeinsecond, 0);
    return fmt::format("{:02} : {:02}", left / Minute, left % Minute);
}

std::string ZUtil::GetStringDamage(int damage) {
    if (damage < 1000) return ToText(damage);
    if (damage < 10'000) return fmt::format("{}.{} k", damage / 1000, damage / 100 % 10);
    return Grouped(damage / 1000) + " k";
}

std::string ZUtil::ConvertFloatToString(float number) {
    // Rounded as it reads, halves away from zero: 2.675 is "2.68", although the nearest float lies just below.
    const double asWritten = ParseReal<double>(ToText(number)).value_or(number);
    const double hundredths = std::round(asWritten * 100 * (1 + 1e-12));
    return fmt::format("{:.2f}", hundredths == 0 ? 0.0 : hundredths / 100);
}

bool ZUtil::IsNumber(std::string_view str) { return ParseWhole(str).has_value(); }

}  // namespace game
