#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

/// The form from which the player writes to the makers.
class CustomerSupport : public Component {
public:
    void Show() {
        PENDING("shows the form in the stand-in's place");
        GuiManager::instance()->Open(ScreenId::customerSupport);
    }
};

}  // namespace game
