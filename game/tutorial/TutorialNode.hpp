#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Binds a step of the first tutorial to the control that it stands on.
class TutorialNode : public Component {
public:
    void OnClick() { PENDING("counts the click towards its step"); }
};

}  // namespace game
