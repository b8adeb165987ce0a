#pragma once

#include <vector>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace engine {
class Material;
class SkinnedRenderer;
}  // namespace engine

namespace game {

struct GearRecord;

/// The sub-meshes of a fighter's body, whose materials show the gear.
enum class PlayerMaterialEnum { Trousers, NotUse, Legs, Trousers_2, Hands, Shouders, Shirt, Head };

/// What a piece of gear looks like, from the PvP bundle; none when that lacks it.
Ref<Material> MaterialOf(const GearRecord& piece);

/// Dresses a fighter's body in these pieces and in nothing else.
void DressInGear(SkinnedRenderer& body, const std::vector<Row<GearRecord>>& gear);

}  // namespace game
