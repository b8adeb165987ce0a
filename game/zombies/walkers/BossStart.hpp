#pragma once

#include "game/zombies/ZombieBase.hpp"

namespace game {

/// What every armoured boss does when its action starts: it gets its row's armour, has no weak part yet, and its bar
/// takes the place of the mission's progress. `indicator` marks the weak parts to come, and may be none.
void StartBossFight(ZombieBase& boss, bool armourRegeneratesAlone, Ref<SceneObject> indicator);

}  // namespace game
