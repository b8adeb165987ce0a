#pragma once

/// The texts of this folder, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int EventQuests = 100007;  ///< also the title of their banner
constexpr int DailyQuestsOpenAt = 5248;  ///< takes the rank
constexpr int HowToRise = 5249;

}  // namespace game::TextId
