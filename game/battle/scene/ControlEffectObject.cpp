#include "game/battle/scene/ControlEffectObject.hpp"

#include "engine/core/ClassList.hpp"

namespace game {

void ControlEffectObject::Describe(ClassList<ControlEffectObject>& it) { FIELDS(effectType); }

}  // namespace game
