#pragma once

#include <memory>

#include "engine/scene/Component.hpp"

namespace engine {

class Body;
namespace bullet {
class Link;
}

/// Pins the `Body` of its object to another body, or to the world, and limits how it turns there. The two do not
/// collide with each other.
///
/// The fields are read in the first physics step after it is switched on, and the pose of that moment is the one from
/// which the limits count. It holds nothing while either body is off or gone.
class Joint : public Component {
public:
    Ref<Body> other;  ///< none is the world

    // In its object's own space.
    Vec3 anchor;
    Vec3 twistAxis = Axis::Right;
    Vec3 swingAxis = Axis::Up;

    /// Degrees, -180 to 180, against the sense of `AroundAxis`: about the right axis a hanging leg twists forward.
    float lowTwist = -20;
    float highTwist = 70;
    float swing1 = 40;  ///< degrees to either side about the swing axis, at most 85
    float swing2 = 40;  ///< the same about the third axis, at most 180

    Joint();
    ~Joint() override;

    static void Describe(ClassList<Joint>& it);

private:
    void OnEnable() override;
    void OnDisable() override;

    std::unique_ptr<bullet::Link> link;  ///< from its first `OnEnable` on
};

}  // namespace engine
