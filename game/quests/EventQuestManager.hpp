#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/quests/EventQuestType.hpp"

namespace game {

/// Keeps the quests of the live event. It stands in the hub's scene.
class EventQuestManager : public Component {
public:
    static constexpr int AnyObject = -1;

    void Init(bool /*isReset*/) { PENDING("builds the event's quests"); }

    /// Adds to the open quests of this type and object, while the event runs.
    void Counter(EventQuestType /*type*/, int /*count*/, int /*objectid*/) { PENDING("counts for the event's quests"); }

    int CountFinishedQuestButNotClaimed() {
        PENDING("counts the event's quests that are done and not claimed");
        return 0;
    }

    static void Describe(ClassList<EventQuestManager>&) {}
};

}  // namespace game
