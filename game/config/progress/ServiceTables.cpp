/*
 * Binds the notification, ad limit and A/B test tables to their columns and answers lookups in
 * them. Loading indexes one key column per table for Find; the two notification lookups by time
 * walk the rows instead. Getters that return a row give none for an unknown key, while those that
 * return a number fall back to 0.
 */
#include "game/config/progress/ConfigABTestRankSystem.hpp"
#include "game/config/progress/ConfigABTestVersion.hpp"
#include "game/config/progress/ConfigLimitAds.hpp"
#include "game/config/progress/ConfigNotification.hpp"
#include "game/config/progress/ConfigStore.hpp"

namespace game {

void NotificationRecord::Describe(ClassList<NotificationRecord>& it) {
    FIELDS(index, title, time, rewardGold, rewardCash);
}

ConfigNotification::ConfigNotification() : KConfigDataTable("ConfigNotification") {}

void ConfigNotification::OnDataLoaded() { RebuildIndexField("index"); }

Row<NotificationRecord> ConfigNotification::GetRecordByIndex(int index) const { return Find("index", index); }

// Reads `time` as a number of days and wants an exact match, so a day between two rows gives none.
// GetRecordByTime reads the same column as an hour.
Row<NotificationRecord> ConfigNotification::GetRecordByOffTime(int day) const {
    return FirstWhere([&](const NotificationRecord& row) { return row.time == day; });
}

// Each row holds from its hour up to the next row's, so the rows must be sorted by time. With rows
// at 8, 12 and 20, hour 13 gets the row of 12. Hour 22 gets the last row, and so does hour 3,
// which carries the evening's row past midnight.
Row<NotificationRecord> ConfigNotification::GetRecordByTime(Date time) const {
    const int hour = time.Parts().hour;
    for (int position = 0; position + 1 < count(); ++position)
        if (RowAt(position)->time <= hour && hour < RowAt(position + 1)->time) return RowAt(position);
    return LastRow();
}

void LimitAdsRecord::Describe(ClassList<LimitAdsRecord>& it) { FIELDS(adsLimitID, adsLimitValue); }

ConfigLimitAds::ConfigLimitAds() : KConfigDataTable("ConfigLimitAds") {}

void ConfigLimitAds::OnDataLoaded() { RebuildIndexField("adsLimitID"); }

Row<LimitAdsRecord> ConfigLimitAds::GetIDAdsRecords(int adsLimitID) const { return Find("adsLimitID", adsLimitID); }

int ConfigLimitAds::GetLimitAdsByID(int adsLimitID) const {
    if (const auto row = GetIDAdsRecords(adsLimitID)) return row->adsLimitValue;
    // A missing limit returns the same 0 as a row that says 0; only this log entry tells them
    // apart.
    Log::Once("{} has no limit {}", GetName(), adsLimitID);
    return 0;
}

void ABTestRankSystemRecord::Describe(ClassList<ABTestRankSystemRecord>& it) {
    FIELDS(Type, EndlessRank, ChallengeRank, DailyQuestRank, MaxGunLevel);
}

ConfigABTestRankSystem::ConfigABTestRankSystem() : KConfigDataTable("ConfigABTestRankSystem") {}

void ConfigABTestRankSystem::OnDataLoaded() { RebuildIndexField("Type"); }

Row<ABTestRankSystemRecord> ConfigABTestRankSystem::GetABTestRankSystemRecord(std::string_view type) const {
    return Find("Type", type);
}

void ConfigABTestVersionRecord::Describe(ClassList<ConfigABTestVersionRecord>& it) { FIELDS(CampaignName, Version); }

ConfigABTestVersion::ConfigABTestVersion() : KConfigDataTable("ConfigABTestVersion") {}

void ConfigABTestVersion::OnDataLoaded() { RebuildIndexField("CampaignName"); }

int ConfigABTestVersion::GetConfigABTestVersion(std::string_view campaignName) const {
    const auto row = Find("CampaignName", campaignName);
    // A campaign without a row gets version 0 with no log entry, so the caller cannot tell it from
    // a row whose version is 0.
    return row ? row->Version : 0;
}

}  // namespace game
