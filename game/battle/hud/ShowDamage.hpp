#pragma once

#include <string_view>

#include "engine/animation/Curve.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// A damage number that leaps off a hit, and returns to its pool when its time is up.
class ShowDamage : public Component {
public:
    Ref<Label> textMesh;
    float timeHide = 1;  ///< seconds of life
    Curve scaleCurve;    ///< by the share of its life that is left
    Curve alphaCurve;    ///< by the share that is over
    float drag = 0;      ///< at 1 it loses about two thirds of its speed in a second
    float gravity = 0;   ///< world units a second, each second

    /// `speed` is in world units a second, of which the screen is 2 high.
    void Init(std::string_view text, float size, const Colour& colour, const Vec3& speed);

    static void Describe(ClassList<ShowDamage>& it);

private:
    void OnFrame() override;
    void Fly(float seconds);
    void FollowCurves();

    Vec3 velocity;
    float scale = 1;
    float counter = 0;     ///< its age in seconds
    float timeUpdate = 0;  ///< seconds since the curves were last read
};

}  // namespace game
