#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/SmoothType.hpp"

namespace engine {
struct Finger;
}

namespace game {

class PlayerController;

/// Turns the player's view by a drag on the left half of the screen. At sensitivity 1 the screen's whole width is half
/// a turn, and its height a quarter.
class InputManager : public Component {
public:
    Ref<SceneObject> player;                            ///< the hub sets it; else it is found by name
    SmoothType smoothType = SmoothType::SMOOTH_TYPE_1;  ///< a developers' setting, which the drag does not follow

    static void Describe(ClassList<InputManager>& it);

private:
    void OnStart() override;
    void OnLateFrame() override;

    void BeginDrag(const Finger& finger, const PlayerController& aimer);
    void Drag(const Finger& finger, PlayerController& aimer);

    int fingerId = -1;
    Vec2 FirstPoint;               ///< where the drag began
    float xAngle = 0, yAngle = 0;  ///< the pitch and yaw that belong to that point
};

}  // namespace game
