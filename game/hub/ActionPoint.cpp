#include "game/hub/ActionPoint.hpp"

#include <algorithm>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/FBDecode.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/TextPieces.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"

namespace game {
namespace {

constexpr int LOCAL_KEY_TYPE = 0;
constexpr int LOCAL_KEY_CUR_AP = 1;
constexpr int LOCAL_KEY_MAX_AP = 2;
constexpr int LOCAL_KEY_RECHARGE_TIME = 3;
constexpr int LOCAL_KEY_CHECKPOINT_LAST_RECHARGE = 4;

constexpr const char* LOCAL_STR_KEY_TYPE = "typeAP_";
constexpr const char* LOCAL_STR_KEY_CUR_AP = "curAP_";
constexpr const char* LOCAL_STR_KEY_MAX_AP = "maxAP_";
constexpr const char* LOCAL_STR_KEY_RECHARGE_TIME = "rechargeTimeAP_";
constexpr const char* LOCAL_STR_KEY_CHECKPOINT_LAST_RECHARGE = "lastTimeRechargeAP_";

Ref<LocalNotificationManager> Notifications() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub ? hub->notificationManager : nullptr;
}

void LoadText(const std::string& name, auto& number) {
    if (Preferences::Has(name)) ReadPiece(Preferences::Get(name, ""), number);
}

}  // namespace

void ActionPoint::Init() { curAP = maxAP = rechargeTime = 0; }

bool ActionPoint::DecreaseAP(int amount) {
    if (!IsStillEnough(amount)) return false;
    if (IsFull()) _checkpointLastRecharge = baseTimer();
    curAP = Add(curAP, -std::int64_t{amount});
    UpdateLocalNotification();
    return true;
}

void ActionPoint::IncreaseAP(int amount, bool forRemoteServer) {
    IncreaseAPForceMax(amount);
    curAP = std::min(curAP, maxAP);
    if (forRemoteServer) return UpdateLocalNotificationForRemoteAP();
    UpdateLocalNotification();
}

void ActionPoint::IncreaseAPForceMax(int amount) { curAP = Add(curAP, std::max(amount, 0)); }

void ActionPoint::IncreaseMaxAP(int amount) { maxAP = Add(maxAP, std::max(amount, 0)); }

void ActionPoint::IncreaseFull() {
    curAP = maxAP;
    UpdateLocalNotification();
}

std::int64_t ActionPoint::baseTimer() { return FileTime(Clock::Utc()); }

std::int64_t ActionPoint::baseRemoteTimer() const {
    const auto seconds = Whole<std::int64_t>(Clock::RealTime() - _lTimeFromStartup);
    return Add(_lServerTimeInMilliseconds, seconds * TIME_REMOTE_UNIT);
}

void ActionPoint::SetRemoteTimer(std::int64_t serverTime, double startTime) {
    _lServerTimeInMilliseconds = serverTime;
    _lTimeFromStartup = startTime;
    UpdateLocalNotificationForRemoteAP();
}

std::int64_t ActionPoint::ElapsedSeconds(Time now) const {
    return _checkpointLastRecharge > 0 ? Add(now.steps, -_checkpointLastRecharge) / now.stepsPerSecond : 0;
}

int ActionPoint::SecondsUntil(std::int64_t points, Time now) const {
    return Saturated<int>(Add(points * rechargeTime, -ElapsedSeconds(now)));
}

bool ActionPoint::AddDuePoints(Time now) {
    if (!IsRecharging()) return false;
    // A pool that was never spent from has no checkpoint, as after its maximum was raised. One that lies ahead was set
    // before the clock was put back, and would keep every point away until then.
    if (_checkpointLastRecharge <= 0 || _checkpointLastRecharge > now.steps) _checkpointLastRecharge = now.steps;

    const std::int64_t points = ElapsedSeconds(now) / rechargeTime;
    if (points < 1) return false;
    _checkpointLastRecharge += points * rechargeTime * now.stepsPerSecond;
    curAP = std::min(Add(curAP, points), maxAP);
    return true;
}

void ActionPoint::StartRecharge() {
    if (!IsRecharging()) return;
    AddDuePoints(LocalNow());
    UpdateLocalNotification();
}

bool ActionPoint::UpdateRecharge() {
    if (!AddDuePoints(LocalNow())) return false;
    UpdateLocalNotification();
    return true;
}

