#include "game/offers/luck/FreeSpins.hpp"

#include <algorithm>
#include <optional>

#include "engine/core/Clock.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/TGConst.hpp"
#include "game/profile/UserData.hpp"

namespace game::FreeSpins {
namespace {

constexpr std::size_t ReelCount = TGConst::maxFreeSpin.size();

bool HasRoom(std::size_t reel) { return Profile().numOfFreeSpin[reel] < TGConst::maxFreeSpin[reel]; }

double SecondsLeft(std::size_t reel) {
    const ZSystem& hub = *ZSystem::instance();
    return hub.userData->remainFreeSpinTime[reel] - (Clock::RealTime() - hub.lastRealTimeFreeSpin[reel]);
}

/// By the calendar, which goes on while the game is closed. A device's clock that was set back takes nothing off.
double SecondsSince(std::int64_t lastCount) {
    return lastCount > 0 ? std::max((Clock::Utc() - Date{lastCount}).TotalSeconds(), 0.) : 0;
}

int WaitAfter(int spinsUsed) {
    const auto& timeToReSpin =
        ZSystem::instance()->isUseCheat ? TGConst::timeToReSpin_cheat : TGConst::timeToReSpin_normal;
    const auto timeIdx = static_cast<std::size_t>(std::max(spinsUsed, 1) - 1) / ReelCount;
    return timeToReSpin[std::min(timeIdx, timeToReSpin.size() - 1)];
}

}  // namespace

bool IsHeld(std::size_t reel) { return Profile().numOfFreeSpin[reel] >= 1; }

void Use(std::size_t reel) {
    if (!IsHeld(reel)) return;
    ZSystem& hub = *ZSystem::instance();
    UserData& profile = *hub.userData;
    profile.playFreeSpinTime = Add(profile.playFreeSpinTime, 1);
    hub.lastRealTimeFreeSpin[reel] = Clock::RealTime();
    profile.remainFreeSpinTime[reel] = static_cast<float>(WaitAfter(profile.playFreeSpinTime));
    --profile.numOfFreeSpin[reel];
}

void Refill() {
    for (std::size_t reel = 0; reel < ReelCount; ++reel)
        if (HasRoom(reel) && SecondsLeft(reel) < 0) ++Profile().numOfFreeSpin[reel];
}

int SecondsUntilNext() {
    std::optional<double> soonest;
    for (std::size_t reel = 0; reel < ReelCount; ++reel)
        if (HasRoom(reel)) soonest = std::min(SecondsLeft(reel), soonest.value_or(SecondsLeft(reel)));
    return std::max(0, Whole<int>(soonest.value_or(0)));
}

void CountDown() {
    ZSystem& hub = *ZSystem::instance();
    UserData& profile = *hub.userData;
    for (std::size_t reel = 0; reel < ReelCount; ++reel) {
        if (profile.remainFreeSpinTime[reel] <= 0) continue;
        profile.remainFreeSpinTime[reel] = static_cast<float>(std::max(SecondsLeft(reel), 0.));
        profile.lastTimeFreeSpin[reel] = Clock::Utc().steps;
        hub.lastRealTimeFreeSpin[reel] = Clock::RealTime();
    }
}

void CatchUp() {
    ZSystem& hub = *ZSystem::instance();
    for (std::size_t reel = 0; reel < ReelCount; ++reel)
        hub.lastRealTimeFreeSpin[reel] = Clock::RealTime() - SecondsSince(hub.userData->lastTimeFreeSpin[reel]);
}

}  // namespace game::FreeSpins
