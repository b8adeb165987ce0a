#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The rings that run along the sonic gun after a shot.
class EF_GunRing_01 : public Component {
public:
    bool testPlay = false;  ///< they start in the next frame

private:
    void OnStart() override { PENDING("runs the rings"); }
};

}  // namespace game
