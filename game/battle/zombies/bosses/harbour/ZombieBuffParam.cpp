#include "game/battle/zombies/bosses/harbour/ZombieBuffParam.hpp"

#include "engine/core/Enum.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/values/ConfigParam.hpp"

namespace game {

void ZombieBuffParam::LoadParam() {
    const Row<ConfigParam> table = ConfigManager::instance()->configZombieBuff();
    if (!table) return;
    *BUFF_TIME_LENGTH = table->GetValue(NumberOf(ZombieBuffParamID::Cooldown));
    *TIME_EFFECTIVE = table->GetValue(NumberOf(ZombieBuffParamID::TimeEffective));
    *SPEED_UP = table->GetValue(NumberOf(ZombieBuffParamID::SpeedUp));
}

}  // namespace game
