#include "engine/animation/BoneCapsules.hpp"

#include <algorithm>
#include <limits>

namespace engine {
namespace {

constexpr float Miss = std::numeric_limits<float>::infinity();

/// How many times `way` it takes from `start` to come within `radius` of the origin.
float Approach(const Vec3& start, const Vec3& way, float radius) {
    const float waySquared = glm::dot(way, way);
    if (waySquared < 1e-12f) return Miss;
    // From the nearest point, not by the quadratic formula, which loses a thin limb at a long range in rounding.
    const float toNearest = -glm::dot(start, way) / waySquared;
    const Vec3 nearest = start + way * toNearest;
    const float depthSquared = radius * radius - glm::dot(nearest, nearest);
    if (depthSquared < 0) return Miss;
    const float entry = toNearest - std::sqrt(depthSquared / waySquared);
    return entry >= 0 ? entry : Miss;
}

/// For a capsule from the origin to `rod`, and a `direction` of length 1.
float DistanceToCapsule(const Vec3& start, const Vec3& direction, const Vec3& rod, float radius) {
    const Vec3 axis = Normalised(rod);
    const float rodLength = glm::dot(rod, axis);
    const float startAlong = glm::dot(start, axis);
    if (glm::distance(start, axis * std::clamp(startAlong, 0.f, rodLength)) < radius) return Miss;

    const float directionAlong = glm::dot(direction, axis);
    const float toSide = Approach(start - axis * startAlong, direction - axis * directionAlong, radius);
    const float entryAlong = startAlong + directionAlong * toSide;
    if (toSide != Miss && entryAlong >= 0 && entryAlong <= rodLength) return toSide;
    return std::min(Approach(start, direction, radius), Approach(start - rod, direction, radius));
}

float LargestScaleOf(const Mat4& world) {
    return std::sqrt(
        std::max({glm::dot(world[0], world[0]), glm::dot(world[1], world[1]), glm::dot(world[2], world[2])}));
}

}  // namespace

void BoneCapsule::Describe(ClassList<BoneCapsule>& it) { FIELDS(bone, from, to, radius); }

void BoneCapsules::Describe(ClassList<BoneCapsules>& it) { FIELDS(capsules); }

std::optional<BoneCapsules::Hit> BoneCapsules::CastRay(const Vec3& origin, const Vec3& direction, float length) const {
    const Vec3 unit = Normalised(direction);
    std::optional<Hit> nearest;
    for (const BoneCapsule& capsule : capsules) {
        const SceneObject* bone = capsule.bone.Get();
        if (!bone || !bone->IsActive()) continue;
        const Vec3 from = bone->ToWorld(capsule.from);
        const float radius = capsule.radius * LargestScaleOf(bone->WorldMatrix());
        const float distance = DistanceToCapsule(origin - from, unit, bone->ToWorld(capsule.to) - from, radius);
        if (distance < (nearest ? nearest->distance : length))
            nearest = {capsule.bone, origin + unit * distance, distance};
    }
    return nearest;
}

}  // namespace engine
