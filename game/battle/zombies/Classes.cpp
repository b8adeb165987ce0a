#include "game/battle/zombies/Classes.hpp"

#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/animation/AnimatorEventLayer.hpp"
#include "game/battle/zombies/equipment/ShieldEquipment.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/obstacles/MapHieghtController.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/battle/zombies/obstacles/ObjTrainDoor.hpp"
#include "game/battle/zombies/obstacles/ObjTube.hpp"
#include "game/battle/zombies/obstacles/ObjWindow.hpp"
#include "game/battle/zombies/obstacles/ObstacleDoor.hpp"
#include "game/battle/zombies/obstacles/ObstacleFence.hpp"
#include "game/battle/zombies/obstacles/ObstaclePrisonDoor.hpp"
#include "game/battle/zombies/obstacles/ObstacleScrollDoor.hpp"
#include "game/battle/zombies/obstacles/TopplingObject.hpp"
#include "game/battle/zombies/pool/ZombiePlacement.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/battle/zombies/pool/ZombieWayPoint.hpp"

namespace game {

void ListZombieClasses() {
    Class::List<TargetPositionZombie, ZombieBase>();
    Class::List<ZombieEquipment, Equipment, ShieldEquipment, AnimatorEvents>();
    Class::List<ZombiePoolManager, ZombiePlacement, ZombieWayPoint>();
    Class::List<ObstacleBase, ShakingObstacle, ObstacleDoor, ObstacleFence, ObstaclePrisonDoor, ObstacleScrollDoor>();
    Class::List<SwayingObject, BreakableObject, ObjWindow, ObjTube, ObjTrainDoor, TopplingObject, MapHieghtController,
                OBThrowByZombie>();
}

}  // namespace game
