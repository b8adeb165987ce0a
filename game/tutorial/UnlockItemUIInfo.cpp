#include "game/tutorial/UnlockItemUIInfo.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/tutorial/UnlockPicture.hpp"

namespace game {

void UnlockItemUIInfo::Describe(ClassList<UnlockItemUIInfo>& it) { FIELDS(picsp, namelb); }

void UnlockItemUIInfo::SetInfoGun(int id) {
    namelb->SetText("");
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(id);
    if (!gun) return;
    namelb->SetText(ZUtil::GetString(gun->idName));
    ShowUnlockPicture(picsp, gun->picName);
}

void UnlockItemUIInfo::SetInfoAch(int id) {
    const Row<AchievementRecord> achievement = ConfigManager::instance()->configAchievement()->GetAchievement(id);
    if (!achievement) return;
    namelb->SetText(ZUtil::GetNameAchievement(achievement->nameId, achievement->achievementId, achievement->skull));
    ShowUnlockPicture(picsp, achievement->iconName);
}

}  // namespace game
