/*
 * Passes the zombies' body classes to `Class::List` in two groups of four. The headers are
 * included because the class names are used as template arguments here, and nothing is listed
 * until `ListZombieBodyClasses` is called.
 */
#include "game/battle/zombies/body/Classes.hpp"

#include "game/battle/zombies/body/DropPart.hpp"
#include "game/battle/zombies/body/EffectSkillOnPart.hpp"
#include "game/battle/zombies/body/MeshDynamicCutting.hpp"
#include "game/battle/zombies/body/SkinnedMeshPart.hpp"
#include "game/battle/zombies/body/ZombieDissolve.hpp"
#include "game/battle/zombies/body/ZombieHieghtController.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/body/ZombieSbApEffControl.hpp"

namespace game {

void ListZombieBodyClasses() {
    Class::List<ZombiePartDetectOnHit, MeshDynamicCutting, SkinnedMeshPart, DropPart>();
    Class::List<ZombieDissolve, ZombieHieghtController, ZombieSbApEffControl, EffectSkillOnPart>();
}

}  // namespace game
