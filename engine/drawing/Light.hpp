#pragma once

#include "engine/scene/StepList.hpp"

namespace engine {

/// Lights the meshes of the scene. Where no sun is on, a plain one shines from above.
/// A slow machine shows only the three point lights that reach nearest to the camera.
class Light : public Component {
public:
    enum class Kind {
        Point,  ///< from its place, all round
        Sun     ///< along its forward, everywhere
    };

    Kind kind = Kind::Point;
    Colour colour;
    float strength = 1;
    float range = 10;  ///< world units at which a point light has faded out
    /// For the first sun, where the machine can afford it. Off indoors, where the roof would leave nothing lit.
    bool castsShadows = true;

    /// All that are active.
    static StepList<Light>& All();

    static void Describe(ClassList<Light>& it);

private:
    void OnEnable() override { All().Add(*this); }
    void OnDisable() override { All().Remove(*this); }
};

}  // namespace engine
