#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Grid;
class Label;
}  // namespace engine

namespace game {

/// The wave of an endless battle, and the bonus that the next fifth wave pays.
class EndlessProcessUI : public Component {
public:
    Ref<Label> lbWave, lbNumOfGold, lbNumOfCash;
    Ref<Grid> grRewardFirst;
    Ref<SceneObject> goRewardGold, goRewardCash;  ///< the first time that a bonus is reached
    Ref<SceneObject> goRewardBox;                 ///< the roulette, which pays from then on

    /// Waves count from 1.
    void UpdateWave(int wave);

    static void Describe(ClassList<EndlessProcessUI>& it);
};

}  // namespace game
