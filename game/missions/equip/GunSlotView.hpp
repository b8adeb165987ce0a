#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

class GunPicture;
class OverHeatUIControl;

/// One of the two guns on the pre-battle screen.
class GunSlotView : public Component {
public:
    /// Shows the gun that the current kind of mission uses in the slot; without one, nothing.
    void Show(int slot);

    static void Describe(ClassList<GunSlotView>& it);

private:
    void ShowBullets(int bullets, int clipSize);
    void ShowLevel(int level);

    Ref<GunPicture> picture;
    Ref<Label> lbName, lbBullets;
    std::vector<Ref<SceneObject>> arrStarA;
    Ref<SceneObject> goStarD;       ///< the dim stars behind them
    Ref<Label> txtX, countStarAdd;  ///< from level 4 on, one star stands for all: "X 4"
    Ref<OverHeatUIControl> overHeat;
};

}  // namespace game
