#include "game/zombies/body/Classes.hpp"

#include "game/zombies/body/DropPart.hpp"
#include "game/zombies/body/EffectSkillOnPart.hpp"
#include "game/zombies/body/MeshDynamicCutting.hpp"
#include "game/zombies/body/SkinnedMeshPart.hpp"
#include "game/zombies/body/ZombieDissolve.hpp"
#include "game/zombies/body/ZombieHieghtController.hpp"
#include "game/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/zombies/body/ZombieSbApEffControl.hpp"
#include "game/zombies/equipment/ShieldEquipment.hpp"
#include "game/zombies/equipment/ZombieEquipment.hpp"
#include "game/zombies/pool/ZombiePlacement.hpp"
#include "game/zombies/pool/ZombiePoolManager.hpp"
#include "game/zombies/pool/ZombieWayPoint.hpp"

namespace game {

void ListZombieBodyClasses() {
    Class::List<ZombiePartDetectOnHit, MeshDynamicCutting, SkinnedMeshPart, DropPart>();
    Class::List<ZombieDissolve, ZombieHieghtController, ZombieSbApEffControl, EffectSkillOnPart>();
    Class::List<ZombieEquipment, Equipment, ShieldEquipment>();
    Class::List<ZombiePoolManager, ZombiePlacement, ZombieWayPoint>();
}

}  // namespace game
