#include "game/quests/Classes.hpp"

#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/quests/ZNofitication.hpp"
#include "game/quests/event_screens/EventIconOnMapController.hpp"
#include "game/quests/event_screens/EventItemController.hpp"
#include "game/quests/event_screens/EventNotyPopupController.hpp"
#include "game/quests/event_screens/EventPackObject.hpp"
#include "game/quests/event_screens/GuiRecommendPackController.hpp"
#include "game/quests/screens/Classes.hpp"

namespace game {

void ListQuestsClasses() {
    Class::List<DailyQuestManager, EventQuestManager, QuestManager, ZAchievementManager, ZNofitication>();
    Class::List<EventIconOnMapController, EventItemController, EventNotiPopup, EventNotyPopupController,
                EventPackObject, GuiRecommendPackController, GuiRecommendPackEvent>();
    ListQuestScreenClasses();
}

}  // namespace game
