#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/MiniEventInfo.hpp"

namespace game {

/// Runs the live event. It stands in the hub's scene.
class LazyEventController : public Component {
public:
    /// `Active` while the server shows that week.
    static MiniEventStatus GetMiniEventStatus(MiniEventWeek eventweek);

    static void Describe(ClassList<LazyEventController>&) {}
};

}  // namespace game
