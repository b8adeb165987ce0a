/*
 * Simulates a search for a floor: `FindPlane` picks the spot at once, and the answer waits until
 * `SearchProgress` reaches 1.
 */
#include "engine/services/local/LocalAugmentedReality.hpp"

#include <array>

#include "engine/core/Clock.hpp"

namespace engine {

std::unique_ptr<AugmentedReality> AugmentedReality::MakeStandIn() { return std::make_unique<LocalAugmentedReality>(); }

void LocalAugmentedReality::FindPlane(const Pose& viewer, Handler<const Vec3&> found) {
    constexpr std::array<float, 3> DegreesAside{0, -20, 20};
    // Searches 0, 1 and 2 turn by 0, -20 and 20 degrees, and search 3 starts over with 0.
    const float aside = DegreesAside[static_cast<std::size_t>(searches++) % DegreesAside.size()];
    // Only the viewer's turn about the vertical axis counts, so looking up or down does not change
    // the distance.
    const Vec3 way = FromEuler({0, ToEuler(viewer.rotation).y + aside, 0}) * Axis::Forward * planeDistance;
    searchStart = Clock::GameTime();
    AnswerWhenScanned({viewer.position.x + way.x, 0, viewer.position.z + way.z}, std::move(found));
}

float LocalAugmentedReality::SearchProgress() const {
    const auto seconds = static_cast<float>(Clock::GameTime() - searchStart);
    // One second of 2 gives 0.5. With `searchSeconds` 0 the comparison fails, so nothing is
    // divided by zero.
    return seconds < searchSeconds ? seconds / searchSeconds : 1;
}

void LocalAugmentedReality::AnswerWhenScanned(const Vec3& plane, Handler<const Vec3&> found) {
    // Puts itself back in the queue once a frame until the scan is done. A newer search resets the
    // shared start time, so an older one still pending waits along with it.
    Later([this, plane, found] { SearchProgress() < 1 ? AnswerWhenScanned(plane, found) : found(plane); });
}

}  // namespace engine
