#pragma once

namespace game {

/// Where an event quest's "go" button leads. The missions are numbered as in `DailyQuestAction`.
enum class EventQuestAction {
    NONE,
    ENTER_ANY_MISSION_SKIP_ACCEPT,
    ENTER_ANY_MISSION,
    ENTER_EASY_MISSION,
    ENTER_MEDIUM_MISSION,
    ENTER_HARD_MISSION,
    ENTER_BOSS_MISSION,
    GOTO_CASINO,
};

}  // namespace game
