#include "game/map/MisssionInfo.hpp"

#include "game/config/battle/BattleConfig.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

MisssionInfo::MisssionInfo(int battle, std::uint8_t icon, std::uint8_t position)
    : battleInfoID(battle), iconID(icon), idPosition(position) {
    RecheckID();
}

void MisssionInfo::RecheckID() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Row<BattleConfig> battle = hub ? hub->GetConfigByID(battleInfoID) : nullptr;
    if (battle) idPosition = battle->idPosition;
}

}  // namespace game
