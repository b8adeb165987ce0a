#include <array>
#include <bit>
#include <climits>

#include "game/battle/zombies/DamageRules.hpp"
#include "tests/support/Testing.hpp"

namespace game::DamageRules {
namespace {

using namespace engine;
using enum ZombiePart;

TEST(DamageRules, AGunsHitCostsThePartAndTheTotal) {
    const struct {
        const char* name;
        std::vector<std::pair<ZombiePart, int>> hits;
        std::array<int, 7> left;  ///< total, head, body, left and right arm, left and right leg
        bool isFatal = false;
        std::optional<int> headPercent = std::nullopt;
    } cases[] = {
        {"both halves share a value", {{LeftArmUpper, 5}, {LeftArmBelow, 6}}, {89, 200, 80, 9, 20, 20, 20}},
        {"a limb is lost once", {{LeftLegUpper, 25}, {LeftLegBelow, 9}, {RightLegBelow, 20}}, {46, 200, 80, 20, 20}},
        {"three kill", {{LeftArmUpper, 20}, {RightArmUpper, 20}, {LeftLegBelow, 20}}, {40, 200, 80, 0, 0, 0, 20}, true},
        {"an empty body kills", {{BodyUpper, 40}, {BodyBelow, 45}}, {15, 200, 0, 20, 20, 20, 20}, true},
        {"an empty head kills", {{Head, INT_MAX}}, {0, 0, 80, 20, 20, 20, 20}, true},
        {"a region's comes off at the kill", {{Head, 49}, {Head, 1}}, {0, 0, 80, 20, 20, 20, 20}, true, 200},
    };
    for (const auto& it : cases) {
        SCOPED_TRACE(it.name);
        ZombieHealth health{100, 200, 80, 20, 20, 20, 20};
        for (const auto& [part, amount] : it.hits) {
            EXPECT_FALSE(IsFatal(health));
            health = part == Head ? AfterHeadHit(health, amount, false, it.headPercent)
                                  : AfterPartHit(health, part, amount, false);
        }
        EXPECT_EQ((std::bit_cast<std::array<int, 7>>(health)), it.left);
        EXPECT_EQ(IsFatal(health), it.isFatal);
    }
}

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
        EXPECT_EQ(AfterPartHit({.curBodyHP = hitPoints}, BodyUpper, amount, staysOn).curBodyHP, left)
            << hitPoints << " - " << amount;
}

TEST(DamageRules, NoProductWrapsRound) {
    EXPECT_EQ(PercentOf(1, 150), 1);
    EXPECT_EQ(PercentOf(7, 250), 17);
    EXPECT_EQ(PercentOf(INT_MAX, 250), INT_MAX);
    EXPECT_EQ(PercentOf(10, -50), 0);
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
