#pragma once

#include "game/battle/effects/EnvHitEff.hpp"

namespace game {

/// Holds a battle scene's shared emitters. Each may be none.
class ParticleEffects : public Component {
public:
    Ref<SceneObject> effBulletTrail, effBulletTrailDrone;
    Ref<EnvHitEff> effBulletHitWall, effBulletHitWall_Far, effBulletHitWall_Metal_Far;
    Ref<EnvHitEff> effBulletHitWall_01, effBulletHitWall_02;
    Ref<EnvHitEff> effBulletHitGround_01, effBulletHitGround_02;
    Ref<EnvHitEff> effBeShot_01, effBeShot_02;  ///< blood, near and far
    Ref<EnvHitEff> effBulletHitShield, effBulletHitZombieProtected;
    Ref<EnvHitEff> effBossTrollAttack, effBossTrollPowAttack, effZombieServantDead, effTrollHowl;
    Ref<EnvHitEff> effBeShot_Pumpkin_01;
    Ref<SceneObject> effect_Focus_PvP, effect_Health_PvP;

    /// The first that came up in this scene; none in a scene without one.
    static Ref<ParticleEffects> instance() { return *_instance; }

    static void Describe(ClassList<ParticleEffects>& it);

private:
    void OnCreate() override;

    static inline Static<Ref<ParticleEffects>> _instance;
};

}  // namespace game
