#pragma once

#include "engine/ui/Button.hpp"
#include "game/Game.hpp"

namespace game {

/// Switches a button on or off and shows that. `SetOn` alone does not, while the button's object is inactive.
inline void SwitchButton(Button& button, bool on) {
    button.SetOn(on);
    button.SetNormalSprite(std::string(button.normalSprite));
}

}  // namespace game
