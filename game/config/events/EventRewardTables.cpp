/*
 * Connects the reward tables of the events with their rows and answers lookups in them. Each table
 * passes its own name to the base class, and its row type lists its fields in Describe. Once the
 * rows are loaded, OnDataLoaded builds an index on a key field, and the lookup then asks for that
 * same field, so lookups depend on the loading step having run. The field names are plain strings
 * that the compiler does not check: renaming a key means changing the field list, the index and
 * the lookup together.
 */
#include "game/config/events/ConfigGeneralEvent.hpp"
#include "game/config/events/ConfigLazyEvent2ItemRequired.hpp"
#include "game/config/events/ConfigLazyEvent2Reward.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeReward.hpp"
#include "game/config/events/ConfigLazyEventCtrler.hpp"
#include "game/config/events/ConfigLazyEventRewardTypePct.hpp"
#include "game/config/events/ConfigLazyEventRewardValuePct.hpp"
#include "game/framework/CDebug.hpp"

namespace game {

void LazyEventDataCrtlerRecord::Describe(ClassList<LazyEventDataCrtlerRecord>& it) {
    FIELDS(index, name, tokensNeed, bigWinInloop);
}

// The label in the log differs from the name of this type, so search the log for the label as
// written here.
void LazyEventDataCrtlerRecord::PrintDebug() const {
    CDebug::Log("EventHalloween16DataCrtlerRecord: Index={}; Name={}; TokensNeed={}; BigWinInLoop={}", index, name,
                tokensNeed, bigWinInloop);
}

ConfigLazyEventCtrler::ConfigLazyEventCtrler() : KConfigDataTable("ConfigLazyEventCtrler") {}

void ConfigLazyEventCtrler::OnDataLoaded() {
    RebuildIndexField("index");
    // Writes one log line for each crate at loading, which shows the values the game really works
    // with.
    for (const auto crate : records) crate->PrintDebug();
}

Row<LazyEventDataCrtlerRecord> ConfigLazyEventCtrler::GetRecordByIndex(int index) const { return Find("index", index); }

// The eight chances are four pairs: normal and big win, each for free and for paying users, each
// with its "plus" partner for the second draw.
void LazyEventDataPercentRewardTypeRecord::Describe(ClassList<LazyEventDataPercentRewardTypeRecord>& it) {
    FIELDS(index, rewardId, percentDrop_freeUser, percentDrop_freeUser_plus, percentDrop_paidUser,
           percentDrop_paidUser_plus, percentDropBigWin_freeUser, percentDropBigWin_freeUser_plus,
           percentDropBigWin_paidUser, percentDropBigWin_paidUser_plus);
}

ConfigLazyEventRewardTypePct::ConfigLazyEventRewardTypePct() : KConfigDataTable("ConfigLazyEventRewardTypePct") {}

void ConfigLazyEventRewardTypePct::OnDataLoaded() { RebuildIndexField("index"); }

Row<LazyEventDataPercentRewardTypeRecord> ConfigLazyEventRewardTypePct::GetRecordByIndex(int index) const {
    return Find("index", index);
}

// Free and paying users differ only in the shares. The amount of a row is the same for both, with
// one amount for normal drops and another for big wins.
void LazyEventDataPercentRewardValueRecord::Describe(ClassList<LazyEventDataPercentRewardValueRecord>& it) {
    FIELDS(index, rewardId, pctDropNormal4FreeUser, pctDropNormal4PaidUser, valueDropNormal, pctDropBigWin4FreeUser,
           pctDropBigWin4PaidUser, valueDropBigWin);
}

ConfigLazyEventRewardValuePct::ConfigLazyEventRewardValuePct() : KConfigDataTable("ConfigLazyEventRewardValuePct") {}

void ConfigLazyEventRewardValuePct::OnDataLoaded() { RebuildIndexField("index"); }

Row<LazyEventDataPercentRewardValueRecord> ConfigLazyEventRewardValuePct::GetRecordByIndex(int index) const {
    return Find("index", index);
}

void ConfigLazyEvent2ItemRequiredRecord::Describe(ClassList<ConfigLazyEvent2ItemRequiredRecord>& it) {
    FIELDS(RandId, RandName, ItemRequired);
}

ConfigLazyEvent2ItemRequired::ConfigLazyEvent2ItemRequired() : KConfigDataTable("ConfigLazyEvent2ItemRequired") {}

void ConfigLazyEvent2ItemRequired::OnDataLoaded() { RebuildIndexField("RandId"); }

Row<ConfigLazyEvent2ItemRequiredRecord> ConfigLazyEvent2ItemRequired::GetRecordByIndex(std::uint16_t RandId) const {
    return Find("RandId", RandId);
}

void ConfigLazyEvent2RewardsRecord::Describe(ClassList<ConfigLazyEvent2RewardsRecord>& it) {
    FIELDS(Id, RankId, RewardId, Number);
}

ConfigLazyEvent2Reward::ConfigLazyEvent2Reward() : KConfigDataTable("ConfigLazyEvent2Reward") {}

// Two indexes are built, but the lookup by rank uses only the one on RankId.
void ConfigLazyEvent2Reward::OnDataLoaded() {
    RebuildIndexField("Id");
    RebuildIndexField("RankId");
}

// The argument is compared with RankId, whatever its own name suggests. Several rows may share a
// rank, one for each reward, so the result is a list and not a single row.
Rows<ConfigLazyEvent2RewardsRecord> ConfigLazyEvent2Reward::GetRecordByRank(std::uint16_t RandId) const {
    return FindAll("RankId", RandId);
}

void ConfigLazyEventBossChallengeRewardRecord::Describe(ClassList<ConfigLazyEventBossChallengeRewardRecord>& it) {
    FIELDS(RankId, Score, RewardId, Number);
}

ConfigLazyEventBossChallengeReward::ConfigLazyEventBossChallengeReward()
    : KConfigDataTable("ConfigLazyEventBossChallengeReward") {}

void ConfigLazyEventBossChallengeReward::OnDataLoaded() { RebuildIndexField("RankId"); }

// Unlike the rewards by rank above, this gives a single row, so a rank here stands for one reward
// and its number.
Row<ConfigLazyEventBossChallengeRewardRecord> ConfigLazyEventBossChallengeReward::GetConfigById(
    std::uint16_t rankid) const {
    return Find("RankId", rankid);
}

void ConfigGeneralEventRecord::Describe(ClassList<ConfigGeneralEventRecord>& it) {
    FIELDS(EventId, StepToGetGun, GunId);
}

ConfigGeneralEvent::ConfigGeneralEvent() : KConfigDataTable("ConfigGeneralEvent") {}

void ConfigGeneralEvent::OnDataLoaded() { RebuildIndexField("EventId"); }

// The key is a text here, not a number as in the other tables of this group.
Row<ConfigGeneralEventRecord> ConfigGeneralEvent::GetConfigGeneralEventRecord(std::string_view eventId) const {
    return Find("EventId", eventId);
}

}  // namespace game
