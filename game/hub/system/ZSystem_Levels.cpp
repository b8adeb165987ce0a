#include <algorithm>

#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigMoneyHeadShot.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

int HeadShotCash(const UserData& profile) {
    constexpr int FirstVersionPaidByLevel = 8;
    constexpr int OlderFlatRate = 10;
    if (profile.newUserVersion < FirstVersionPaidByLevel) return OlderFlatRate;
    return ConfigManager::instance()->configMoneyHeadShot()->GetGoldAtCombo(profile.level);
}

}  // namespace

int ZSystem::level() const { return userData->level; }

void ZSystem::SetLevel(int value) {
    userData->level = value;
    AddArmor();
    if (isReadyToHandleChallengeMode) ChallengeModeActiveHandler();
    headShotPlusGold = HeadShotCash(*userData);
    LevelChange.Raise();
}

int ZSystem::XP() const { return userData->XP; }

void ZSystem::SetXP(int value) {
    MarkChanged();
    userData->XP = value;
    XPChange.Raise();
}

int ZSystem::level_pvp() const { return userData->level_pvp; }

void ZSystem::SetLevel_pvp(int value) {
    // A level that is held stays: it may come from a downloaded table that is longer than the one in use now.
    const int highest = std::max(level_pvp(), ConfigManager::instance()->configLevelPvP()->GetMaxLevel());
    userData->level_pvp = std::min(value, highest);
    LevelPvPChange.Raise();
}

int ZSystem::XP_pvp() const { return userData->XP_pvp; }

void ZSystem::SetXP_pvp(int value) {
    const Row<ConfigLevelPvP> levels = ConfigManager::instance()->configLevelPvP();
    // A load writes back what is held. XP at this table's last level was earned under a longer, downloaded table.
    if (value == XP_pvp() && level_pvp() == levels->GetMaxLevel()) return XPPvPChange.Raise();

    while (level_pvp() < levels->GetMaxLevel()) {
        const int needed = levels->GetConfigByLevel(level_pvp())->exp;
        if (value < needed) break;
        SetLevel_pvp(level_pvp() + 1);
        value -= needed;
    }
    userData->XP_pvp = level_pvp() == levels->GetMaxLevel() ? 0 : value;
    XPPvPChange.Raise();
}

}  // namespace game
