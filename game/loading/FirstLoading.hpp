#pragma once

#include "game/loading/Loading.hpp"

namespace game {

/// From the title menu to the world map, once in a run.
class FirstLoading : public Loading {
public:
    explicit FirstLoading(Ref<LoadingManager> runBy);
};

}  // namespace game
