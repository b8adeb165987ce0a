#include "game/config/events/ConfigForm3GachaReward.hpp"
#include "game/config/events/ConfigLazyEvent2Reward.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeReward.hpp"
#include "game/events/LazyEventController.hpp"

namespace game {

std::optional<LazyEventController::RewardDetail> LazyEventController::GetRewardDetail(int rewardid) {
    const auto kind = static_cast<LazyEventRewardEnum>(rewardid / 10000 * 100);
    switch (kind) {
    case LazyEventRewardEnum::FARM_SKIN:
    case LazyEventRewardEnum::PAY_SKIN:
    case LazyEventRewardEnum::GLOVE:
    case LazyEventRewardEnum::GUN_PIECE: return RewardDetail{kind, rewardid % 10000 / 100, rewardid % 100};
    default: return std::nullopt;
    }
}

std::string LazyEventController::GetSpriteNameByRewardId(LazyEventRewardEnum /*rewardid*/) {
    PENDING("names the icon of a reward");
    return "";
}

void LazyEventController::GiveRewardEvent(const std::vector<Row<ConfigLazyEvent2RewardsRecord>>& /*reward*/,
                                          int /*milestoneLevel*/) {
    PENDING("grants the rewards of an event's rank");
}

void LazyEventController::GiveEventReward(const std::vector<EventReward>& /*rewards*/) {
    PENDING("grants the rewards of a gacha box, a mission or a tier");
}

std::vector<EventReward> LazyEventController::GetGachaRewardFrom3(
    const std::vector<Row<ConfigForm3GachaRewardRecord>>& /*records*/) {
    PENDING("rolls a gacha box");
    return {};
}

void LazyEventController::GiveRewardFrankenstein(Row<ConfigLazyEventBossChallengeRewardRecord> /*record*/) {
    PENDING("grants a reward of the boss challenge");
}

}  // namespace game
