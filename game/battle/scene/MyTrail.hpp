#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class GunController;
class ZombiePartDetectOnHit;

/// The auto-aim gun's shot, which homes on a part and hits when it arrives.
class MyTrail : public Component {
public:
    void Init(Ref<GunController> /*gun*/, Ref<ZombiePartDetectOnHit> /*part*/, const Vec3& /*des*/,
              bool /*freezebyskin*/) {
        PENDING("flies the homing trail");
    }
};

}  // namespace game
