#include "game/battle/hits/ArmorController.hpp"

#include "game/battle/player/BattleBoosts.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigPlayerArmor.hpp"
#include "game/profile/UserData.hpp"

namespace game {

void ArmorController::Init() {
    IDArmor = baseArmor = totalArmor = currentArmor = 0;
    const UserData& profile = Profile();
    const InfoArmor* worn = profile.armor.Find(profile.curArmor);
    if (profile.curArmor == 0 || !worn) return;

    const auto kind = ConfigManager::instance()->configPlayerArmor()->GetConfigPlayerRecordByID(profile.curArmor);
    upgradeArmorInfo = ConfigPlayerArmorRecord::GetInfoUpgradeArmor(worn->level);
    if (!kind || !upgradeArmorInfo) return Log::Warning("the armour {} has no row, and is not worn", profile.curArmor);

    IDArmor = profile.curArmor;
    baseArmor = kind->armor;
    totalArmor = Add(baseArmor, upgradeArmorInfo->valueArmor);
    currentArmor = IsBoostInUse(BoostItems::NeverRepair) ? totalArmor : worn->durability;
}

int ArmorController::ReduceDame(int dame) {
    if (totalArmor < 1) return 0;
    const std::int64_t share = std::int64_t{dame} * upgradeArmorInfo->percentReduce / 100;
    if (IsBoostInUse(BoostItems::NeverRepair)) return Saturated<int>(share);
    const bool holds = share < currentArmor;
    const int absorbed = holds ? static_cast<int>(share) : 0;
    currentArmor = holds ? currentArmor - absorbed : 0;
    if (InfoArmor* worn = Profile().armor.Find(IDArmor)) worn->durability = currentArmor;
    return absorbed;
}

}  // namespace game
