/*
 * Moves the spline's first four nodes to the corners of a rectangle and takes the line's points
 * from them. Each frame then turns the pass into a share, and the curve turns that share into the
 * picture's offset.
 */
#include "game/ui/effects/SplineRenderer.hpp"

#include "engine/animation/Spline.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Material.hpp"

namespace game {

void SplineRenderer::Describe(ClassList<SplineRenderer>& it) {
    FIELDS(size, step, animType, curve, width, textureTiling, speed, Test);
}

void SplineRenderer::Reset() {
    const Vec3 half = size * 0.5f;
    const std::vector<Vec3> corners{
        {-half.x, size.y, half.z}, {half.x, size.y, half.z}, {half.x, size.y, -half.z}, {-half.x, size.y, -half.z}};
    const Ref<Spline> spline = Get<Spline>();
    for (std::size_t index = 0; index < corners.size(); ++index) spline->SetNode(index, corners[index]);

    lineRenderer = Get<Line>();
    if (step == std::ssize(corners)) {
        lineRenderer->points = corners;
        return;
    }
    // The shares stop short of 1, which on a closed spline is the start again: a step of 8 gives
    // 0, 1/8 and so on to 7/8.
    lineRenderer->points.clear();
    for (int point = 0; point < step; ++point)
        lineRenderer->points.push_back(spline->LocalPositionAt(static_cast<float>(point) / static_cast<float>(step)));
}

void SplineRenderer::Reset(const Vec3& newSize) {
    size = newSize;
    Reset();
}

void SplineRenderer::OnFrame() {
    if (std::exchange(Test, false)) Reset();
    if (std::exchange(lastSpeed, speed) != speed) animCount = 0;
    lineRenderer->SetWidth(width);

    const Ref<Material> material = lineRenderer->OwnMaterial();
    material->pictureScale = textureTiling;
    const std::optional<float> share = animType == AnimType::Linear ? NextLinearShare() : NextPingpongShare();
    if (share) material->pictureOffset = {curve.At(*share), 0};
}

std::optional<float> SplineRenderer::NextLinearShare() {
    // The share falls from 1 towards 0. A speed of 2 gives a pass of 0.5 seconds, so a frame of
    // 0.1 leaves 0.4 and a share of 0.8. Speed 0 counts as 1 to avoid dividing by zero.
    if (animCount <= 0) {
        animCount = duration = speed == 0 ? 1 : 1 / speed;
        return std::nullopt;
    }
    animCount -= Clock::FrameTime();
    return animCount / duration;
}

float SplineRenderer::NextPingpongShare() {
    // The share may overshoot an end by one frame's step; the next call turns it back.
    if (animCount <= 0) changeAnim = 1;
    if (animCount >= 1) changeAnim = -1;
    animCount += speed * Clock::FrameTime() * changeAnim;
    return animCount;
}

}  // namespace game
