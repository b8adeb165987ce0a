#pragma once

#include "engine/scene/Template.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/body/Zombie5Part.hpp"

namespace game {
class ZombieBase;
}

/// The heads and limbs that fly off the kinds which lose them.
namespace game::ZombiePartModelData {

// Each makes the five pieces of one model ahead. Those of any other kind are made when it first loses one.
void InitHomeless();
void InitMachinist();
void InitPoliceman();

/// None when there is no such piece.
Ref<Template> GetMesh(ZombieModel zombieModel, Zombie5Part piece);
/// A loose piece from the effect pool, just where the zombie has it now. None when there is no such piece or no zombie.
Ref<SceneObject> LoadModel(ZombieModel zombieModel, Zombie5Part piece, Ref<ZombieBase> zombie);

}  // namespace game::ZombiePartModelData
