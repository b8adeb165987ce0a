#include "game/seasons/arena/PVPMoveIcon.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Drawable.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"

namespace game {

void PVPMoveIcon::Describe(ClassList<PVPMoveIcon>& it) { FIELDS(moveicon); }

void PVPMoveIcon::OnFixedStep() { moveicon->SetOn(obstacle && !obstacle->hidingPlayer); }

}  // namespace game
