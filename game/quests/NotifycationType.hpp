#pragma once

namespace game {

/// What a banner announces.
enum class NotifycationType { Quest, DailyQuest, Achievement, EventQuest };

}  // namespace game
