#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The screen that lists the achievements and pays their rewards.
class GuiAchievementEvent : public Component {
public:
    void Show() { PENDING("opens the screen and fills its rows"); }
    void Hide() { PENDING("returns the rows and closes the screen"); }
};

}  // namespace game
