#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

/// One capsule that rides on a bone. In all tests a distance of exactly the sum of the radii is a miss.
struct FastColliderNode {
    Ref<SceneObject> transform;  ///< the bone; a template may leave it out for the collider's own object
    std::string name;
    // In the bone's space, before its scale.
    Vec3 firstPt{1, 0, 0};
    Vec3 lastPt{-1, 0, 0};
    float radius = 0.5f;

    Vec3 GetWorldFirstPt() const { return transform->ToWorld(firstPt); }
    Vec3 GetWorldLastPt() const { return transform->ToWorld(lastPt); }
    Vec3 GetWorldCenter() const { return transform->ToWorld((firstPt + lastPt) * 0.5f); }
    /// Grows with the bone's world scale along x.
    float GetWorldRadius() const;

    /// `intersectPt` is the point of the line that is nearest to the capsule's axis.
    bool IsLineSegmentIntersect(const Vec3& lineStart, const Vec3& lineEnd, Vec3& intersectPt) const;
    bool IsSphereOverlapped(const Vec3& origin, float sphereRadius) const;
    /// Reads the bone once a frame. At a hit both points lie on the line, the capsule's width before its axis; at a
    /// miss they are the nearest points of line and axis.
    bool IsCylindricalIntersect(const Vec3& lineStart, const Vec3& lineEnd, float lineRadius, Vec3& intersectPt,
                                Vec3& ptCollider);
    /// The same with the bone as it stands now, and with `ptCollider` pulled back from the axis.
    bool SimulateIsCylindricalIntersect(const Vec3& lineStart, const Vec3& lineEnd, float lineRadius, Vec3& intersectPt,
                                        Vec3& ptCollider);

    // Its place in the world as last read, and the frame in which a thick test read it.
    Vec3 wFirstPt;
    Vec3 wLastPt;
    float wRadius = 0;
    std::int64_t curFrame = -1;

    /// A ball round it in the world, for `FastCollider::IsTouched`. It is fitted anew when the bone has moved.
    struct Ball {
        Vec3 centre;
        float radius = 0;
        std::uint32_t placeVersion = 0;
    } ball;

    static void Describe(ClassList<FastColliderNode>& it);
};

}  // namespace game
