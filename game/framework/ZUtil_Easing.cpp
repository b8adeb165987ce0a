#include <cmath>

#include "game/framework/MathfEx.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {

using MathfEx::HALF_PI;

float ZUtil::SineEaseIn(float p) { return std::sin((p - 1) * HALF_PI) + 1; }

float ZUtil::SineEaseOut(float p) { return std::sin(p * HALF_PI); }

float ZUtil::ElasticEaseOut(float p) { return std::sin(-13 * HALF_PI * (p + 1)) * std::exp2(-10 * p) + 1; }

float ZUtil::easeInCubic(float p) { return p * p * p; }

float ZUtil::easeInQuad(float t, float b, float c, float d) { return c * (t / d) * (t / d) + b; }

float ZUtil::easeOutQuad(float t, float b, float c, float d) { return -c * (t / d) * (t / d - 2) + b; }

float ZUtil::easeOutInQuad(float t, float b, float c, float d) {
    return t < d / 2 ? easeOutQuad(t, b, c / 2, d / 2) : easeInQuad(t - d / 2, b + c / 2, c / 2, d / 2);
}

float ZUtil::easeInOutQuad(float t, float b, float c, float d) {
    return t < d / 2 ? easeInQuad(t, b, c / 2, d / 2) : easeOutQuad(t - d / 2, b + c / 2, c / 2, d / 2);
}

float ZUtil::easeInExpo(float t, float b, float c, float d) { return c * std::exp2(10 * (t / d - 1)) + b; }

float ZUtil::easeInCubic(float t, float b, float c, float d) { return c * easeInCubic(t / d) + b; }

float ZUtil::easeOutCubic(float t, float b, float c, float d) { return c * (easeInCubic(t / d - 1) + 1) + b; }

float ZUtil::easeInOutSinePingPong(float t, float b, float c, float d) {
    const float fromNearerEnd = t < d / 2 ? t : d - t;
    return -c / 2 * (std::cos(HALF_PI * fromNearerEnd / (d / 2)) - 1) + b;
}

float ZUtil::easeInOutQuadPingPong(float p) { return easeInOutQuad(p < 0.5f ? p : 1 - p, 0, 1, 0.5f); }

}  // namespace game
