#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The popup that shows what a new rank unlocks.
class UnlockItemUI : public Component {
public:
    Ref<SceneObject> allGo;  ///< all that is seen of it

    static void CallShow() { PENDING("queues the rank-up popup"); }
};

}  // namespace game
