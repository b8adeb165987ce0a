#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Drawable;
}

namespace game {

class BattleObstacle;

/// Floats over a cover to which the player can run, and shows while that is free.
class PVPMoveIcon : public Component {
public:
    Ref<Drawable> moveicon;
    Ref<BattleObstacle> obstacle;

    static void Describe(ClassList<PVPMoveIcon>& it);

private:
    void OnFixedStep() override;
};

}  // namespace game
