#pragma once

/// The texts of the daily rewards, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int DailyPackPayment = 5173;
constexpr int DailyPackDay = 5174;
constexpr int DailyPackDaysLeft = 5182;

}  // namespace game::TextId
