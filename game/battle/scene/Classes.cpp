#include "game/battle/scene/Classes.hpp"

#include "game/battle/scene/ARPlaneFinder.hpp"
#include "game/battle/scene/ARScoreUI.hpp"
#include "game/battle/scene/AutoDestroy.hpp"
#include "game/battle/scene/ButcherPositionManager.hpp"
#include "game/battle/scene/CameraMoveLastShot.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/scene/DynamicObjectManager.hpp"
#include "game/battle/scene/EventItemDropController.hpp"
#include "game/battle/scene/Flame.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/battle/scene/GrenadesController.hpp"
#include "game/battle/scene/HealthBar.hpp"
#include "game/battle/scene/HoleManager.hpp"
#include "game/battle/scene/MovingOnZRoute.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/battle/scene/MyTrail.hpp"
#include "game/battle/scene/PointStandOnScene.hpp"
#include "game/battle/scene/QueenRootBase.hpp"
#include "game/battle/scene/Rope.hpp"
#include "game/battle/scene/RouteManagers.hpp"
#include "game/battle/scene/SceneMarkers.hpp"
#include "game/battle/scene/ShockWave.hpp"
#include "game/battle/scene/SniperBullet.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/scene/WeakPointMark.hpp"
#include "game/battle/scene/ZEnvironment.hpp"

namespace game {

void ListBattleSceneClasses() {
    Class::List<ARScoreUI, AutoDestroy, Gift, HealthBar, MyProgressBar, Victim>();
    Class::List<ARPlaneFinder, SniperBullet, CameraMoveLastShot>();
    Class::List<ControlEffectObject, ControlDynamicObject, DynamicObjectManager, Elevator, ZEnvironment>();
    Class::List<DynamicOBRandom, Rope, QueenRootBase, EventItemDropController>();
    Class::List<MyTrail, Projectile, Flame, ShockWave, GrenadesController>();
    Class::List<ButcherPositionManager, WeakPointMark, PointStandOnScene>();
    Class::List<ZRoute, MovingOnZRoute, FlyRouteManager, CrawlRouteManager, TrollRouteManager, HoleManager, ZHole>();
    Class::List<JumpPos, InitPosZombie, CustomByPlayerPos, FollowTarget, CopyTransform>();
}

}  // namespace game
