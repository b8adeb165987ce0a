#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class ZombieBase;

/// The bullet that the camera rides in the replay of the sniper's last shot.
class SniperBullet : public Component {
public:
    void Init(const Vec3& /*des*/, Ref<ZombieBase> /*zombie*/) { PENDING("runs the replay"); }
};

}  // namespace game
