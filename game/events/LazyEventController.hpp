#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/MiniEventInfo.hpp"

namespace game {

/// Runs the live event. It stands in the hub's scene.
class LazyEventController : public Component {
public:
    static MiniEventStatus GetMiniEventStatus(MiniEventWeek /*eventweek*/) {
        PENDING("asks the remote configuration whether that week is running");
        return MiniEventStatus::Finished;
    }

    static void Describe(ClassList<LazyEventController>&) {}
};

}  // namespace game
