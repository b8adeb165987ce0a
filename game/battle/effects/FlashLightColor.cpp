#include "game/battle/effects/FlashLightColor.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Light.hpp"
#include "game/battle/effects/ColourText.hpp"

namespace game {

void FlashLightColor::Describe(ClassList<FlashLightColor>& it) { FIELDS(FlashLight, FlashColor); }

void FlashLightColor::SetColor(std::string_view colorData, int indexColor) {
    FlashLight->colour = ChosenColour(colorData, FlashColor, indexColor).value_or(FlashLight->colour);
}

}  // namespace game
