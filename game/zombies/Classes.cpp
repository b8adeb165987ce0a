/*
 * Hands the component types of the zombie module to the engine's class list in one call. The
 * headers above are there to make the named types known, so a new type needs both its header and
 * its name here.
 */
#include "game/zombies/Classes.hpp"

#include "game/zombies/TargetPositionZombie.hpp"
#include "game/zombies/ZombieBase.hpp"
#include "game/zombies/animation/AnimatorEventLayer.hpp"
#include "game/zombies/equipment/ShieldEquipment.hpp"
#include "game/zombies/equipment/ZombieEquipment.hpp"
#include "game/zombies/obstacles/MapHieghtController.hpp"
#include "game/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/zombies/obstacles/ObjTrainDoor.hpp"
#include "game/zombies/obstacles/ObjTube.hpp"
#include "game/zombies/obstacles/ObjWindow.hpp"
#include "game/zombies/obstacles/ObstacleDoor.hpp"
#include "game/zombies/obstacles/ObstacleFence.hpp"
#include "game/zombies/obstacles/ObstaclePrisonDoor.hpp"
#include "game/zombies/obstacles/ObstacleScrollDoor.hpp"
#include "game/zombies/pool/ZombiePlacement.hpp"
#include "game/zombies/pool/ZombiePoolManager.hpp"
#include "game/zombies/pool/ZombieWayPoint.hpp"

namespace game {

void ListZombieClasses() {
    Class::List<TargetPositionZombie, ZombieBase>();
    // Some listed types, such as AnimatorEvents here and ShakingObstacle and BreakableObject
    // below, have no header of their own name among the includes. They come in with the others, so
    // an include that looks spare may still be needed.
    Class::List<ZombieEquipment, Equipment, ShieldEquipment, AnimatorEvents>();
    Class::List<ZombiePoolManager, ZombiePlacement, ZombieWayPoint>();
    Class::List<ObstacleBase, ShakingObstacle, ObstacleDoor, ObstacleFence, ObstaclePrisonDoor, ObstacleScrollDoor>();
    Class::List<SwayingObject, BreakableObject, ObjWindow, ObjTube, ObjTrainDoor, MapHieghtController,
                OBThrowByZombie>();
}

}  // namespace game
