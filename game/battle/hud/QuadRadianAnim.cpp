#include "game/battle/hud/QuadRadianAnim.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/Canvas.hpp"

namespace game {

void QuadRadianAnim::Describe(ClassList<QuadRadianAnim>& it) { FIELDS(ticks, tickSize, unlitColour); }

void QuadRadianAnim::setCircleAngle(float share) {
    if (share >= 0 && share <= 1) fill = share;
}

void QuadRadianAnim::Draw(Canvas& canvas) const {
    constexpr float CornerRadius = 1.5f;
    const float radius = Width() / 2;
    const Rect tick{{-tickSize.x / 2, radius - tickSize.y}, {tickSize.x / 2, radius}};
    const int lit = Nearest(fill * static_cast<float>(ticks));
    for (int index = 0; index < ticks; ++index) {
        canvas.DrawBox(tick, CornerRadius, 0, index < lit ? GetColour().WithAlpha(1) : unlitColour);
        canvas.Turn(360 / static_cast<float>(ticks));
    }
}

}  // namespace game
