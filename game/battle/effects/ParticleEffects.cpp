#include "game/battle/effects/ParticleEffects.hpp"

#include "engine/core/ClassList.hpp"

namespace game {

void ParticleEffects::Describe(ClassList<ParticleEffects>& it) {
    FIELDS(effBulletTrail, effBulletTrailDrone, effBulletHitWall, effBulletHitWall_Far, effBulletHitWall_Metal_Far,
           effBulletHitWall_01, effBulletHitWall_02, effBulletHitGround_01, effBulletHitGround_02, effBeShot_01,
           effBeShot_02, effBulletHitShield, effBulletHitZombieProtected, effBossTrollAttack, effBossTrollPowAttack,
           effZombieServantDead, effTrollHowl, effBeShot_Pumpkin_01, effect_Focus_PvP, effect_Health_PvP);
}

void ParticleEffects::OnCreate() {
    if (*_instance) return Object().Destroy();
    *_instance = this;
}

}  // namespace game
