#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The burst that some skins add to a shot.
class Eff_BulletBurst_Skin : public Component {
public:
    void Init(const Vec3& /*des*/) { PENDING("aims the burst and takes it back after two seconds"); }
};

}  // namespace game
