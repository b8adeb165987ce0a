#include "engine/core/Random.hpp"
#include "game/config/events/ConfigLazyEventCtrler.hpp"
#include "game/config/events/ConfigLazyEventRewardTypePct.hpp"
#include "game/config/events/ConfigLazyEventRewardValuePct.hpp"
#include "game/events/LazyEventController.hpp"

namespace game {

namespace {

using KindRow = LazyEventDataPercentRewardTypeRecord;
using AmountRow = LazyEventDataPercentRewardValueRecord;

/// The two chances that must both come true.
struct Chances {
    int first, second;
};

Chances ChancesOf(const KindRow& row, bool isBigWin, bool isFreeUser) {
    if (isBigWin && isFreeUser) return {row.percentDropBigWin_freeUser, row.percentDropBigWin_freeUser_plus};
    if (isBigWin) return {row.percentDropBigWin_paidUser, row.percentDropBigWin_paidUser_plus};
    if (isFreeUser) return {row.percentDrop_freeUser, row.percentDrop_freeUser_plus};
    return {row.percentDrop_paidUser, row.percentDrop_paidUser_plus};
}

int WeightOf(const AmountRow& row, bool isBigWin, bool isFreeUser) {
    if (isBigWin) return isFreeUser ? row.pctDropBigWin4FreeUser : row.pctDropBigWin4PaidUser;
    return isFreeUser ? row.pctDropNormal4FreeUser : row.pctDropNormal4PaidUser;
}

bool ComesTrue(int percent) { return Random::Shared().Below(100) < percent; }

Row<LazyEventDataCrtlerRecord> RowOf(LazyEventController& event, LazyEventCrate crate) {
    if (crate != LazyEventCrate::CHEAP && crate != LazyEventCrate::EPIC) return nullptr;
    const auto table = event.dataEventController();
    return table ? table->RowAt(static_cast<int>(crate)) : nullptr;
}

/// The tables that say what can be in it. Either may be none.
std::pair<Row<ConfigLazyEventRewardTypePct>, Row<ConfigLazyEventRewardValuePct>> ContentsOf(LazyEventController& event,
                                                                                            LazyEventCrate crate) {
    if (crate == LazyEventCrate::CHEAP)
        return {event.dataEventNormalCrate_DropRewardPercent(), event.dataEventNormalCrate_DropValuePercent()};
    return {event.dataEventEpicCrate_DropRewardPercent(), event.dataEventEpicCrate_DropValuePercent()};
}

}  // namespace

bool LazyEventController::IsOnSale(LazyEventCrate crate) {
    const auto [kinds, amounts] = ContentsOf(*this, crate);
    return GetTokensCost(crate) >= 0 && kinds && !kinds->isEmpty() && amounts && !amounts->isEmpty();
}

int LazyEventController::GetTokensCost(LazyEventCrate crate) {
    const auto row = RowOf(*this, crate);
    return row ? row->tokensNeed : -1;
}

int LazyEventController::GetMaxTimeOpenToGetBigWin(LazyEventCrate crate) {
    const auto row = RowOf(*this, crate);
    return row ? row->bigWinInloop : -1;
}

std::string LazyEventController::GetCrateName(LazyEventCrate crate) {
    const auto row = RowOf(*this, crate);
    return row ? row->name : "";
}

bool LazyEventController::isRoundBigWin(LazyEventCrate crate, int historyOpenCrateCounter) {
    return isRoundBigWin_WithCounter(crate, historyOpenCrateCounter) != 0;
}

int LazyEventController::isRoundBigWin_WithCounter(LazyEventCrate crate, int historyOpenCrateCounter) {
    const int period = GetMaxTimeOpenToGetBigWin(crate);
    if (period <= 0 || historyOpenCrateCounter % period != 0) return 0;
    return historyOpenCrateCounter / period;
}

std::optional<std::vector<LazyEventReward>> LazyEventController::GetRewards(LazyEventCrate crate,
                                                                            int userHistoryOpenCrateCounter,
                                                                            bool isEventFreeUser, bool isOwnGunM4Event,
                                                                            bool isOwnGunSonicGunEvent) {
    const auto [kinds, amounts] = ContentsOf(*this, crate);
    if (!kinds || !amounts) return std::nullopt;
    return GetRewardsByCrate(*kinds, *amounts, isRoundBigWin_WithCounter(crate, userHistoryOpenCrateCounter),
                             isEventFreeUser, isOwnGunM4Event, isOwnGunSonicGunEvent);
}

std::optional<std::vector<LazyEventReward>> LazyEventController::GetRewardsByCrate(
    const ConfigLazyEventRewardTypePct& kinds, const ConfigLazyEventRewardValuePct& amounts,
    int isRoundBigWin_WithCounter, bool isEventFreeUser, bool isOwnFarmSkin, bool isOwnPaySkin) {
    const bool isBigWin = isRoundBigWin_WithCounter != 0;

    std::vector<LazyEventRewardEnum> chosen;
    for (const auto row : kinds) {
        const auto kind = static_cast<LazyEventRewardEnum>(row->rewardId);
        if (isOwnFarmSkin && kind == LazyEventRewardEnum::FARM_SKIN) continue;
        if (isOwnPaySkin && kind == LazyEventRewardEnum::PAY_SKIN) continue;
        const auto [first, second] = ChancesOf(*row, isBigWin, isEventFreeUser);
        if (ComesTrue(first) && ComesTrue(second)) chosen.push_back(kind);
    }
    if (chosen.empty()) return std::nullopt;

    std::vector<LazyEventReward> rewards;
    for (const LazyEventRewardEnum kind : chosen) {
        const int draw = Random::Shared().Below(100);
        int sum = 0;
        for (const auto row : amounts) {
            if (row->rewardId != static_cast<int>(kind)) continue;
            sum += WeightOf(*row, isBigWin, isEventFreeUser);
            if (draw >= sum) continue;
            rewards.push_back({kind, isBigWin ? row->valueDropBigWin : row->valueDropNormal, ""});
            break;
        }
    }
    return rewards;
}

}  // namespace game
