#include "game/map/MisssionInfo.hpp"

#include "game/Game.hpp"

namespace game {

MisssionInfo::MisssionInfo(int battle, std::uint8_t icon, std::uint8_t position)
    : battleInfoID(battle), iconID(icon), idPosition(position) {
    RecheckID();
}

void MisssionInfo::RecheckID() { PENDING("takes the position from ZSystem::GetConfigByID"); }

}  // namespace game
