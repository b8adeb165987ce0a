#include "game/seasons/worldops/GunRule.hpp"

#include "game/config/guns/ItemConfig.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/missions/RequiredGunClass.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/WorldOpsDifficulty.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"

namespace game {

bool IsOpenToAllGuns(const WorldOpsDifficulty& difficulty) { return difficulty.gunType == "All"; }

bool IsGunListed(const WorldOpsDifficulty& difficulty, const ItemConfig& gun) {
    return IsAmong(gun.picName, difficulty.listGunName);
}

bool IsGunAllowed(const WorldOpsDifficulty& difficulty, const ItemConfig& gun) {
    if (IsOpenToAllGuns(difficulty)) return true;
    if (!difficulty.listGunName.empty()) return IsGunListed(difficulty, gun);
    const RequiredGunClass* wanted = RequiredGunClass::Named(difficulty.gunType);
    return wanted && wanted->gunType == NewGunType{gun.gunType};
}

BattleRequirement ClassRequirement(const WorldOpsDifficulty& difficulty, const ItemConfig& gun) {
    const RequiredGunClass* wanted = RequiredGunClass::Named(difficulty.gunType);
    const RequiredGunClass* own = RequiredGunClass::Of(NewGunType{gun.gunType});
    const bool isMet = IsGunAllowed(difficulty, gun) && (!wanted || wanted == own);
    const RequiredGunClass* shown = wanted ? wanted : own;
    return {shown ? shown->requirement : BattleRequirementType::Gun_Riffle,
            isMet ? BattleRequirementStatus::Pass : BattleRequirementStatus::Retricted};
}

int DamageOfGun(int gunId) {
    const Row<InfoGun> owned = Profile().GetInfoGunById(gunId);
    GunPowerCalculator stats(gunId, owned ? owned->part_levels : InfoGun::PartLevels{});
    stats.Calculate();
    return stats.damage;
}

}  // namespace game
