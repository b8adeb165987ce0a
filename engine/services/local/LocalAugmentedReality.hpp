#pragma once

#include "engine/services/AugmentedReality.hpp"

namespace engine {

/// A room with a bare floor at height 0, seen by a device without sensors. Each search takes a moment of game time,
/// and finds its plane ahead of the viewer: by turns straight on, to the left and to the right.
class LocalAugmentedReality : public AugmentedReality {
public:
    std::optional<Pose> pose;
    float searchSeconds = 2;
    float planeDistance = 7;
    int searches = 0;

    std::optional<Pose> DevicePose() const override { return pose; }
    void FindPlane(const Pose& viewer, Handler<const Vec3&> found) override;
    float SearchProgress() const override;

private:
    void AnswerWhenScanned(const Vec3& plane, Handler<const Vec3&> found);

    double searchStart = 0;
};

}  // namespace engine
