/*
 * Passes the eight body component classes to `Class::List`, four in each call. A component added
 * to this folder needs its include above and its name in one of the two calls.
 */
#include "game/zombies/body/Classes.hpp"

#include "game/zombies/body/DropPart.hpp"
#include "game/zombies/body/EffectSkillOnPart.hpp"
#include "game/zombies/body/MeshDynamicCutting.hpp"
#include "game/zombies/body/SkinnedMeshPart.hpp"
#include "game/zombies/body/ZombieDissolve.hpp"
#include "game/zombies/body/ZombieHieghtController.hpp"
#include "game/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/zombies/body/ZombieSbApEffControl.hpp"

namespace game {

void ListZombieBodyClasses() {
    Class::List<ZombiePartDetectOnHit, MeshDynamicCutting, SkinnedMeshPart, DropPart>();
    Class::List<ZombieDissolve, ZombieHieghtController, ZombieSbApEffControl, EffectSkillOnPart>();
}

}  // namespace game
