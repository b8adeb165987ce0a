#include "game/battle/hits/BiolabShield.hpp"

#include "engine/core/ClassList.hpp"
#include "game/battle/hits/BulletHitEvent.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void BiolabShield::Describe(ClassList<BiolabShield>& it) { METHODS(OnBulletHit); }

void BiolabShield::OnBulletHit(const BulletHitEvent& hit) {
    ControlEffectObject::HitProtectedZombie(Object().Parent(), hit.posHit);
    SoundManager::instance()->PlayAudio2D(EffectID::TrollProtected);
}

}  // namespace game
