#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Light;
}

namespace game {

/// Colours the light at the gun's muzzle.
class FlashLightColor : public Component {
public:
    Ref<Light> FlashLight;
    std::vector<Colour> FlashColor;  ///< by the `FlashEffectColor` of a gun

    /// By the text if that is a colour, else by the index if the list has it.
    void SetColor(std::string_view colorData, int indexColor);

    static void Describe(ClassList<FlashLightColor>& it);
};

}  // namespace game
