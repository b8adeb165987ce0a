#include "game/map/points/MapNews.hpp"

#include <algorithm>

#include "game/config/progress/AchievementRecord.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"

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
    const Ref<ZSystem> hub = ZSystem::instance();
    int count = hub->dailyQuestManager->CountFinishedQuestButNotClaimed();
    if (!hub->userData->questMissionData) return count;
    for (const auto& [id, quest] : *hub->userData->questMissionData) {
        const bool hasGrown = quest.oldCounter < quest.currCounter;
        if (quest.currCounter >= quest.counterObjective && hasGrown && !quest.rewarded) ++count;
    }
    return count;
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
