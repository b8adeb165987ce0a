#include "game/battle/scene/Classes.hpp"

#include "game/battle/scene/ARScoreUI.hpp"
#include "game/battle/scene/DestroyThisTimed.hpp"
#include "game/battle/scene/EffectPoolManager.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/battle/scene/HealthBar.hpp"
#include "game/battle/scene/HoleBulletEff.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/battle/scene/Victim.hpp"

namespace game {

void ListBattleSceneClasses() {
    Class::List<ARScoreUI, DestroyThisTimed, EffectPoolManager, Gift, HealthBar, HoleBulletEff, MyProgressBar,
                Victim>();
}

}  // namespace game
