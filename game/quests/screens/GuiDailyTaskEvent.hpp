#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The list of today's quests, in the quest screen.
class GuiDailyTaskEvent : public Component {
public:
    void Init() { PENDING("makes the rows of the daily quests"); }
    void Show() { PENDING("lists the daily quests"); }

    static void Describe(ClassList<GuiDailyTaskEvent>&) {}
};

}  // namespace game
