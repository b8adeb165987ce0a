#include "game/quests/screens/Classes.hpp"

#include "game/quests/screens/AchievementItem.hpp"
#include "game/quests/screens/GuiDailyTaskEvent.hpp"
#include "game/quests/screens/GuiDailyTaskItem.hpp"
#include "game/quests/screens/GuiEventTaskEvent.hpp"
#include "game/quests/screens/GuiEventTaskItem.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/quests/screens/GuiQuestItem.hpp"
#include "game/quests/screens/GuiQuestItemSimple.hpp"
#include "game/quests/screens/GuiSkipQuestController.hpp"
#include "game/quests/screens/GuiSkipQuestEvent.hpp"
#include "game/quests/screens/SkullLevel.hpp"
#include "game/quests/screens/TaskItem.hpp"
#include "game/quests/screens/ZRecommend.hpp"

namespace game {

void ListQuestScreenClasses() {
    Class::List<GuiQuestEvent, GuiQuestItem, GuiQuestItemSimple, GuiSkipQuestController, GuiSkipQuestEvent, SkullLevel,
                SkullLevelItem, ZRecommend>();
    Class::List<AchievementItem, GuiDailyTaskEvent, GuiDailyTaskItem, GuiEventTaskEvent, GuiEventTaskItem, TaskItem>();
}

}  // namespace game
