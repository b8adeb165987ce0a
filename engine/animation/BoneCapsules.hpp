#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Component.hpp"

namespace engine {

/// A rod with round ends that follows a bone. Its measures are in the bone's space, and grow with its largest scale.
struct BoneCapsule {
    Ref<SceneObject> bone;  ///< nothing hits the capsule while this is gone or inactive
    Vec3 from;              ///< the centres of its two ends
    Vec3 to;
    float radius = 0.1f;

    static void Describe(ClassList<BoneCapsule>& it);
};

/// The rough shape of a figure, for rays against its bones as they are posed now. It takes no part in physics.
class BoneCapsules : public Component {
public:
    struct Hit {
        Ref<SceneObject> bone;
        Vec3 point;
        float distance = 0;
    };

    std::vector<BoneCapsule> capsules;

    /// The nearest hit. A ray does not hit the capsule that it starts in.
    std::optional<Hit> CastRay(const Vec3& origin, const Vec3& direction, float length = 100'000) const;

    static void Describe(ClassList<BoneCapsules>& it);
};

}  // namespace engine
