#include "game/battle/zombies/pool/ZombieWayPoint.hpp"

#include "engine/core/ClassList.hpp"

namespace game {

void ZombieWayPoint::Describe(ClassList<ZombieWayPoint>& it) { FIELDS(ActionType); }

}  // namespace game
