/*
 * Hands the battle config table classes to `Class::List` in one call, as template arguments. The
 * includes bring in each class's definition, and the single function below names those same
 * classes in the same alphabetical order, so the two lists can be compared side by side. The call
 * passes types only: no table object, file name or row goes through here. The row structs, such as
 * `ConfigComboRecord`, are not named, since each has its own `Describe`.
 */
#include "game/config/Classes.hpp"

#include "game/config/battle/BattleTable.hpp"
#include "game/config/battle/BiasHealthTable.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigBehaviorTrigger.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/battle/ConfigCombo.hpp"
#include "game/config/battle/ConfigCrossbowMission.hpp"
#include "game/config/battle/ConfigCrossbowObject.hpp"
#include "game/config/battle/ConfigCrossbowZombieScore.hpp"
#include "game/config/battle/ConfigDecor.hpp"
#include "game/config/battle/ConfigEndlessReward.hpp"
#include "game/config/battle/ConfigEndlessRewardRandom.hpp"
#include "game/config/battle/ConfigEnvironmentPosition.hpp"
#include "game/config/battle/ConfigEquipment.hpp"
#include "game/config/battle/ConfigExtraReward.hpp"
#include "game/config/battle/ConfigFence.hpp"
#include "game/config/battle/ConfigGiftPosition.hpp"
#include "game/config/battle/ConfigGiftReward.hpp"
#include "game/config/battle/ConfigGiftRoute.hpp"
#include "game/config/battle/ConfigGiftRouteReward.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/battle/ConfigGunTrainMission.hpp"
#include "game/config/battle/ConfigGunTrainMissionDetail.hpp"
#include "game/config/battle/ConfigInfoZB.hpp"
#include "game/config/battle/ConfigLuckyMissionGift.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigMissionARBiasHealth.hpp"
#include "game/config/battle/ConfigMissionEndlessBiasHealth.hpp"
#include "game/config/battle/ConfigMoneyHeadShot.hpp"
#include "game/config/battle/ConfigOBRandomScene.hpp"
#include "game/config/battle/ConfigPlayerMoving.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/battle/ConfigRateCompetency.hpp"
#include "game/config/battle/ConfigRateGroupZombie.hpp"
#include "game/config/battle/ConfigSceneRotate.hpp"
#include "game/config/battle/ConfigSwitchDirection.hpp"
#include "game/config/battle/ConfigVictim.hpp"
#include "game/config/battle/ConfigVictimOnMap.hpp"
#include "game/config/battle/ConfigWaveBattle.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/config/battle/ConfigZombieBehavior.hpp"
#include "game/config/battle/ConfigZombieTargetPos.hpp"
#include "game/config/battle/ConfigZombieType.hpp"

namespace game {

// Nothing in this file runs it at program start, as no static object here triggers it, so the
// classes get listed only once it is called. It takes no arguments and reports no result to its
// caller.
void ListBattleTables() {
    // A new table needs both its header above and its name here. Without the header the name does
    // not compile, but a header without the name still builds, and the class is then silently left
    // out of this call. Shared bases are named beside the tables built on them: `BattleTable` as
    // well as `ConfigBattle` and `ConfigGunTrainBattle`, which derive from it. `BiasHealthTable`
    // is named too, though its protected constructor means that only a derived class can be
    // created.
    Class::List<BattleTable, BiasHealthTable, ConfigBattle, ConfigBehaviorTrigger, ConfigChallengeMission,
                ConfigChallengeMode, ConfigCombo, ConfigCrossbowMission, ConfigCrossbowObject,
                ConfigCrossbowZombieScore, ConfigDecor, ConfigEndlessReward, ConfigEndlessRewardRandom,
                ConfigEnvironmentPosition, ConfigEquipment, ConfigExtraReward, ConfigFence, ConfigGiftPosition,
                ConfigGiftReward, ConfigGiftRoute, ConfigGiftRouteReward, ConfigGunTrainBattle, ConfigGunTrainMission,
                ConfigGunTrainMissionDetail, ConfigInfoZB, ConfigLuckyMissionGift, ConfigMission,
                ConfigMissionARBiasHealth, ConfigMissionEndlessBiasHealth, ConfigMoneyHeadShot, ConfigOBRandomScene,
                ConfigPlayerMoving, ConfigPlayerPosition, ConfigPosition, ConfigRateCompetency, ConfigRateGroupZombie,
                ConfigSceneRotate, ConfigSwitchDirection, ConfigVictim, ConfigVictimOnMap, ConfigWaveBattle,
                ConfigZombie, ConfigZombieBehavior, ConfigZombieTargetPos, ConfigZombieType>();
}

}  // namespace game
