#pragma once

#include <optional>

#include "game/battle/zombies/ZombiePart.hpp"
#include "game/battle/zombies/body/MeshDynamicCutting.hpp"
#include "game/battle/zombies/body/ModelStatus.hpp"

/// The one table of which pieces each variant of a model has lost, read both ways.
namespace game::ZombieMeshPartConfig {

MeshDynamicCutting::charactorPart MechanicMeshPart(ModelStatus status);

/// The variant for these lost parts. None when nothing is lost, or anything but head and limbs, or both segments of a
/// limb, or more pieces than there is a variant for.
std::optional<ModelStatus> StatusWithout(ZombiePart misspart);

}  // namespace game::ZombieMeshPartConfig
