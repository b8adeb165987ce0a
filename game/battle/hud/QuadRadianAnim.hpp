#pragma once

#include <array>
#include <span>

#include "engine/assets/Image.hpp"
#include "engine/ui/Widget.hpp"
#include "game/Game.hpp"

namespace game {

/// A gauge that shows a part of a picture: a fan about its centre, which opens from the top left corner, against the
/// clock, in whole degrees.
class QuadRadianAnim : public Widget {
public:
    static constexpr int WholeSweep = 360;

    /// The fan at one step of the sweep, on the square from -1 to 1.
    struct circleData {
        std::array<Vec2, 6> tempVertices;
        std::span<const int> circleTrianges;  ///< three indexes of vertices for each
    };

    Held<Image> image;
    float turn = 0;  ///< degrees against the clock by which the picture is turned, so that the fan can open elsewhere

    float value() const { return fill; }
    /// 0 shows nothing and 1 all. A share that is a degree or more outside of that leaves the gauge as it is.
    void setCircleAngle(float share);

    /// The fan that lacks so many degrees, 0 to `WholeSweep`.
    static circleData drawCircle(int step);

    static void Describe(ClassList<QuadRadianAnim>& it);

private:
    void Draw(Canvas& canvas) const override;

    float fill = 0;
};

}  // namespace game
