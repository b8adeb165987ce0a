#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/GuiManager.hpp"

namespace engine {
class Image;
}

namespace game {

/// The screen of the running event.
class EventController : public Component {
public:
    static void ShowEvent() { GuiManager::instance()->Open(ScreenId::eventController); }

    Ref<Image> iconEventTex;  ///< the picture of the item that zombies drop; may be none

    /// The sprite of the event's token.
    static std::string TokenSpriteName() {
        PENDING("names the token that the event's screen shows");
        return "token";
    }
};

}  // namespace game
