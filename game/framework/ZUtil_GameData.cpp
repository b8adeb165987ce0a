#include "game/battle/zombies/VelocityParam.hpp"
#include "game/battle/zombies/equipment/EquipmentType.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigEquipment.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

struct SpeedRates {
    float fast = 0;
    float normal = 0;
};

SpeedRates RatesOf(int difficulty) {
    if (difficulty == 1) return {*VelocityParam::RATE_EASY_FAST, *VelocityParam::RATE_EASY_NORMAL};
    if (difficulty == 2 || difficulty == 3)
        return {*VelocityParam::RATE_NORMAL_FAST, *VelocityParam::RATE_NORMAL_NORMAL};
    return {};
}

}  // namespace

std::string ZUtil::GetEquipmentSourcePath(int equipId) {
    const Row<EquipmentItem> piece = ConfigManager::instance()->configEquipment()->GetEquipmentItem(equipId);
    const int kind = piece ? piece->EquipmentType : 0;
    // The numbers of these two kinds serve as ids too, whatever the table says of them.
    if (IsPumpkinHead(equipId) || IsPumpkinHead(kind)) return std::string(ZDefine::Pumpkin_Equip_Path);
    if (kind == NumberOf(EquipmentType::Hat)) return std::string(ZDefine::Hat_Equip_Path) + piece->SourceName;
    if (kind == NumberOf(EquipmentType::Shield)) return std::string(ZDefine::Shield_Equip_Path) + piece->SourceName;
    return {};
}

std::string ZUtil::GetPathEffByID(EffectID effectID) {
    return std::string(ConfigManager::instance()->configEff()->GetPathByName(effectID));
}

float ZUtil::GetMovingTimeZombie(int difficulty) {
    const SpeedRates rates = RatesOf(difficulty);
    const float draw = ZSystem::instance()->random.Unit();
    if (draw <= rates.fast) return *VelocityParam::FAST;
    return draw <= rates.fast + rates.normal ? *VelocityParam::NORMAL : *VelocityParam::SLOW;
}

int ZUtil::GetLevelItem(int idItem) {
    const int* level = Profile().inventory.Find(idItem);
    return level ? *level : DataPlayerDefault::Default_LevelGun;
}

std::string ZUtil::GetNameAchievement(int idName, int achievementId, int skull) {
    const Row<ConfigAchievement> table = ConfigManager::instance()->configAchievement();
    const Row<AchievementRecord> achievement = table->GetAchievement(achievementId);
    if (!achievement) return {};
    if (achievement->loop == 0 && table->CountAchievementByType(achievement->objectiveType) == 1)
        return GetString(idName);

    const int* repeats = Profile().achievementLoopCount.Find(achievementId);
    return GetString(idName) + " " + ToText(std::int64_t{skull} + (repeats ? *repeats : 0));
}

std::string_view ZUtil::getMissionDifficulty(int id) {
    if (id == 1) return "Easy";
    return id == 2 ? "Medium" : "Hard";
}

}  // namespace game
