#include "game/player/GunTrainManager.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/player/GunInfos.hpp"
#include "game/profile/UserData.hpp"

namespace game {

int GunTrainManager::GetCurTrialGunId() { return ZSystem::instance()->userData->MissionTrialId; }

bool GunTrainManager::IsGunTrainMission(MisssionInfo mission) {
    const Row<BattleConfig> battle =
        ConfigManager::instance()->configGunTrainBattle()->GetConfigByID(mission.battleInfoID);
    return battle && battle->type == "T";
}

Row<UpgradeWeaponRecord> GunTrainManager::GetCurEquipedGun(int indexEquip, int gunId, int levelGun) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (const Row<InfoGun> owned = hub->userData->GetInfoGunById(gunId)) return hub->GetGunWithParts(*owned);
    if (hub->userData->equipedItems.Has(indexEquip))
        return ConfigManager::instance()->configUpgradeItem()->GetConfigByIdLevel(gunId, levelGun);
    return hub->GetLentGun(GunInfos::MP5);
}

}  // namespace game
