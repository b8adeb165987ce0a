/*
 * Gathers the bones once at creation, with its own object first if the name fits, then gives each
 * the spline's position and orientation in every frame.
 */
#include "game/ui/effects/SplineSkinner.hpp"

#include "engine/animation/Spline.hpp"
#include "engine/core/ClassList.hpp"
#include "game/framework/Utils.hpp"

namespace game {

void SplineSkinner::Describe(ClassList<SplineSkinner>& it) { FIELDS(spline); }

void SplineSkinner::OnCreate() {
    constexpr std::string_view BonePrefix = "P_";
    trans = Utils::FindChildrenByName(Object(), BonePrefix, Utils::StartWith);
    if (Object().name.starts_with(BonePrefix)) trans.insert(trans.begin(), &Object());
}

void SplineSkinner::OnFrame() {
    for (std::size_t index = 0; index < trans.size(); ++index) {
        const std::size_t last = trans.size() - 1;
        // Five bones stand at 0, 0.25, 0.5, 0.75 and 1. The last takes 1 directly, which also
        // spares a single bone the division 0/0.
        const float share = index == last ? 1 : static_cast<float>(index) / static_cast<float>(last);
        trans[index]->SetPosition(spline->PositionAt(share));
        trans[index]->SetRotation(spline->OrientationAt(share));
    }
}

}  // namespace game
