/*
 * Applies the rules of the climb to state that is kept elsewhere: tiers and score with the
 * season's manager, position and finished flag in the profile, with a separate set for PvP.
 * Claiming moves the position from the last tier toward 1, and at 1 sets the finished flag
 * instead. Position corrects a stored place that the ladder does not have, so it is called before
 * the tiers are indexed.
 */
#include "game/seasons/tiers/TierLadder.hpp"

#include <algorithm>

#include "game/config/ConfigManager.hpp"
#include "game/config/seasons/ConfigTierRankingReward.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"

namespace game {
namespace {

bool IsPvP(RegionMissionType season) { return season == RegionMissionType::PvP; }

PersonalTierRanking& RankingOf(RegionMissionType season) {
    ZSystem& hub = *ZSystem::instance();
    return IsPvP(season) ? hub.pvpManager().tierRanking : hub.worldOpsManager().tierRanking;
}

// The reference leads into the profile, so Restart, Position and Claim change the stored value
// itself.
int& PositionOf(RegionMissionType season) {
    UserData& profile = Profile();
    return IsPvP(season) ? profile.curTierRanking_PvP : profile.curTierRanking;
}

bool& FinishedFlagOf(RegionMissionType season) {
    UserData& profile = Profile();
    return IsPvP(season) ? profile.isFinishPersonalTierRanking_PvP : profile.isFinishPersonalTierRanking;
}

}  // namespace

void TierLadder::Build() const {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const auto table = IsPvP(season) ? tables->configTierRankingReward_PvP() : tables->configTierRankingReward();
    // Without a table the ladder has no tiers; Position then answers 0 and NextTier null.
    RankingOf(season).Init(table ? table->records : Rows<TierRankingRewardRecord>());
}

void TierLadder::Restart() const {
    // 0 is no place on the ladder, so the next call of Position turns it into the last one, 20 on
    // a ladder of 20 tiers.
    PositionOf(season) = 0;
    FinishedFlagOf(season) = false;
}

const PersonalTierRanking& TierLadder::Ranking() const { return RankingOf(season); }

int TierLadder::Score() const {
    ZSystem& hub = *ZSystem::instance();
    return IsPvP(season) ? hub.pvpManager().GetCurPvPScore() : hub.worldOpsManager().GetCurWorldOpsScore();
}

bool TierLadder::IsFinished() const { return FinishedFlagOf(season); }

int TierLadder::Position() const {
    const int lowest = static_cast<int>(Ranking().tiers.size());
    if (lowest == 0) return 0;
    int& position = PositionOf(season);
    if (position < 1 || position > lowest) position = lowest;
    return position;
}

const PersonalTier* TierLadder::NextTier() const {
    const int position = Position();
    return position > 0 ? &Ranking().tiers[static_cast<std::size_t>(position - 1)] : nullptr;
}

int TierLadder::LowerScore() const {
    // Positions count from 1 but indexes from 0, so the position used as an index finds the tier
    // just below: at 5 of 20, index 5 holds the sixth tier, claimed last. At 20 there is none,
    // hence 0.
    const auto claimedLast = static_cast<std::size_t>(Position());
    return claimedLast < Ranking().tiers.size() ? Ranking().tiers[claimedLast].dna : 0;
}

bool TierLadder::CanClaim() const {
    const PersonalTier* next = NextTier();
    return next && !IsFinished() && Season::Of(season).IsSettled() && Score() >= next->dna;
}

bool TierLadder::Claim() const {
    if (!CanClaim()) return false;
    // Copied before the climb, since NextTier answers another tier once the position has moved.
    const std::vector<EventReward> rewards = NextTier()->rewards;
    if (Position() == 1) {
        // The position stays at 1, and it is this flag that keeps CanClaim from granting the best
        // tier again.
        FinishedFlagOf(season) = true;
    } else {
        --PositionOf(season);
    }
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->lazyEventController->GiveEventReward(rewards);
    // Comes last, so that the save follows both the climb and the rewards.
    SaveOnDevice(*hub);
    return true;
}

}  // namespace game
