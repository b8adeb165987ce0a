#pragma once

#include <vector>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace engine {
class SkinnedRenderer;
}

namespace game {

struct GearRecord;

/// The sub-meshes of a fighter's body, whose materials show the gear.
enum class PlayerMaterialEnum { Trousers, NotUse, Legs, Trousers_2, Hands, Shouders, Shirt, Head };

/// Dresses a fighter's body in these pieces, whose materials come in the PvP bundle, and in nothing else.
void DressInGear(SkinnedRenderer& body, const std::vector<Row<GearRecord>>& gear);

}  // namespace game
