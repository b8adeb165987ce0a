#include "game/battle/effects/DestroyThisTimed.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"

namespace game {

void DestroyThisTimed::Describe(ClassList<DestroyThisTimed>& it) {
    FIELDS(destroyTime, outControl);
    METHODS(DeSpawn);
}

void DestroyThisTimed::OnEnable() { dueTime = Clock::GameTime() + destroyTime; }

void DestroyThisTimed::OnFrame() {
    const bool isDue = outControl ? Clock::RealTime() > timeDestroy : Clock::GameTime() + Clock::Tolerance >= dueTime;
    if (isDue) DeSpawn();
}

void DestroyThisTimed::DeSpawn() { EffectPoolManager::instance()->DeSpawnEff(Object()); }

}  // namespace game
