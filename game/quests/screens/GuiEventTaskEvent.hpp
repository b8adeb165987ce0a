#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The list of the live event's quests, in the quest screen.
class GuiEventTaskEvent : public Component {
public:
    void Init() { PENDING("makes the rows of the event's quests"); }
    void Show() { PENDING("lists the event's quests"); }

    static void Describe(ClassList<GuiEventTaskEvent>&) {}
};

}  // namespace game
