#pragma once

#include <vector>

#include "game/battle/scene/eTypeBoost.hpp"
#include "game/config/battle/ConfigLuckyMissionGiftRecord.hpp"

namespace game {

/// Rewards in the order in which they were first earned, with one entry for each `typeGift` and `value`.
/// The entries are the list's own, so adding to one list never shows in another.
using RewardList = std::vector<ConfigLuckyMissionGiftRecord>;

void AddReward(RewardList& list, const ConfigLuckyMissionGiftRecord& reward);
void DoubleRewards(RewardList& list);

/// 0 when the list holds none of that boost.
int AmountOfBoost(const RewardList& list, eTypeBoost boost);

}  // namespace game
