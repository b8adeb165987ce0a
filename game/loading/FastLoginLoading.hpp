#pragma once

#include "game/loading/Loading.hpp"

namespace game {

/// The developers' jump into a battle scene: no screens, no sounds, and no wait for the player.
class FastLoginLoading : public Loading {
public:
    explicit FastLoginLoading(Ref<LoadingManager> runBy);
};

}  // namespace game
