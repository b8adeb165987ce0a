#pragma once

/// The reminders' texts, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int EnergyFull[] = {5637, 5638, 5639};  ///< one of them, by chance
constexpr int WorldOpsEnergyFull = 10274;
constexpr int PvPEnergyFull = 10623;
constexpr int GunPartDelivered = 10275;
constexpr int DailyRewardWaits = 10276;
constexpr int DailyMissionWaits = 10277;

}  // namespace game::TextId
