#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Line;
}

namespace game {

/// The curve that a crossbow's bolt would fly if it were shot now. A bolt takes its way from here.
class DirectionLine : public Component {
public:
    // Aids for developers: the curve as a line, and a ball at each of its points.
    static inline Static<bool> USE_DIRECTION_LINE;
    static inline Static<bool> SHOW_DIRECTION_LINE_NODE;

    static inline Static<float> velocity{[] { return 50.f; }};   ///< of the bolt as it leaves
    static inline Static<float> speedRatio{[] { return 1.f; }};  ///< seconds of flight in a second of the game

    std::vector<Vec3> points;  ///< in the space of `lines`, a frame apart: x along the aim, y up
    Ref<Line> lines;
    Ref<SceneObject> spheres;      ///< the parent of the balls
    float delay_show_time = 0.1f;  ///< seconds before the line shows

    static void Describe(ClassList<DirectionLine>& it);

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;

    void FollowFlight(float launchAngle);
    void FollowFlightInRage(float launchAngle);
    void ShowLine();
    void ShowNodes();

    float delay_show_timer = 0;
};

}  // namespace game
