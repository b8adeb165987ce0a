#pragma once

/// The texts of the daily rewards, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int DailyPackReceived = 5173;
constexpr int DailyPackDay = 5174;

}  // namespace game::TextId
