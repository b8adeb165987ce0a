#include "game/battle/scene/ZRoute.hpp"

#include <limits>

#include "engine/animation/Spline.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"

namespace game {
namespace {

template <class Sample>
Sample BetweenSamples(const std::vector<Sample>& samples, float t) {
    const float place = Clamp01(t) * static_cast<float>(samples.size() - 1);
    const auto before = static_cast<std::size_t>(place);
    if (before + 1 >= samples.size()) return samples.back();
    return Blend(samples[before], samples[before + 1], place - static_cast<float>(before));
}

}  // namespace

void ZRoute::Describe(ClassList<ZRoute>& it) { FIELDS(spline, numSegments); }

void ZRoute::OnCreate() {
    if (!spline) spline = Get<Spline>();
}

void ZRoute::CalculateSegments() const {
    const int segments = std::max(numSegments, 1);
    positions.clear();
    orientations.clear();
    for (int sample = 0; sample <= segments; ++sample) {
        const float t = static_cast<float>(sample) / static_cast<float>(segments);
        positions.push_back(spline->PositionAt(t));
        orientations.push_back(spline->OrientationAt(t));
    }
}

Vec3 ZRoute::GetPositionOnRoute(float t) const {
    if (!isValid()) CalculateSegments();
    return BetweenSamples(positions, t);
}

Quat ZRoute::GetOrientationOnRoute(float t) const {
    if (!isValid()) CalculateSegments();
    return BetweenSamples(orientations, t);
}

float ZRoute::GetLength() const { return spline->Length(); }

float ZRoute::Further(float t, float distance) const {
    return Clamp01(t + distance / std::max(GetLength(), std::numeric_limits<float>::min()));
}

float ZRoute::Carry(SceneObject& traveller, float t, float distance) const {
    const float reached = Further(t, distance);
    traveller.SetPosition(GetPositionOnRoute(reached));
    traveller.SetRotation(GetOrientationOnRoute(reached));
    return reached;
}

}  // namespace game
