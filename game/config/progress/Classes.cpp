/*
 * Hands the table classes of player progress, from quests and levels to notifications and
 * tutorials, to `Class::List` in a single call. It holds no state and reads no table itself.
 */
#include "game/config/Classes.hpp"

#include "game/config/progress/ConfigABTestRankSystem.hpp"
#include "game/config/progress/ConfigABTestVersion.hpp"
#include "game/config/progress/ConfigAP.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/config/progress/ConfigDailyBonus.hpp"
#include "game/config/progress/ConfigDailyQuest.hpp"
#include "game/config/progress/ConfigEventQuest.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/config/progress/ConfigLimitAds.hpp"
#include "game/config/progress/ConfigNotification.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/config/progress/ConfigQuestMission.hpp"
#include "game/config/progress/ConfigQuestType.hpp"
#include "game/config/progress/ConfigRankIcon.hpp"
#include "game/config/progress/ConfigStoryLine.hpp"
#include "game/config/progress/ConfigTriggerMission.hpp"
#include "game/config/progress/ConfigTriggerRank.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/config/progress/ConfigTutorialEffect.hpp"

namespace game {

// A new progress table needs both its include above and its entry in this list. The compiler
// reports an entry whose include is missing, but a table left out of the list still builds without
// any message from here, so check the two against each other after a change.
void ListProgressTables() {
    Class::List<ConfigABTestRankSystem, ConfigABTestVersion, ConfigAP, ConfigAchievement, ConfigDailyBonus,
                ConfigDailyQuest, ConfigEventQuest, ConfigLevelUp, ConfigLimitAds, ConfigNotification, ConfigQuest,
                ConfigQuestMission, ConfigQuestType, ConfigRankIcon, ConfigStoryLine, ConfigTriggerMission,
                ConfigTriggerRank, ConfigTutorial, ConfigTutorialEffect>();
}

}  // namespace game
