#include <climits>

#include "game/battle/zombies/DamageRules.hpp"
#include "tests/support/Testing.hpp"

namespace game::DamageRules {
namespace {

using namespace engine;

TEST(DamageRules, HitPointsAreCutAndNeverBelowOne) {
    const std::tuple<int, float, int> cases[] = {
        {100, 1.5f, 150}, {33, 1.1f, 36},        {1, 0.5f, INT_MAX},  {0, 3, INT_MAX},
        {-5, 1, INT_MAX}, {INT_MAX, 4, INT_MAX}, {100, NAN, INT_MAX},
    };
    for (const auto& [configured, bias, expected] : cases)
        EXPECT_EQ(BiasedHitPoints(configured, bias), expected) << configured << " x " << bias;
}

TEST(DamageRules, APartStopsAtNothingOrAtItsLastPoint) {
    const std::tuple<int, int, bool, int> cases[] = {
        {30, 10, false, 20}, {30, 30, false, 0}, {30, INT_MAX, false, 0}, {30, 10, true, 20},
        {30, 30, true, 1},   {1, 99, true, 1},   {0, 5, true, 0},
    };
    for (const auto& [hitPoints, amount, staysOn, left] : cases)
        EXPECT_EQ(PartLeftAfter(hitPoints, amount, staysOn), left) << hitPoints << " - " << amount;
}

TEST(DamageRules, NoProductWrapsRound) {
    EXPECT_EQ(HeadHitOnTotal(1), 1);
    EXPECT_EQ(HeadHitOnTotal(10), 15);
    EXPECT_EQ(HeadHitOnTotal(INT_MAX), INT_MAX);
    EXPECT_EQ(HeadHitOnTotal(7, 250), 17);
    EXPECT_EQ(HeadHitOnTotal(INT_MAX, 250), INT_MAX);
    EXPECT_EQ(HeadHitOnTotal(10, -50), 0);
    EXPECT_EQ(Multiplied(5, 1.5f), 7);
    EXPECT_EQ(Multiplied(INT_MAX, 2), INT_MAX);
}

TEST(DamageRules, AFireTicksWithTwoFifthsOfItsHit) {
    for (const auto& [amount, tick] : {std::pair{1, 0}, {2, 1}, {9, 4}, {25, 10}}) EXPECT_EQ(BurnTick(amount), tick);
}

TEST(DamageRules, APartNeverFliesBackwardOrEndlesslyFast) {
    const std::tuple<int, float, float> cases[] = {
        {1, 10, 10}, {10, 10, 20}, {1, 100, 0}, {1, 500, 0}, {0, 10, 0}, {5, 0, 0}, {0, 0, 0}, {5, INFINITY, 0},
    };
    for (const auto& [rating, distance, speed] : cases)
        EXPECT_NEAR(FlyingPartSpeed(rating, distance), speed, 1e-4) << rating << " at " << distance;
}

}  // namespace
}  // namespace game::DamageRules
