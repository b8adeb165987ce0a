#pragma once

#include "engine/ui/Widget.hpp"
#include "game/Game.hpp"

namespace game {

/// A round gauge: a ring of ticks that light up from the top, against the clock.
class QuadRadianAnim : public Widget {
public:
    int ticks = 40;
    Vec2 tickSize{6, 7};  ///< along the ring and across it
    Colour unlitColour{0, 0, 0, 0.5f};

    float value() const { return fill; }
    /// A share outside 0..1 leaves the gauge as it is.
    void setCircleAngle(float share);

    static void Describe(ClassList<QuadRadianAnim>& it);

private:
    void Draw(Canvas& canvas) const override;

    float fill = 0;
};

}  // namespace game
