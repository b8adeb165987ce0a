#pragma once

#include "engine/animation/Curve.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Camera;
}

namespace game {

/// Bulges the picture for a moment when the sonic gun fires.
class TestFishEye : public Component {
public:
    Ref<Camera> fishEye;
    float timing = 0;             ///< seconds of a pulse
    Curve CurAnimation;           ///< the bulge by the share of that time
    bool pulseRequested = false;  ///< a pulse starts, or starts anew, in the next frame

    static void Describe(ClassList<TestFishEye>& it);

private:
    void OnFrame() override;

    float countAnim = 0;  ///< seconds that are left
};

}  // namespace game
