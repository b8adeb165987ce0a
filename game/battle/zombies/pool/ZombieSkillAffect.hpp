#pragma once

#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace game {

class ZombieBase;

/// A zombie that an ability reaches; abilities serve the nearest first.
struct ZombieSkillAffect {
    float distance = 0;
    Ref<ZombieBase> zombie;
};

}  // namespace game
