#pragma once

#include <optional>

#include "engine/core/Handler.hpp"
#include "engine/core/Math.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// What the device knows of the room around it. All places are in the scene's world.
class AugmentedReality : public Service {
public:
    using Interface = AugmentedReality;
    static std::unique_ptr<AugmentedReality> MakeStandIn();

    struct Pose {
        Vec3 position{};
        Quat rotation{};
    };

    /// None on a device that cannot tell how it is held.
    virtual std::optional<Pose> DevicePose() const = 0;
    /// Looks for level ground in view of `viewer`, and answers with its middle once there is some.
    virtual void FindPlane(const Pose& viewer, Handler<const Vec3&> found) = 0;
    /// How far the last search has got, from 0 to 1.
    virtual float SearchProgress() const = 0;
};

}  // namespace engine
