#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Label;
}

namespace game {

/// The line of an event's screen that says how long the live event still runs. Its last three days are red.
class EventTimeLine {
public:
    /// For each frame; it writes only when a second has passed.
    void Show(Label& line);

private:
    SecondWatch watch;
};

}  // namespace game
