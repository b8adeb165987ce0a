#pragma once

namespace game {

/// Where a daily quest's "go" button leads.
enum class DailyQuestAction {
    NONE,
    ENTER_ANY_MISSION_SKIP_ACCEPT,  ///< to the pre-battle screen, where boosts and armour are chosen
    ENTER_ANY_MISSION,
    ENTER_EASY_MISSION,
    ENTER_MEDIUM_MISSION,
    ENTER_HARD_MISSION,
    ENTER_BOSS_MISSION,
    OPEN_CASINO,
    OPEN_WEAPON,
    OPEN_STORE,
    OPEN_ACHIEVEMENT,
    OPEN_QUEST,
    OPEN_SETTING,
    INVITE_FRIEND,
    USE_FREE_GOLD,
};

}  // namespace game
