/*
 * Checks positions and directions along a spline, asked for by a share of its length from 0 to 1,
 * for open, closed and zero-length ways.
 */
#include "engine/animation/Spline.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

Ref<Spline> SplineThrough(std::vector<Vec3> nodes) {
    const Ref<Spline> spline = Scenes::Make("Way")->Add<Spline>();
    spline->SetNodes(std::move(nodes));
    return spline;
}

TEST(Spline, SharesCountLengthHoweverTheNodesAreSpread) {
    // The nodes are 2 and 8 apart. Half the length is x 5, while a share counted by nodes would
    // give the middle one at x 2.
    const Ref<Spline> way = SplineThrough({{0, 0, 0}, {2, 0, 0}, {10, 0, 0}});
    EXPECT_NEAR(way->Length(), 10, 0.05);
    EXPECT_THAT(way->PositionAt(0.5f), IsNear(Vec3(5, 0, 0), 0.05f));
    EXPECT_THAT(way->PositionAt(-1), IsNear(Vec3(0, 0, 0), 1e-4f));
    EXPECT_THAT(way->PositionAt(2), IsNear(Vec3(10, 0, 0), 1e-4f));

    // The way has been measured before this change, so an outdated length would show. Half of 6 is
    // 3, which the turn about y takes from x to -z.
    way->SetNode(2, {6, 0, 0});
    way->Object().SetEuler({0, 90, 0});
    EXPECT_THAT(way->PositionAt(0.5f), IsNear(Vec3(0, 0, -3), 0.05f));
    for (const float share : {0.f, 0.5f, 1.f})
        EXPECT_THAT(way->OrientationAt(share) * Axis::Forward, IsNear(Vec3(0, 0, -1), 1e-3f)) << share;
}

TEST(Spline, AClosedOnePassesEachNodeAndComesBackWithoutAKink) {
    const Ref<Spline> ring = SplineThrough({{0, 0, 1}, {1, 0, 0}, {0, 0, -1}, {-1, 0, 0}});
    ring->SetClosed(true);
    // Closing adds a fourth stretch back to the first node, so the fourth node lies at 3/4.
    EXPECT_THAT(ring->PositionAt(0.75f), IsNear(Vec3(-1, 0, 0), 1e-3f));
    EXPECT_THAT(ring->PositionAt(1), IsNear(Vec3(0, 0, 1), 1e-3f));
    for (const float share : {0.f, 1.f})
        EXPECT_THAT(ring->OrientationAt(share) * Axis::Forward, IsNear(Axis::Right, 1e-3f));
}

TEST(Spline, OneWithoutLengthStaysAtItsPlace) {
    EXPECT_EQ(SplineThrough({})->PositionAt(0.5f), Vec3(0));
    // Equal nodes give no direction to normalise, yet the orientation must stay finite.
    const Ref<Spline> dot = SplineThrough({{1, 2, 3}, {1, 2, 3}});
    EXPECT_EQ(dot->PositionAt(0.5f), Vec3(1, 2, 3));
    EXPECT_TRUE(IsFinite(dot->OrientationAt(0.5f)));
}

}  // namespace
}  // namespace engine
