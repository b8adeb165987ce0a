#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Has the effect on its object drawn over the widgets. The shared material stays as it is: the effect gets a copy,
/// which goes with it. Nothing carries it.
class UpParticleUI : public Component {
public:
    int renderQueue = 2900;  ///< of that copy
    int sortingOther = 5;    ///< the particles' place among the widgets

    static void Describe(ClassList<UpParticleUI>& it);

private:
    void OnStart() override;
};

}  // namespace game
