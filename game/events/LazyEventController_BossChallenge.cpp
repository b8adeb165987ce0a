#include <algorithm>

#include "engine/core/Random.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeBiasHealth.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeReward.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/FrankensteinEvent.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

namespace {

constexpr int DefaultGun = 1;

/// The battle so many rows after the given one, in a table whose ends meet; 0 without that battle.
int BattleBeside(const Row<ConfigBattle>& battles, int battleid, int step) {
    if (!battles) return 0;
    const int count = battles->count();
    for (int i = 0; i < count; ++i)
        if (battles->RowAt(i)->battleInfoID == battleid)
            return battles->RowAt((i + step + count) % count)->battleInfoID;
    return 0;
}

}  // namespace

int LazyEventController::GetRandomBattleFrankenstein() {
    const auto battles = configBattleFrankenstein();
    if (!battles || battles->isEmpty()) return 0;
    return battles->RowAt(Random::Shared().Below(battles->count()))->battleInfoID;
}

int LazyEventController::GetNextBattleFrankenstein(int battleid) {
    return BattleBeside(configBattleFrankenstein(), battleid, 1);
}

int LazyEventController::GetPreBattleFrankenstein(int battleid) {
    return BattleBeside(configBattleFrankenstein(), battleid, -1);
}

std::optional<int> LazyEventController::GetZombieBiasHealthBattleFrankenstein() {
    const auto factors = configBattleFrankensteinBiasHealth();
    if (!factors) return std::nullopt;

    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    int gun = DefaultGun, level = 1;
    if (const auto first = guns->GetConfigByID(GunInSlot(FirstSlot))) gun = first->idItem, level = first->levelUnlock;
    if (const auto second = guns->GetConfigByID(GunInSlot(SecondSlot)); second && second->levelUnlock > level)
        gun = second->idItem;

    auto factor = factors->GetConfigById(gun);
    if (!factor) factor = factors->GetConfigById(DefaultGun);
    return factor ? std::optional(factor->BiasHealth) : std::nullopt;
}

int LazyEventController::GetFrankensteinScoreByKillZombie(int zombieid) {
    constexpr int ChallengeBoss = 32609;
    return zombieid == ChallengeBoss ? 10 : 1;
}

std::vector<Row<ConfigLazyEventBossChallengeRewardRecord>> LazyEventController::GetFrankensteinRewardList() {
    const auto table = bossChallengeReward();
    return table ? table->records : Rows<ConfigLazyEventBossChallengeRewardRecord>();
}

Row<ConfigLazyEventBossChallengeRewardRecord> LazyEventController::GetFrankensteinRewardById(int rankid) {
    const auto table = bossChallengeReward();
    return table ? table->GetConfigById(static_cast<std::uint16_t>(rankid)) : nullptr;
}

int LazyEventController::GetMaxRankRewardFrankensteinReward() {
    const auto table = bossChallengeReward();
    return table ? table->count() : 0;
}

int LazyEventController::GetCurRankReachedFrankensteinEvent(int curScore) {
    int reached = 0;
    for (const auto rank : GetFrankensteinRewardList()) {
        if (rank->Score > curScore) break;
        reached = rank->RankId;
    }
    return reached;
}

int LazyEventController::GetIndexFrankensteinRewardId(LazyEventRewardEnum reward) {
    for (const auto rank : GetFrankensteinRewardList())
        if (rank->RewardId == static_cast<int>(reward)) return rank->RankId;
    return -1;
}

bool LazyEventController::IsClaimFrankensteinAtRank(int rank) const {
    return std::ranges::count(Profile().claimRewardFrankensteinEvent, rank) > 0;
}

void LazyEventController::SetClaimFrankensteinRewardRank(int rankid) {
    Profile().claimRewardFrankensteinEvent.push_back(rankid);
}

void LazyEventController::GetRewardFrankensteinEvent(int rankId) {
    if (rankId == -1) return;
    if (const auto record = GetFrankensteinRewardById(rankId)) GiveRewardFrankenstein(record);
    SetClaimFrankensteinRewardRank(rankId);
}

void LazyEventController::ForceGetRewardFromFrankEvent(LazyEventRewardEnum reward) {
    InitHalloweenFrankRewards();
    GetRewardFrankensteinEvent(GetIndexFrankensteinRewardId(reward));
    if (const Ref<GuiManager> screens = GuiManager::instance()) screens->frankensteinEvent->UpdateFrankRewards();
}

}  // namespace game
