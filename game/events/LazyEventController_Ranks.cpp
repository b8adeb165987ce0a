#include <algorithm>
#include <limits>

#include "game/config/events/ConfigLazyEvent2ItemRequired.hpp"
#include "game/config/events/ConfigLazyEvent2Reward.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

namespace {

constexpr int BestOpenRank = 4;  ///< the ranks above it are hidden at first

}  // namespace

std::vector<Row<ConfigLazyEvent2ItemRequiredRecord>> LazyEventController::GetListRank() {
    const auto table = dataEvent2Rank();
    return table ? table->GetListRank() : Rows<ConfigLazyEvent2ItemRequiredRecord>();
}

std::vector<Row<ConfigLazyEvent2RewardsRecord>> LazyEventController::GetRewardRank(int rank) {
    const auto table = dataEvent2Reward();
    return table ? table->GetRecordByRank(static_cast<std::uint16_t>(rank)) : Rows<ConfigLazyEvent2RewardsRecord>();
}

bool LazyEventController::IsClaimRewardRank(int rank) const {
    return std::ranges::count(Profile().claimRankRewardEvent2, rank) > 0;
}

void LazyEventController::SetClaimRewardRank(int rank) {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->claimRankRewardEvent2.push_back(rank);
    hub->CallLazyEventTokensChange();
}

void LazyEventController::ClaimRank(int rank) {
    SetClaimRewardRank(rank);
    GiveRewardEvent(GetRewardRank(rank), rank);
}

void LazyEventController::ClaimReachedRanks() {
    // From the lowest up, since the best ones open with the claim of the one below them.
    auto ranks = GetListRank();
    std::ranges::reverse(ranks);
    for (const auto rank : ranks)
        if (isReachButNotClaim(rank->RandId) && (rank->RandId >= BestOpenRank || IsUnlockTop3Rank()))
            ClaimRank(rank->RandId);
}

bool LazyEventController::IsUnlockTop3Rank() const {
    return Profile().isLazyEventPaidUser && IsClaimRewardRank(BestOpenRank);
}

bool LazyEventController::isReachButNotClaim(int rankid) {
    if (IsClaimRewardRank(rankid)) return false;
    const auto table = dataEvent2Rank();
    const auto rank = table ? table->GetRecordByIndex(static_cast<std::uint16_t>(rankid)) : nullptr;
    return rank && ZSystem::instance()->lazyEventTokens() >= rank->ItemRequired;
}

int LazyEventController::NumOfRewardAvailable() {
    if (*EventStatics::Form != EventStatics::FormOfRanks) return 0;
    const int bestRank = IsUnlockTop3Rank() ? 1 : BestOpenRank;
    return static_cast<int>(std::ranges::count_if(
        GetListRank(), [&](const auto rank) { return rank->RandId >= bestRank && isReachButNotClaim(rank->RandId); }));
}

int LazyEventController::numberTokenToUnlockSecretMode() {
    for (const auto rank : GetListRank())
        if (rank->RandName.find('S') == std::string::npos) return rank->ItemRequired;
    return std::numeric_limits<int>::max();
}

}  // namespace game
