#pragma once

#include <array>

/// The texts of the small dialogs, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr std::array GunTrialParagraphs{5423, 5424, 5425};
constexpr std::array EndlessParagraphs{5426, 5427, 5428};
constexpr int GunTrialHeadline = 5429;
constexpr int EndlessHeadline = 5430;
constexpr int DroneReceived = 10543;
constexpr int EventGloveOwned = 100095;
constexpr int EventGloveMissing = 100096;

}  // namespace game::TextId
