#include "game/battle/hits/FastCollider.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"

namespace game {
namespace {

Static<StepList<FastCollider>> activeShapes;

}  // namespace

void FastCollider::Describe(ClassList<FastCollider>& it) {
    FIELDS(colliderNodes, isActive, isWall, isPart, radiusLeg, radiusArm, radiusHead, radiusBody);
}

StepList<FastCollider>& FastCollider::All() { return *activeShapes; }

void FastCollider::OnCreate() {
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
