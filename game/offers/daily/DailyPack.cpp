#include "game/offers/daily/DailyPack.hpp"

#include <algorithm>

#include "engine/core/Clock.hpp"
#include "game/config/offers/PackConfig.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

/// A pack's local "start" counts the shares that are left. From this on it is a file time, that of the purchase, as in
/// older saves: there each day ends a share, taken or not.
constexpr std::int64_t EarliestStartTime = 100;

std::int64_t TimeIn(const OrderedMap<int, std::int64_t>& times, const PackConfig& pack) {
    const std::int64_t* time = times.Find(pack.paymentIdx);
    return time ? *time : 0;
}

std::int64_t Today() { return FileTime(ToUtc(Clock::Local().Midnight())); }

/// A journey moves midnight by a day at most. A claim that lies further ahead was made before the clock was put back,
/// and must not keep back what was paid for.
bool WasClaimedToday(const UserData& profile, const PackConfig& pack) {
    const Duration ahead = Duration{TimeIn(profile.localTimeLastDailyPacks, pack)} - Duration{Today()};
    return ahead >= Duration() && ahead < Duration::FromDays(2);
}

/// The device's clock alone ends no pack that was paid for.
bool RunsByServerTime(const UserData& profile, const PackConfig& pack) {
    const Duration sincePurchase = Duration{ServerConfigManager::instance()->lServerTime()} -
                                   Duration{TimeIn(profile.serverTimeStartDailyPacks, pack)};
    return sincePurchase < Duration::FromDays(pack.paymentParam);
}

}  // namespace

int DailyPack::DaysLeft(const UserData& profile, const PackConfig& pack) {
    const std::int64_t start = TimeIn(profile.localTimeStartDailyPacks, pack);
    if (start < EarliestStartTime) return static_cast<int>(std::max<std::int64_t>(start, 0));
    const int daysRun = DaysBetween(ToLocal(DateFromFileTime(start)), Clock::Local());
    return std::clamp(pack.paymentParam - daysRun, 0, pack.paymentParam);
}

bool DailyPack::IsDue(const UserData& profile, const PackConfig& pack) {
    return DaysLeft(profile, pack) > 0 && !WasClaimedToday(profile, pack);
}

void DailyPack::TakeShare(UserData& profile, const PackConfig& pack) {
    std::int64_t& start = profile.localTimeStartDailyPacks[pack.paymentIdx];
    if (start < EarliestStartTime) --start;
    profile.localTimeLastDailyPacks.Set(pack.paymentIdx, Today());
}

void DailyPack::Extend(UserData& profile, const PackConfig& pack) {
    const int daysLeft = DaysLeft(profile, pack);
    profile.serverTimeStartDailyPacks.Set(pack.paymentIdx, ServerConfigManager::instance()->lServerTime());
    profile.localTimeStartDailyPacks.Set(pack.paymentIdx, daysLeft + pack.paymentParam);
    profile.localTimeLastDailyPacks.Set(pack.paymentIdx, Today());
}

bool DailyPack::HasRoomFor(const UserData& profile, const PackConfig& pack) {
    return DaysLeft(profile, pack) + pack.paymentParam < EarliestStartTime;
}

void DailyPack::ForgetIfOver(UserData& profile, const PackConfig& pack) {
    const bool isDated = TimeIn(profile.localTimeStartDailyPacks, pack) >= EarliestStartTime;
    if (DaysLeft(profile, pack) > 0 || (isDated && RunsByServerTime(profile, pack))) return;
    for (auto* times :
         {&profile.serverTimeStartDailyPacks, &profile.localTimeStartDailyPacks, &profile.localTimeLastDailyPacks})
        times->Remove(pack.paymentIdx);
}

}  // namespace game
