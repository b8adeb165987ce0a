#pragma once

#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "game/Game.hpp"
#include "game/quests/DailyQuestData.hpp"
#include "game/quests/QuestData.hpp"

namespace game {

/// The box on the world map that recommends a task.
class ZRecommend {
public:
    static void ShowDailyRecommend(const std::vector<DailyQuestData>& /*quests*/) { PENDING("shows a daily quest"); }
    static void ShowMainReCommend(const OrderedMap<int, QuestData>& /*quests*/) { PENDING("shows a main quest"); }
    static void HideRecommend() { PENDING("hides the recommended task"); }
};

}  // namespace game
