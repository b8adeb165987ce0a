#pragma once

/// The `type` of a daily bonus. Any other is the shop item of a boost.
namespace game::DailyRewardKind {

constexpr int Gold = 1;
constexpr int Cash = 2;
constexpr int Grenades = 20;
constexpr int AidKits = 21;
constexpr int Gun = 300;

}  // namespace game::DailyRewardKind
