#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The grid of points between which developers can step the player. Its object is named "PositionCharaterStand".
class PointStandOnScene : public Component {
public:
    std::vector<Ref<SceneObject>> arrPointStand;  ///< line by line
    int maxLine = 3, maxColum = 3;
    int defaultLine = 1, defaultColum = 1;

    /// Both indexes are held to the grid.
    Vec3 GetPosStandByIndex(int line, int colum) const;
    /// Tells the player that they stand on the default point.
    void Replay();

    static void Describe(ClassList<PointStandOnScene>& it);

private:
    void OnStart() override { Replay(); }
};

}  // namespace game
