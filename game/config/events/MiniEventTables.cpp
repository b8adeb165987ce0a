/*
 * Answers which rewards a gacha box can give and serves the tables of the gun trial event. The
 * gacha tables are searched row by row, so they need no index and no loading step. The gun trial
 * tables build theirs in OnDataLoaded and look rows up by the same field name. For a gacha box the
 * rewards depend on the box, the way of opening and the count of openings, with a fallback for
 * kinds that have no row for that count.
 */
#include <algorithm>
#include <limits>

#include "game/config/events/ConfigEventGunTrialItemRequired.hpp"
#include "game/config/events/ConfigEventGunTrialReward.hpp"
#include "game/config/events/ConfigForm3GachaBox.hpp"
#include "game/config/events/ConfigForm3GachaReward.hpp"

namespace game {
namespace {

// The `rewardid` whose amounts GetMinMaxPartReward takes into account.
constexpr int GunPieceReward = 400;

using GachaRewards = Rows<ConfigForm3GachaRewardRecord>;

// Gives the end of the list when no row has that kind, so compare the result before using it.
GachaRewards::iterator FindKind(GachaRewards& rewards, int rewardid) {
    return std::find_if(rewards.begin(), rewards.end(), [&](auto reward) { return reward->rewardid == rewardid; });
}

}  // namespace

void ConfigForm3GachaBoxRecord::Describe(ClassList<ConfigForm3GachaBoxRecord>& it) {
    FIELDS(BoxType, bannersprite, boxsprite, boxopensprite, freebytime, freebykillzombies, pricegold, pricetoken,
           maxfree, zombiestepbystep, maxzombie);
}

ConfigForm3GachaBox::ConfigForm3GachaBox() : KConfigDataTable("ConfigForm3GachaBox") {}

Row<ConfigForm3GachaBoxRecord> ConfigForm3GachaBox::GetBoxByType(int type) const {
    return FirstWhere([&](const ConfigForm3GachaBoxRecord& box) { return box.BoxType == type; });
}

void ConfigForm3GachaRewardRecord::Describe(ClassList<ConfigForm3GachaRewardRecord>& it) {
    FIELDS(id, boxid, opentype, opentime, rewardid, min, max, rate);
}

ConfigForm3GachaReward::ConfigForm3GachaReward() : KConfigDataTable("ConfigForm3GachaReward") {}

// Rows for exactly this `opentime` all go in, and every other kind adds its row with the highest
// `opentime`, even one above the number asked for. Asked for 3, with kind A at 1 and 3 and kind B
// at 1 and 5, the list holds A at 3 and then B at 5.
Rows<ConfigForm3GachaRewardRecord> ConfigForm3GachaReward::GetRewardList(int boxid, int opentype, int opentime) const {
    GachaRewards rewards;
    GachaRewards latestOfKind;
    for (const auto row : records) {
        if (row->boxid != boxid || row->opentype != opentype) continue;
        const auto rival = FindKind(latestOfKind, row->rewardid);
        // Exact rows are taken out first, so they never compete as fallbacks. Between fallbacks
        // with equal `opentime` the earlier row stays.
        if (row->opentime == opentime)
            rewards.push_back(row);
        else if (rival == latestOfKind.end())
            latestOfKind.push_back(row);
        else if (row->opentime > (*rival)->opentime)
            *rival = row;
    }
    // A fallback counts only when its kind has no exact row, otherwise that kind would be in the
    // list twice.
    for (const auto row : latestOfKind)
        if (FindKind(rewards, row->rewardid) == rewards.end()) rewards.push_back(row);
    return rewards;
}

// Looks at the box alone, across all ways and times of opening. Rows of 2 to 5 and 1 to 3 give 1
// and 5.
void ConfigForm3GachaReward::GetMinMaxPartReward(int boxid, int& min, int& max) const {
    // Both start at the far ends so that the first matching row replaces them. Without such a row
    // they stay there, and `min` greater than `max` tells the caller so.
    min = std::numeric_limits<int>::max();
    max = std::numeric_limits<int>::min();
    for (const auto row : records) {
        if (row->boxid != boxid || row->rewardid != GunPieceReward) continue;
        min = std::min(min, row->min);
        max = std::max(max, row->max);
    }
}

void ConfigEventGunTrialItemRequiredRecord::Describe(ClassList<ConfigEventGunTrialItemRequiredRecord>& it) {
    FIELDS(RandId, RandName, ItemRequired);
}

ConfigEventGunTrialItemRequired::ConfigEventGunTrialItemRequired()
    : KConfigDataTable("ConfigEventGunTrialItemRequired") {}

void ConfigEventGunTrialItemRequired::OnDataLoaded() { RebuildIndexField("RandId"); }

Row<ConfigEventGunTrialItemRequiredRecord> ConfigEventGunTrialItemRequired::GetRecordByIndex(
    std::uint16_t RandId) const {
    return Find("RandId", RandId);
}

void ConfigEventGunTrialRewardsRecord::Describe(ClassList<ConfigEventGunTrialRewardsRecord>& it) {
    FIELDS(Id, RankId, RewardId, Number, percent);
}

ConfigEventGunTrialReward::ConfigEventGunTrialReward() : KConfigDataTable("ConfigEventGunTrialReward") {}

void ConfigEventGunTrialReward::OnDataLoaded() {
    RebuildIndexField("Id");
    RebuildIndexField("RankId");
}

Rows<ConfigEventGunTrialRewardsRecord> ConfigEventGunTrialReward::GetRecordByRank(std::uint16_t RandId) const {
    return FindAll("RankId", RandId);
}

}  // namespace game
