#include "game/battle/hud/TargetPanel.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Sprite.hpp"

namespace game {

void TargetPanel::Describe(ClassList<TargetPanel>& it) { FIELDS(Center); }

}  // namespace game