bool ActionPoint::UpdateRechargeFromRemoteServer() {
    if (!AddDuePoints(RemoteNow())) return false;
    UpdateLocalNotificationForRemoteAP();
    const Ref<ControlMap2D> map = ControlMap2D::instance();
    if (map && typeAP == PvPType) map->PvPAPChange();
    if (map && typeAP == WorldOpsType) map->WorldOpsAPChange();
    return true;
}

std::string ActionPoint::WaitingText(Time now) const {
    return IsRecharging() ? ZUtil::SecondToShortString(SecondsUntil(1, now)) : "";
}

void ActionPoint::UpdateLocalNotification() const {
    const Ref<LocalNotificationManager> notifications = Notifications();
    if (!notifications) return;
    if (curAP >= maxAP) return notifications->CancelFullAPNotifications();
    const int seconds = SecondsUntil(std::int64_t{maxAP} - curAP, LocalNow());
    if (seconds > 0) notifications->PushNotificationFullAP(seconds);
}

void ActionPoint::UpdateLocalNotificationForRemoteAP() const {
    const Ref<LocalNotificationManager> notifications = Notifications();
    if (!notifications) return;
    if (curAP >= maxAP) {
        if (typeAP == WorldOpsType) notifications->CancelFullAPWorldOpsNotifications();
        if (typeAP == PvPType) notifications->CancelFullAPPVPNotifications();
        return;
    }
    const int seconds = SecondsUntil(std::int64_t{maxAP} - curAP, RemoteNow());
    if (seconds > 0 && typeAP == WorldOpsType) notifications->PushNotificationFullWorldOpsAP(seconds);
    if (seconds > 0 && typeAP == PvPType) notifications->PushNotificationFullPVPAP(seconds);
}

std::vector<std::uint8_t> ActionPoint::ToBinary() const {
    FBEncode record;
    record.addInt(LOCAL_KEY_TYPE, typeAP);
    record.addInt(LOCAL_KEY_CUR_AP, curAP);
    record.addInt(LOCAL_KEY_MAX_AP, maxAP);
    record.addFloat(LOCAL_KEY_RECHARGE_TIME, static_cast<float>(rechargeTime));
    record.addLong(LOCAL_KEY_CHECKPOINT_LAST_RECHARGE, _checkpointLastRecharge);
    return record.toByteArray();
}

void ActionPoint::LoadFromBinary(std::span<const std::uint8_t> data) {
    FBDecode record;
    record.decode(data);
    typeAP = record.getInt(LOCAL_KEY_TYPE, -1);
    curAP = record.getInt(LOCAL_KEY_CUR_AP, 0);
    maxAP = record.getInt(LOCAL_KEY_MAX_AP, 0);
    // The float that is written there gives -1: the period is the table's, which the hub sets after each load.
    rechargeTime = record.getInt(LOCAL_KEY_RECHARGE_TIME, -1);
    _checkpointLastRecharge = record.getLong(LOCAL_KEY_CHECKPOINT_LAST_RECHARGE);
}

void ActionPoint::SaveLocal() const {
    if (typeAP == -1) return;
    const std::string type = std::to_string(typeAP);
    Preferences::Set(LOCAL_STR_KEY_TYPE + type, typeAP);
    Preferences::Set(LOCAL_STR_KEY_CUR_AP + type, curAP);
    Preferences::Set(LOCAL_STR_KEY_MAX_AP + type, maxAP);
    Preferences::Set(LOCAL_STR_KEY_RECHARGE_TIME + type, std::to_string(rechargeTime));
    Preferences::Set(LOCAL_STR_KEY_CHECKPOINT_LAST_RECHARGE + type, std::to_string(_checkpointLastRecharge));
}

void ActionPoint::LoadLocal(std::string_view APType) {
    const std::string type(APType);
    typeAP = Preferences::Get(LOCAL_STR_KEY_TYPE + type, typeAP);
    curAP = Preferences::Get(LOCAL_STR_KEY_CUR_AP + type, curAP);
    maxAP = Preferences::Get(LOCAL_STR_KEY_MAX_AP + type, maxAP);
    LoadText(LOCAL_STR_KEY_RECHARGE_TIME + type, rechargeTime);
    LoadText(LOCAL_STR_KEY_CHECKPOINT_LAST_RECHARGE + type, _checkpointLastRecharge);
}

}  // namespace game
