#include "game/map/points/MapNews.hpp"

#include <algorithm>

#include "game/config/progress/AchievementRecord.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"

namespace game {

int CountAchievementsToClaim() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const UserData& profile = *hub->userData;
    int count = 0;
    for (const auto& [type, progress] : profile.currAchievementData) {
        const Row<AchievementRecord> current = hub->achievementManager->GetCurrAchievementByType(type);
        if (!current || progress < current->counter()) continue;
        if (std::ranges::count(profile.listAchievedId, current->achievementId) == 0) ++count;
    }
    return count;
}

int CountQuestsToClaim() {
    return ZSystem::instance()->dailyQuestManager->CountFinishedQuestButNotClaimed() +
           GuiQuestEvent::NumberOfQuestComplete();
}

bool AreDailyQuestsNew() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->userData->dailyQuestNewFeature && hub->level() >= *ZDefine::MAX_DAILY_MISSION_SHOW;
}

bool IsNewGunOnSale() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub->idGunSale() != 0 && !hub->CheckHaveGun(hub->idGunSale());
}

std::string BadgeOfCount(int count) { return count > 0 ? std::to_string(count) : ""; }

}  // namespace game
