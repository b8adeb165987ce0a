#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// What every zombie is.
class ZombieBase : public Component {
public:
    /// The text id of the shown name of a kind, a `ZombieModel`.
    static int GetStringNameId(int zombietype);
};

}  // namespace game
