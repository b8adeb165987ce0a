#include "game/battle/scene/Classes.hpp"

#include "game/battle/scene/ARScoreUI.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/scene/DestroyThisTimed.hpp"
#include "game/battle/scene/DynamicObjectManager.hpp"
#include "game/battle/scene/EffectPoolManager.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/battle/scene/HealthBar.hpp"
#include "game/battle/scene/HoleBulletEff.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/battle/scene/ParticleEffects.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/scene/ZEnvironment.hpp"

namespace game {

void ListBattleSceneClasses() {
    Class::List<ARScoreUI, DestroyThisTimed, EffectPoolManager, Gift, HealthBar, HoleBulletEff, MyProgressBar,
                Victim>();
    Class::List<ControlEffectObject, ControlDynamicObject, DynamicObjectManager, Elevator, ZEnvironment>();
    Class::List<ParticleEffects, EnvHitEff>();
}

}  // namespace game
