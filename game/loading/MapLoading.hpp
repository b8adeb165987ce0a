#pragma once

#include "game/loading/Loading.hpp"

namespace game {

/// Back to the world map from any scene but the splash. The manager has saved the game before.
class MapLoading : public Loading {
public:
    explicit MapLoading(Ref<LoadingManager> runBy);
};

}  // namespace game
