#include "game/battle/effects/Classes.hpp"

#include "game/battle/effects/DelayedEffects.hpp"
#include "game/battle/effects/DestroyThisTimed.hpp"
#include "game/battle/effects/EF_GunCrackleLighting_01.hpp"
#include "game/battle/effects/EF_GunRing_01.hpp"
#include "game/battle/effects/Eff_BulletBurst_Skin.hpp"
#include "game/battle/effects/Eff_BulletTrail.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/effects/EnviromenSplashSetColor.hpp"
#include "game/battle/effects/FlashLightColor.hpp"
#include "game/battle/effects/HitEmitters.hpp"
#include "game/battle/effects/HoleBulletEff.hpp"
#include "game/battle/effects/LighttingEffect.hpp"
#include "game/battle/effects/ParNumControler.hpp"
#include "game/battle/effects/ParticleActivatonController.hpp"
#include "game/battle/effects/ParticleEffects.hpp"
#include "game/battle/effects/PosEffOnGun.hpp"
#include "game/battle/effects/SC_EF_LoadEF_01.hpp"
#include "game/battle/effects/SmokeTrail.hpp"
#include "game/battle/effects/TimedEnds.hpp"

namespace game {

void ListBattleEffectClasses() {
    Class::List<EffectPoolManager, DestroyThisTimed, AutoDespawn, AutoDestroyObj, DestroyIgnoreTimeScale, PlayParticle,
                playEF>();
    Class::List<ParticleEffects, ParticleActivatonController, EnvHitEff, Eff_BeShot_01, Eff_BeShot_02,
                Eff_WindowBroken>();
    Class::List<Eff_BulletHitGround_01, Eff_BulletHitGround_02, Eff_BulletHitShield, Eff_BulletHitWall,
                Eff_BulletHitWall_01, Eff_BulletHitWall_02, Eff_BulletHitWall_Far, Eff_BulletHitWall_Metal_Far>();
    Class::List<Eff_BulletTrail, SmokeTrail, Eff_BulletBurst_Skin, LighttingEffect, EF_GunCrackleLighting_01,
                EF_GunRing_01, HoleBulletEff>();
    Class::List<PosEffOnGun, FlashLightColor, EnviromenSplashSetColor, ParNumControler, SC_EF_LoadEF_01>();
}

}  // namespace game
