#include "game/battle/effects/EnviromenSplashSetColor.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/battle/effects/ColourText.hpp"

namespace game {

void EnviromenSplashSetColor::particleColor::Describe(ClassList<particleColor>& it) { FIELDS(SplashParticle, Color1); }

void EnviromenSplashSetColor::Describe(ClassList<EnviromenSplashSetColor>& it) { FIELDS(ParticlesColor); }

void EnviromenSplashSetColor::SetColor(std::string_view colorData, int colorIndex) {
    for (const auto& [splash, palette] : ParticlesColor)
        splash->colour = ChosenColour(colorData, palette, colorIndex).value_or(splash->colour);
}

}  // namespace game
