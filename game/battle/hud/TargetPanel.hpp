#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
}  // namespace engine

namespace game {

/// The crosshair.
class TargetPanel : public Component {
public:
    Ref<Sprite> Center;  ///< shots go through it, and popups appear at it

    static void Describe(ClassList<TargetPanel>& it);
};

}  // namespace game
