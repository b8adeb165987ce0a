#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Particles;
}

namespace game {

/// Colours the glow that each shot throws on the scene.
class EnviromenSplashSetColor : public Component {
public:
    struct particleColor {
        Ref<Particles> SplashParticle;
        std::vector<Colour> Color1;  ///< by the `FlashEffectColor` of a gun

        static void Describe(ClassList<particleColor>& it);
    };

    std::vector<particleColor> ParticlesColor;

    /// By the text if that is a colour, else by the index where a list has it.
    void SetColor(std::string_view colorData, int colorIndex);

    static void Describe(ClassList<EnviromenSplashSetColor>& it);
};

}  // namespace game
