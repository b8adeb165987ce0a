#pragma once

#include <optional>

#include "engine/animation/Curve.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Line;
}  // namespace engine

namespace game {

/// Draws a ring through four corners as a line whose picture scrolls. Its object carries a `Line` and a closed
/// `Spline` of at least four nodes.
class SplineRenderer : public Component {
public:
    enum class AnimType { Linear, Pingpong };

    Vec3 size{1};  ///< x and z are the sides of the ring's rectangle, y is its height above the object
    int step = 4;  ///< points of the line; four are the corners themselves
    AnimType animType = AnimType::Linear;
    Curve curve;  ///< the picture's offset by the share of a pass
    float width = 0.3f;
    Vec2 textureTiling{1};
    float speed = 1;    ///< passes a second
    bool Test = false;  ///< has it built anew in the next frame

    /// Builds the ring anew.
    void Reset();
    void Reset(const Vec3& newSize);

    static void Describe(ClassList<SplineRenderer>& it);

private:
    void OnCreate() override { Reset(); }
    void OnFrame() override;
    /// Both move on by a frame. The first answers none when it begins a new pass.
    std::optional<float> NextLinearShare();
    float NextPingpongShare();

    Ref<Line> lineRenderer;
    float animCount = 0;  ///< linear: the seconds left of the pass; ping-pong: its share
    float duration = 1;
    float changeAnim = 1;  ///< 1 on the way there, -1 on the way back
    float lastSpeed = 0;
};

}  // namespace game
