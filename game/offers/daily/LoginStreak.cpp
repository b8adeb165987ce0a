#include "game/offers/daily/LoginStreak.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigDailyBonus.hpp"

namespace game {

bool LoginStreak::CountVisit(int today) {
    // The date is never further behind for who travels, or sets the device to another time zone.
    constexpr int WidestGapOfZones = 2;
    if (lastDay - WidestGapOfZones <= today && today <= lastDay) return false;

    if (firstDay == 0 || today < firstDay) firstDay = today;
    if (lastDay == 0 || today < lastDay) {
        lastDay = today;
        return lastDay == firstDay;
    }
    firstDay += today - lastDay - 1;
    lastDay = today;
    return true;
}

Row<DailyBonusConfig> DailyBonusOf(int streakDay) {
    const Row<ConfigDailyBonus> opening = ConfigManager::instance()->configDailyBonus();
    if (streakDay <= opening->count()) return opening->GetConfigByDay(streakDay);
    const Row<ConfigDailyBonus> loop = ConfigManager::instance()->configDailyBonusLoop();
    if (loop->count() == 0) return nullptr;
    return loop->GetConfigByDay((streakDay - opening->count() - 1) % loop->count() + 1);
}

}  // namespace game
