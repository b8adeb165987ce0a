#include "game/quests/Classes.hpp"

#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventPackObject.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/quests/ZNofitication.hpp"
#include "game/quests/screens/Classes.hpp"

namespace game {

void ListQuestsClasses() {
    Class::List<EventPackObject, DailyQuestManager, EventQuestManager, QuestManager, ZAchievementManager,
                ZNofitication>();
    ListQuestScreenClasses();
}

}  // namespace game
