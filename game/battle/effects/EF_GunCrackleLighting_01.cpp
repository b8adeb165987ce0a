#include "game/battle/effects/EF_GunCrackleLighting_01.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/effects/LighttingEffect.hpp"

namespace game {

void EfForCrackleGun::Describe(ClassList<EfForCrackleGun>& it) { FIELDS(mainLightingObj, StartPos, EndPos); }

void EF_GunCrackleLighting_01::Describe(ClassList<EF_GunCrackleLighting_01>& it) { FIELDS(speed, efLigtingList); }

void EF_GunCrackleLighting_01::OnFrame() {
    tempTime += Clock::FrameTime();
    if (tempTime <= speed || efLigtingList.empty()) return;
    tempTime = 0;
    const EfForCrackleGun& bolt = efLigtingList.front();
    bolt.mainLightingObj->Get<LighttingEffect>()->StartAction(bolt.StartPos->LocalPosition(),
                                                              bolt.EndPos->LocalPosition());
}

}  // namespace game
