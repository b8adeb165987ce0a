#include "game/battle/hud/QuadRadianAnim.hpp"

#include <algorithm>
#include <cmath>

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/Canvas.hpp"

namespace game {
namespace {

constexpr int DegreesPerEdge = QuadRadianAnim::WholeSweep / 4;
constexpr std::size_t CornersOfTriangle = 3;

/// The top left corner stands twice: the sweep moves the first, and ends at the last.
constexpr std::array<Vec2, 6> FullFanVertices{{{-1, 1}, {1, 1}, {0, 0}, {1, -1}, {-1, -1}, {-1, 1}}};
/// One for each edge, with the clock from the top: the centre, the edge's start, its end.
constexpr std::array FullFanTriangles{2, 0, 1, 2, 1, 3, 2, 3, 4, 2, 4, 5};

float DegreesLacking(float share) { return std::trunc((1 - share) * QuadRadianAnim::WholeSweep); }

}  // namespace

void QuadRadianAnim::Describe(ClassList<QuadRadianAnim>& it) { FIELDS(image, turn); }

void QuadRadianAnim::setCircleAngle(float share) {
    const float step = DegreesLacking(share);
    if (step >= 0 && step <= WholeSweep) fill = share;
}

/// The edges that the sweep has passed lose their triangles, and the start of the next moves along it.
QuadRadianAnim::circleData QuadRadianAnim::drawCircle(int step) {
    const int edge = std::min(step, WholeSweep - 1) / DegreesPerEdge;
    circleData fan{FullFanVertices,
                   std::span(FullFanTriangles).subspan(static_cast<std::size_t>(edge) * CornersOfTriangle)};
    Vec2& start = fan.tempVertices[static_cast<std::size_t>(fan.circleTrianges[1])];
    const Vec2 end = fan.tempVertices[static_cast<std::size_t>(fan.circleTrianges[2])];
    const int degreesFromMiddle = step - edge * DegreesPerEdge - DegreesPerEdge / 2;
    start = glm::mix(start, end, (1 + std::tan(glm::radians(static_cast<float>(degreesFromMiddle)))) / 2);
    return fan;
}

void QuadRadianAnim::Draw(Canvas& canvas) const {
    if (!image) return;
    const circleData fan = drawCircle(Whole(DegreesLacking(fill)));
    canvas.Turn(turn);
    for (std::size_t first = 0; first < fan.circleTrianges.size(); first += CornersOfTriangle) {
        std::array<Vec2, CornersOfTriangle> corners, texture;
        for (std::size_t corner = 0; corner < CornersOfTriangle; ++corner) {
            texture[corner] =
                (fan.tempVertices[static_cast<std::size_t>(fan.circleTrianges[first + corner])] + 1.f) / 2.f;
            corners[corner] = Area().At(texture[corner]);
        }
        canvas.DrawTriangle(*image, corners, texture, GetColour().WithAlpha(1));
    }
}

}  // namespace game
