/*
 * Checks arithmetic that holds results to their type's range, and the random generator. The number
 * tests use the edges where plain C++ would overflow, wrap or trap. The Random tests cover the
 * range of each draw, repeatable runs after SeedRun, secure bytes that ignore the seed, and
 * scripted draws that replace chance.
 */
#include <climits>

#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

TEST(Numbers, EveryRealHasAWholeNumber) {
    EXPECT_EQ(Whole<int>(1e20f), INT_MAX);
    EXPECT_EQ(Whole<int>(NAN), 0);
    EXPECT_EQ(Whole<int>(-2.9f), -2);
    // 2^63 is one more than INT64_MAX, so a plain cast would be undefined.
    EXPECT_EQ(Whole<std::int64_t>(0x1p63), INT64_MAX);
    EXPECT_EQ(Whole<std::uint8_t>(-INFINITY), 0);
    // Halves go to the even neighbour: 2.5 gives 2 but 3.5 gives 4.
    EXPECT_THAT((std::array{Nearest(2.5), Nearest(3.5f), Nearest(-2.5), Nearest(2.51)}), ElementsAre(2, 4, -2, 3));
}

TEST(Numbers, SumsAreHeldToTheirRange) {
    EXPECT_EQ(Add(INT_MAX - 1, 5), INT_MAX);
    EXPECT_EQ(Add(INT_MIN + 1, -5), INT_MIN);
    // The first argument decides the type of the result, so the sum is held to int.
    EXPECT_EQ(Add(7, INT64_MAX), INT_MAX);
    EXPECT_EQ(Add(3u, -5), 0u);
    EXPECT_EQ(Saturated<std::uint8_t>(300), 255);
}

TEST(Numbers, DivisionNeverKillsTheProcess) {
    EXPECT_THROW(Div(1, 0), Error);
    EXPECT_THROW(Mod(1, 0), Error);
    // The true quotient, 2147483648, is one more than an int can hold.
    EXPECT_EQ(Div(INT_MIN, -1), INT_MAX);
    EXPECT_EQ(Mod(INT_MIN, -1), 0);
    EXPECT_EQ(Div(-7, 2), -3);
    EXPECT_EQ(Mod(-7, 2), -1);
}

TEST(Numbers, SharesAreHeld) {
    EXPECT_EQ(Clamp01(NAN), 0);
    EXPECT_EQ(Lerp(10, 20, 1.5f), 20);
    EXPECT_EQ(Lerp(10, 20, 0.25f), 12.5f);
}

TEST(Random, ASeedGivesTheSameNumbersOnEveryDevice) {
    Random random(0);  // the generator's published first output for this seed is 0xE220A8397B1DCDAF
    // A bound of 2^16 leaves the low sixteen bits of that output.
    EXPECT_EQ(random.Below(0x10000), 0xCDAF);
}

TEST(Random, DrawsFillTheirRangeAndNoMore) {
    Random random(7);
    std::map<int, int> below, between;
    for (int round = 0; round < 3000; ++round) {
        ++below[random.Below(-1, 2)];
        // Between includes both ends and takes them in either order, while Below leaves out its
        // upper bound.
        ++between[random.Between(6, 4)];
        ASSERT_NEAR(random.Real(3, 1), 2, 1);
        ASSERT_LE(glm::length(random.InCircle(2)), 2);
        ASSERT_LE(glm::length(random.InSphere(2)), 2);
    }
    // Each of three values is expected about 1000 times in 3000 rounds, so 900 leaves room for
    // chance.
    const auto aThirdAre = [](int draw) { return testing::Pair(draw, testing::Gt(900)); };
    EXPECT_THAT(below, ElementsAre(aThirdAre(-1), aThirdAre(0), aThirdAre(1)));
    EXPECT_THAT(between, ElementsAre(aThirdAre(4), aThirdAre(5), aThirdAre(6)));
    EXPECT_EQ(random.Below(5, 2), 5);
    EXPECT_EQ(random.Below(0), 0);
    // This range has 2^32 values, one more than a 32-bit count can express.
    EXPECT_NE(random.Between(INT_MIN, INT_MAX), random.Between(INT_MIN, INT_MAX));
}

TEST(Random, ShuffleReachesEveryOrder) {
    Random random(3);
    std::unordered_set<std::string> orders;
    for (int round = 0; round < 100; ++round) {
        std::string letters = "abc";
        random.Shuffle(letters);
        orders.insert(letters);
    }
    // Three letters have 3! = 6 orders.
    EXPECT_EQ(orders.size(), 6u);
}

TEST(Random, ASeededRunRepeatsAndItsSourcesDiffer) {
    const auto play = [](std::uint64_t seed) {
        Random::SeedRun(seed);
        // Braces evaluate from left to right, so the draws are made in the same order in each run.
        return std::array{Random::Shared().Unit(), Random::FromClock().Unit(), Random::FromClock().Unit()};
    };
    const auto draws = play(5);
    EXPECT_EQ(play(5), draws);
    EXPECT_NE(play(6), draws);
    EXPECT_NE(draws[1], draws[2]);
}

TEST(Random, SecureBytesDoNotFollowTheSeed) {
    std::array<std::uint8_t, 600> first{}, second{};
    for (auto* bytes : {&first, &second}) {
        Random::SeedRun(5);
        Random::SecureBytes(*bytes);
    }
    // The tail is compared because a fill that stopped short would leave zeros at both ends, and
    // they would be equal.
    EXPECT_FALSE(std::equal(first.end() - 16, first.end(), second.end() - 16));
}

TEST(Random, ScriptedDrawsComeInOrderAndMustBePossible) {
    Random random(1);
    random.Script({99, 0.1, 0.5, 100});
    EXPECT_EQ(random.Below(100), 99);
    // The scripted double 0.1 and the bound 0.1f differ slightly, yet the draw must count as
    // within range.
    EXPECT_EQ(random.Real(0.1f, 1), 0.1f);
    EXPECT_EQ(random.Unit(), 0.5f);
    EXPECT_EQ(random.ScriptLeft(), 1);
    // Below(100) can give at most 99, so the scripted 100 is refused.
    EXPECT_THROW(random.Below(100), Error);
}

}  // namespace
}  // namespace engine
