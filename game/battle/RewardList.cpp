#include "game/battle/RewardList.hpp"

#include "engine/core/Numbers.hpp"

namespace game {

void AddReward(RewardList& list, const ConfigLuckyMissionGiftRecord& reward) {
    for (ConfigLuckyMissionGiftRecord& entry : list) {
        if (entry.typeGift != reward.typeGift || entry.value != reward.value) continue;
        entry.number = Add(entry.number, reward.number);
        return;
    }
    list.push_back(reward);
}

void DoubleRewards(RewardList& list) {
    for (ConfigLuckyMissionGiftRecord& entry : list) entry.number = Add(entry.number, entry.number);
}

int AmountOfBoost(const RewardList& list, eTypeBoost boost) {
    for (const ConfigLuckyMissionGiftRecord& entry : list)
        if (entry.typeGift == eTypeLuckyGift::Boost && entry.value == static_cast<int>(boost)) return entry.number;
    return 0;
}

}  // namespace game
