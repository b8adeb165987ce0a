#include "game/battle/hits/FastCollider.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "game/framework/MathfEx.hpp"

namespace game {
namespace {

Static<StepList<FastCollider>> activeShapes;

void FitBall(FastColliderNode& node) {
    using MathfEx::SqrLength;
    const Mat4& bone = node.transform->WorldMatrix();
    const float scale = std::sqrt(std::max({SqrLength(bone[0]), SqrLength(bone[1]), SqrLength(bone[2])}));
    node.ball = {node.GetWorldCenter(), (glm::distance(node.firstPt, node.lastPt) / 2 + node.radius) * scale,
                 node.transform->PlaceVersion()};
}

/// Whether the shot's endless line comes into the ball round a capsule: a quick test that most capsules fail.
bool PassesNear(FastColliderNode& node, const Vec3& lineStart, const Vec3& way, float lineRadius) {
    if (!node.transform) return false;
    if (node.ball.placeVersion != node.transform->PlaceVersion()) FitBall(node);
    const float reach = node.ball.radius + lineRadius;
    return MathfEx::SqrLength(glm::cross(node.ball.centre - lineStart, way)) <= reach * reach * MathfEx::SqrLength(way);
}

}  // namespace

void FastCollider::Describe(ClassList<FastCollider>& it) {
    FIELDS(colliderNodes, isActive, isWall, isPart, radiusLeg, radiusArm, radiusHead, radiusBody);
}

StepList<FastCollider>& FastCollider::All() { return *activeShapes; }

void FastCollider::OnCreate() {
    hitObjects.reserve(1);
    for (FastColliderNode& node : colliderNodes) {
        if (!node.transform) node.transform = Object();
    }
}

bool FastCollider::IsLineSegmentIntersect(const Vec3& lineStart, const Vec3& lineEnd, Vec3& intersectPt) const {
    const auto isTouched = [&](const FastColliderNode& node) {
        return node.transform && node.IsLineSegmentIntersect(lineStart, lineEnd, intersectPt);
    };
    if (isActive && std::ranges::any_of(colliderNodes, isTouched)) return true;
    intersectPt = {};
    return false;
}

bool FastCollider::IsCylindricalIntersect(const Vec3& lineStart, const Vec3& lineEnd, float radius, Vec3& intersectPt,
                                          Vec3& ptCollider) {
    intersectPt = ptCollider = {};
    const auto isTouched = [&](FastColliderNode& node) {
        return node.transform &&
               node.IsCylindricalIntersect(lineStart, lineEnd, isWall ? 0 : radius, intersectPt, ptCollider);
    };
    return isActive && std::ranges::any_of(colliderNodes, isTouched);
}

bool FastCollider::IsTouched(const Vec3& lineStart, const Vec3& lineEnd, float radius, Vec3& point) {
    const auto isNear = [&](FastColliderNode& node) {
        return PassesNear(node, lineStart, lineEnd - lineStart, std::max(radius, 0.f));
    };
    if (std::ranges::none_of(colliderNodes, isNear)) return false;
    if (radius <= 0) return IsLineSegmentIntersect(lineStart, lineEnd, point);
    Vec3 onLine;
    return IsCylindricalIntersect(lineStart, lineEnd, radius, onLine, point);
}

bool FastCollider::IsSphereOverlapped(const Vec3& origin, float radius) const {
    const auto isTouched = [&](const FastColliderNode& node) {
        return node.transform && node.IsSphereOverlapped(origin, radius);
    };
    return isActive && std::ranges::any_of(colliderNodes, isTouched);
}

bool FastCollider::SimulateIsCylindricalIntersect(const Vec3& lineStart, const Vec3& lineEnd, float radius,
                                                  Vec3& intersectPt, Vec3& ptCollider) {
    intersectPt = ptCollider = {};
    if (colliderNodes.empty() || !colliderNodes.back().transform) return false;
    return colliderNodes.back().SimulateIsCylindricalIntersect(lineStart, lineEnd, radius, intersectPt, ptCollider);
}

void FastCollider::BeHit(const BulletHit& obj) {
    hitObjects.push_back(obj);
    OnCollide.Raise(this);
    hitObjects.clear();
}

}  // namespace game
