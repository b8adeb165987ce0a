#include "game/seasons/VideoEnergy.hpp"

#include <algorithm>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/hub/ActionPoint.hpp"

namespace game {
namespace {

/// The milliseconds in which so many points come back by themselves.
std::int64_t WaitFor(double points, const ActionPoint& pool) {
    return Whole<std::int64_t>(points * std::max(pool.rechargeTime, 1) * ActionPoint::TIME_REMOTE_UNIT);
}

/// Points that come back by themselves do not change it. Each further point adds its wait.
std::int64_t Worth(const ActionPoint& pool) {
    return Add(WaitFor(pool.curAP, pool), -std::max<std::int64_t>(pool._checkpointLastRecharge, 0));
}

/// Whether a pool that was worth so much would have filled up by now.
bool HasFilled(const ActionPoint& pool, std::int64_t worth) {
    return Add(worth, pool.baseRemoteTimer()) >= WaitFor(pool.maxAP, pool);
}

}  // namespace

VideoEnergy::VideoEnergy(RegionMissionType season)
    : owedKey(season == RegionMissionType::PvP ? "pvpVideoEnergy" : "woVideoEnergy"), worthKey(owedKey + "Asked") {}

int VideoEnergy::Owed() const { return Preferences::Get(owedKey, 0); }

void VideoEnergy::ChangeOwed(int change) {
    Preferences::Set(owedKey, std::max(Add(Owed(), change), 0));
    Preferences::Save();
}

std::optional<std::int64_t> VideoEnergy::WorthWhenAsked() const {
    return ParseWhole<std::int64_t>(Preferences::Get(worthKey, ""));
}

void VideoEnergy::NoteRequest(const ActionPoint& pool) {
    Preferences::Set(worthKey, ToText(Worth(pool)));
    Preferences::Save();
}

void VideoEnergy::NoteGiven() {
    Preferences::Delete(worthKey);
    ChangeOwed(-1);
}

void VideoEnergy::NoteNotGiven() {
    Preferences::Delete(worthKey);
    Preferences::Save();
}

void VideoEnergy::NoteSpent(int points, const ActionPoint& pool) {
    const std::optional<std::int64_t> worth = WorthWhenAsked();
    if (worth) Preferences::Set(worthKey, ToText(Add(*worth, -WaitFor(points, pool))));
}

void VideoEnergy::SettleBy(const ActionPoint& told) {
    const std::optional<std::int64_t> worth = WorthWhenAsked();
    if (!worth) return;
    // A full pool does not show it. Then the point is let go: none may be given twice.
    const bool isFull = told.curAP >= told.maxAP || HasFilled(told, *worth);
    const bool isGiven = Worth(told) >= Add(*worth, WaitFor(1, told));
    isFull || isGiven ? NoteGiven() : NoteNotGiven();
}

}  // namespace game
