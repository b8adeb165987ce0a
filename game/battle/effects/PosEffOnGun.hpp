#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Marks the muzzle of a gun's model.
class PosEffOnGun : public Component {
public:
    static void Describe(ClassList<PosEffOnGun>&) {}
};

}  // namespace game
