#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Puts a box back to its height above the ground ten times a second. Nothing carries it.
class BoxHeightPin : public Component {
public:
    Ref<SceneObject> boxObject;
    bool isOneTime = false;  ///< it counts its first frame only

    static void Describe(ClassList<BoxHeightPin>& it);

private:
    void OnFrame() override;

    bool oneTime = true;  ///< whether it still counts
    float limitTime = 0;  ///< seconds since the box was last put back
};

}  // namespace game
