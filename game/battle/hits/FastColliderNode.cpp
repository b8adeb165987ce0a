/*
 * Tests one capsule against a shot line or a ball by comparing a squared distance with the square
 * of the summed radii. The two thick tests share a world-space copy of the capsule that is kept in
 * the node: the normal one refreshes it once per frame number, the simulating one on each call.
 * The thin test and the ball test work out the capsule's place afresh and leave that copy alone.
 */
#include "game/battle/hits/FastColliderNode.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "game/framework/MathfEx.hpp"

namespace game {
namespace {

// Comparing squares spares a square root. The comparison is strict, so a reach of 0 is never met,
// not even at distance 0.
bool IsWithin(float squaredDistance, float reach) { return squaredDistance < reach * reach; }

/// Moves a point towards the start of the shot. One that is the start itself stays.
Vec3 PulledBack(const Vec3& point, const Vec3& lineStart, float way) {
    // With a point 10 from the start and a way of 0.4, the factor is 0.96 and the result lies 9.6
    // from the start. The check for 0 keeps the division valid.
    const float distance = glm::distance(point, lineStart);
    return distance > 0 ? lineStart + (point - lineStart) * (1 - way / distance) : point;
}

void ReadBone(FastColliderNode& node) {
    node.wFirstPt = node.GetWorldFirstPt();
    node.wLastPt = node.GetWorldLastPt();
    node.wRadius = node.GetWorldRadius();
}

bool TouchesAsRead(const FastColliderNode& node, const Vec3& lineStart, const Vec3& lineEnd, float lineRadius,
                   Vec3& onLine, Vec3& onAxis) {
    return IsWithin(
        MathfEx::SqrDistanceSegmentToSegment(lineStart, lineEnd, node.wFirstPt, node.wLastPt, onLine, onAxis),
        node.wRadius + lineRadius);
}

}  // namespace

void FastColliderNode::Describe(ClassList<FastColliderNode>& it) { FIELDS(transform, name, firstPt, lastPt, radius); }

// The first matrix column is the bone's x axis in the world, so its length is the scale along x: a
// radius of 0.5 at scale 2 gives 1.
float FastColliderNode::GetWorldRadius() const { return radius * glm::length(Vec3(transform->WorldMatrix()[0])); }

bool FastColliderNode::IsLineSegmentIntersect(const Vec3& lineStart, const Vec3& lineEnd, Vec3& intersectPt) const {
    Vec3 onAxis;
    return IsWithin(MathfEx::SqrDistanceSegmentToSegment(lineStart, lineEnd, GetWorldFirstPt(), GetWorldLastPt(),
                                                         intersectPt, onAxis),
                    GetWorldRadius());
}

bool FastColliderNode::IsSphereOverlapped(const Vec3& origin, float sphereRadius) const {
    MathfEx::SegmentPart nearest{};
    return IsWithin(MathfEx::SqrDistancePointToSegment(origin, GetWorldFirstPt(), GetWorldLastPt(), nearest),
                    GetWorldRadius() + sphereRadius);
}

bool FastColliderNode::IsCylindricalIntersect(const Vec3& lineStart, const Vec3& lineEnd, float lineRadius,
                                              Vec3& intersectPt, Vec3& ptCollider) {
    // The initial -1 forces a read on first use. A bone that moves later in the same frame is not
    // read again here.
    if (const std::int64_t frame = Clock::FrameNumber(); curFrame != frame) {
        curFrame = frame;
        ReadBone(*this);
    }
    if (!TouchesAsRead(*this, lineStart, lineEnd, lineRadius, intersectPt, ptCollider)) return false;
    // Both outputs get the same point, so the point on the axis is lost at a hit. The way back
    // depends on the capsule alone, not on the radius of the line.
    ptCollider = intersectPt = PulledBack(intersectPt, lineStart, 2 * wRadius);
    return true;
}

bool FastColliderNode::SimulateIsCylindricalIntersect(const Vec3& lineStart, const Vec3& lineEnd, float lineRadius,
                                                      Vec3& intersectPt, Vec3& ptCollider) {
    // Leaves `curFrame` as it is, so the next normal thick test still decides by the frame number
    // whether to read the bone.
    ReadBone(*this);
    if (!TouchesAsRead(*this, lineStart, lineEnd, lineRadius, intersectPt, ptCollider)) return false;
    intersectPt = PulledBack(intersectPt, lineStart, 2 * wRadius);
    ptCollider = PulledBack(ptCollider, lineStart, 2 * wRadius);
    return true;
}

}  // namespace game
