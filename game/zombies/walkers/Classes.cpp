#include "game/zombies/walkers/Classes.hpp"

#include "game/zombies/animation/AnimatorEventLayer.hpp"
#include "game/zombies/obstacles/MapHieghtController.hpp"
#include "game/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/zombies/obstacles/ObjTrainDoor.hpp"
#include "game/zombies/obstacles/ObjTube.hpp"
#include "game/zombies/obstacles/ObjWindow.hpp"
#include "game/zombies/obstacles/ObstacleDoor.hpp"
#include "game/zombies/obstacles/ObstacleFence.hpp"
#include "game/zombies/obstacles/ObstaclePrisonDoor.hpp"
#include "game/zombies/obstacles/ObstacleScrollDoor.hpp"
#include "game/zombies/walkers/ZombieWalk.hpp"

namespace game {

void ListWalkerClasses() {
    Class::List<ZombieWalkingBase, ZombieWalk, ZombieMachinist, ZombiePoliceman, AnimatorEvents>();
    Class::List<ObstacleBase, ShakingObstacle, ObstacleDoor, ObstacleFence, ObstaclePrisonDoor, ObstacleScrollDoor>();
    Class::List<SwayingObject, BreakableObject, ObjWindow, ObjTube, ObjTrainDoor, MapHieghtController,
                OBThrowByZombie>();
}

}  // namespace game
