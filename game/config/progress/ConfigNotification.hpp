#pragma once

#include <string>

#include "engine/core/Date.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct NotificationRecord {
    int index = 0;
    std::string title;
    int time = 0;  ///< in the recall table days away, in the daily table an hour, rising
    int rewardGold = 0, rewardCash = 0;

    static void Describe(ClassList<NotificationRecord>& it);
};

/// The rewards that notifications promise.
class ConfigNotification : public KConfigDataTable<NotificationRecord> {
public:
    ConfigNotification();

    /// May be none.
    Row<NotificationRecord> GetRecordByIndex(int index) const;

    /// The row of exactly that many days away, or none.
    Row<NotificationRecord> GetRecordByOffTime(int day) const;

    /// The row whose hour came last; the day's last row holds through the night. None when the table is empty.
    Row<NotificationRecord> GetRecordByTime(Date time) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
