#include "game/config/ConfigManager.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {

std::string ZUtil::GetPathEffByID(EffectID effectID) {
    return std::string(ConfigManager::instance()->configEff()->GetPathByName(effectID));
}

}  // namespace game
