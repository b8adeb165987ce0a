#pragma once

/// The texts of the daily rewards, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int DailyPackDaysLeft = 5173;

}  // namespace game::TextId
