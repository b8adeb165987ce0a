#pragma once

#include "game/Game.hpp"

namespace game {

class UserData;
struct PackConfig;

/// Wages: a pack from the bank that pays at once, and then a share on each of so many days. A day without a visit
/// loses nothing. Days are those of the device, and the profile keeps them by the pack's `paymentIdx`.
class DailyPack {
public:
    DailyPack() = delete;

    /// The shares still to come, today's included; 0 for a pack that was not bought or has paid them all.
    static int DaysLeft(const UserData& profile, const PackConfig& pack);
    /// Whether one of them can be taken today.
    static bool IsDue(const UserData& profile, const PackConfig& pack);
    static void TakeShare(UserData& profile, const PackConfig& pack);

    /// Adds the days of a pack that was just bought to those that are left. Ask `HasRoomFor` before it is sold.
    static void Extend(UserData& profile, const PackConfig& pack);
    static bool HasRoomFor(const UserData& profile, const PackConfig& pack);

    /// Drops the times of a pack that has paid all its days.
    static void ForgetIfOver(UserData& profile, const PackConfig& pack);
};

}  // namespace game
