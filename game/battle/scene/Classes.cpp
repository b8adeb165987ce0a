#include "game/battle/scene/Classes.hpp"

#include "game/battle/scene/ARPlaneFinder.hpp"
#include "game/battle/scene/ARScoreUI.hpp"
#include "game/battle/scene/AutoDestroy.hpp"
#include "game/battle/scene/ButcherPositionManager.hpp"
#include "game/battle/scene/CameraMoveLastShot.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/scene/DelayedEffects.hpp"
#include "game/battle/scene/DestroyThisTimed.hpp"
#include "game/battle/scene/DynamicObjectManager.hpp"
#include "game/battle/scene/EF_GunCrackleLighting_01.hpp"
#include "game/battle/scene/EF_GunRing_01.hpp"
#include "game/battle/scene/Eff_BulletBurst_Skin.hpp"
#include "game/battle/scene/Eff_BulletTrail.hpp"
#include "game/battle/scene/EffectPoolManager.hpp"
#include "game/battle/scene/EnviromenSplashSetColor.hpp"
#include "game/battle/scene/EventItemDropController.hpp"
#include "game/battle/scene/Flame.hpp"
#include "game/battle/scene/FlashLightColor.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/battle/scene/GrenadesController.hpp"
#include "game/battle/scene/HealthBar.hpp"
#include "game/battle/scene/HitEmitters.hpp"
#include "game/battle/scene/HoleBulletEff.hpp"
#include "game/battle/scene/HoleManager.hpp"
#include "game/battle/scene/LighttingEffect.hpp"
#include "game/battle/scene/MovingOnZRoute.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/battle/scene/MyTrail.hpp"
#include "game/battle/scene/ParNumControler.hpp"
#include "game/battle/scene/ParticleActivatonController.hpp"
#include "game/battle/scene/ParticleEffects.hpp"
#include "game/battle/scene/PointStandOnScene.hpp"
#include "game/battle/scene/PosEffOnGun.hpp"
#include "game/battle/scene/QueenRootBase.hpp"
#include "game/battle/scene/Rope.hpp"
#include "game/battle/scene/RouteManagers.hpp"
#include "game/battle/scene/SC_EF_LoadEF_01.hpp"
#include "game/battle/scene/SceneMarkers.hpp"
#include "game/battle/scene/ShockWave.hpp"
#include "game/battle/scene/SmokeTrail.hpp"
#include "game/battle/scene/SniperBullet.hpp"
#include "game/battle/scene/TimedEnds.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/scene/WeakPointMark.hpp"
#include "game/battle/scene/ZEnvironment.hpp"

namespace game {

void ListBattleSceneClasses() {
    Class::List<ARScoreUI, DestroyThisTimed, EffectPoolManager, Gift, HealthBar, HoleBulletEff, MyProgressBar,
                Victim>();
    Class::List<ARPlaneFinder, SniperBullet, CameraMoveLastShot>();
    Class::List<ControlEffectObject, ControlDynamicObject, DynamicObjectManager, Elevator, ZEnvironment>();
    Class::List<DynamicOBRandom, Rope, QueenRootBase, EventItemDropController, ParNumControler>();
    Class::List<ParticleEffects, ParticleActivatonController, EnvHitEff, Eff_BeShot_01, Eff_BeShot_02,
                Eff_WindowBroken>();
    Class::List<Eff_BulletHitGround_01, Eff_BulletHitGround_02, Eff_BulletHitShield, Eff_BulletHitWall,
                Eff_BulletHitWall_01, Eff_BulletHitWall_02, Eff_BulletHitWall_Far, Eff_BulletHitWall_Metal_Far>();
    Class::List<Eff_BulletTrail, MyTrail, SmokeTrail, Eff_BulletBurst_Skin, LighttingEffect, EF_GunCrackleLighting_01,
                EF_GunRing_01, Projectile, Flame, ShockWave>();
    Class::List<AutoDespawn, AutoDestroy, AutoDestroyObj, DestroyIgnoreTimeScale, PlayParticle, playEF>();
    Class::List<ButcherPositionManager, SC_EF_LoadEF_01, WeakPointMark>();
    Class::List<ZRoute, MovingOnZRoute, FlyRouteManager, CrawlRouteManager, TrollRouteManager, HoleManager, ZHole>();
    Class::List<JumpPos, InitPosZombie, CustomByPlayerPos, FollowTarget, CopyTransform>();
    Class::List<PointStandOnScene, GrenadesController, PosEffOnGun, FlashLightColor, EnviromenSplashSetColor>();
}

}  // namespace game
