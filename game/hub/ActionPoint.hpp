#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace game {

/// An energy pool: one point comes back each period until it is full. The campaign's pools run on the device's
/// clock and are saved with the profile; the two season pools run on the season server's clock.
class ActionPoint {
public:
    static constexpr int WorldOpsType = 100;
    static constexpr int PvPType = 101;
    static constexpr std::int64_t TIME_UNIT = 10'000'000;   ///< steps of the device's clock in a second
    static constexpr std::int64_t TIME_REMOTE_UNIT = 1000;  ///< steps of the server's clock in a second

    int typeAP = -1;  ///< an `ActionPointType`, `WorldOpsType` or `PvPType`; -1 is unset
    int curAP = 0;    ///< may be above `maxAP`
    int maxAP = 0;
    int rechargeTime = -1;                     ///< seconds for one point; none comes back unless it is above 0
    std::int64_t _checkpointLastRecharge = 0;  ///< from when the next point is counted, on the pool's clock

    ActionPoint() = default;
    ActionPoint(int type, int cAP, int mAP, int rTime) : typeAP(type), curAP(cAP), maxAP(mAP), rechargeTime(rTime) {}

    /// Sets points, maximum and period to 0.
    void Init();

    /// An over-filled pool is not full.
    bool IsFull() const { return curAP == maxAP; }
    bool IsStillEnough(int amount) const { return curAP >= amount; }

    /// False, and no change, when the points fall short. Spending from a full pool starts its period.
    bool DecreaseAP(int amount);

    /// Each ignores an amount below 1. `IncreaseAP` then holds the pool to its maximum, `IncreaseAPForceMax` does not.
    void IncreaseAP(int amount, bool forRemoteServer);
    void IncreaseAPForceMax(int amount);
    void IncreaseMaxAP(int amount);
    void IncreaseFull();

    /// Now on the device's clock, as a file time, and on the server's, in milliseconds.
    static std::int64_t baseTimer();
    std::int64_t baseRemoteTimer() const;

    void SetLastCheckPointRefillAP(std::int64_t checkpoint) { _checkpointLastRecharge = checkpoint; }

    /// Takes the server's time, in milliseconds, and the real time at which it arrived.
    void SetRemoteTimer(std::int64_t serverTime, double startTime);

    /// Adds the points that came back while the game was closed.
    void StartRecharge();

    /// Adds the points that are due, and answers whether there were any.
    bool UpdateRecharge();
    bool UpdateRechargeFromRemoteServer();

    /// The wait for the next point, "01 : 15"; empty when none will come.
    std::string GetWaitingRefillTime() const { return WaitingText(LocalNow()); }
    std::string GetWaitingRefillTimeRemoteServer() const { return WaitingText(RemoteNow()); }

    /// Schedules or cancels the notification that the pool is full.
    void UpdateLocalNotification() const;
    void UpdateLocalNotificationForRemoteAP() const;

    /// The pool's element of the cloud record.
    std::vector<std::uint8_t> ToBinary() const;
    void LoadFromBinary(std::span<const std::uint8_t> data);

    /// The pool's five preferences, whose keys end in its type. An unset pool writes none.
    void SaveLocal() const;
    void LoadLocal(std::string_view APType);

    bool operator==(const ActionPoint&) const = default;

private:
    /// A moment on one of the two clocks.
    struct Time {
        std::int64_t steps;
        std::int64_t stepsPerSecond;
    };
    static Time LocalNow() { return {baseTimer(), TIME_UNIT}; }
    Time RemoteNow() const { return {baseRemoteTimer(), TIME_REMOTE_UNIT}; }

    bool IsRecharging() const { return curAP < maxAP && rechargeTime > 0; }
    std::int64_t ElapsedSeconds(Time now) const;
    int SecondsUntil(std::int64_t points, Time now) const;
    bool AddDuePoints(Time now);
    std::string WaitingText(Time now) const;

    std::int64_t _lServerTimeInMilliseconds = 0;
    double _lTimeFromStartup = 0;
};

}  // namespace game
