#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The burst that some skins add to a shot. It goes back to the effect pool after two seconds.
class Eff_BulletBurst_Skin : public Component {
public:
    void Init(const Vec3& des);

    static void Describe(ClassList<Eff_BulletBurst_Skin>&) {}
};

}  // namespace game
