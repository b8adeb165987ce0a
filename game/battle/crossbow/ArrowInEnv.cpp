#include "game/battle/crossbow/ArrowInEnv.hpp"

#include <limits>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

void ArrowInEnv::Describe(ClassList<ArrowInEnv>& it) { FIELDS(lifeTime, effects); }

void ArrowInEnv::Init(bool showEffects, float scale) {
    const bool staysForGood = ZSystem::instance()->missiontype == MissionType::CrossbowEventTrialBullseye;
    currentTime = staysForGood ? std::numeric_limits<float>::max() : lifeTime;
    effects->SetOn(showEffects);
    Object().SetScale(Vec3(scale));
}

void ArrowInEnv::OnFrame() {
    if (currentTime <= 0) return EffectPoolManager::instance()->DeSpawnEff(Object());
    currentTime -= Clock::FrameTime();
}

}  // namespace game
