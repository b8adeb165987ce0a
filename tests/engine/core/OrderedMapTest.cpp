/*
 * Checks a map that remembers the order of its keys, reuses freed places and keeps values at a
 * fixed address while other keys come and go. One test compares thousands of random changes with a
 * std::map; the others fix order, missing keys, equality and assignment from within.
 */
#include "engine/core/Error.hpp"
#include "engine/core/OrderedMap.hpp"
#include "engine/core/Random.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

using Stock = OrderedMap<std::string, int>;

TEST(OrderedMap, ANewKeyTakesThePlaceFreedLast) {
    Stock stock{{"a", 1}, {"b", 2}, {"c", 3}};
    stock.Remove("a");
    stock.Remove("b");
    for (const char* key : {"x", "y", "z", "c"}) stock.Set(key, 9);
    // b was freed last, so x takes its place and y takes that of a. z goes to the end, and c keeps
    // its place because it was already there.
    EXPECT_THAT(stock.Keys(), ElementsAre("y", "x", "c", "z"));
}

TEST(OrderedMap, AMissingKeyIsAnsweredOrNamed) {
    Stock stock;
    EXPECT_EQ(stock.Find("axe"), nullptr);
    EXPECT_FALSE(stock.Remove("axe"));
    EXPECT_THAT([&] { stock.At("axe"); }, testing::ThrowsMessage<Error>(HasSubstr("axe")));
    EXPECT_EQ(stock["axe"]++, 0);
    EXPECT_EQ(stock.At("axe"), 1);
}

TEST(OrderedMap, ValuesStayInPlaceWhileKeysComeAndGo) {
    OrderedMap<int, int> map;
    std::map<int, int*> expected;
    Random random(1);
    for (int round = 0; round < 5000; ++round) {
        // Multiples of 1024 share their low ten bits, which is hard on a hash table that picks
        // slots by them.
        const int key = random.Below(300) * 1024;
        if (random.Below(3) == 0)
            ASSERT_EQ(map.Remove(key), expected.erase(key) == 1);
        else
            expected.emplace(key, &map.Set(key, round));
    }
    EXPECT_EQ(map.Count(), std::ssize(expected));
    EXPECT_EQ(map.Keys().size(), expected.size());
    for (const auto& [key, place] : expected) EXPECT_EQ(map.Find(key), place);
}

TEST(OrderedMap, ACopyIsEqualUntilItsValuesOrOrderDiffer) {
    const Stock stock{{"a", 1}, {"b", 2}};
    Stock copy = stock;
    EXPECT_TRUE(copy == stock);
    for (auto& [key, value] : copy) ++value;
    EXPECT_FALSE(copy == stock);
    EXPECT_FALSE((Stock{{"b", 2}, {"a", 1}} == stock));
}

TEST(OrderedMap, ATreeCanBeReplacedByItsOwnBranch) {
    struct Tree {
        OrderedMap<int, Tree> branches;
    } tree;
    tree.branches[1].branches[2];
    // The source lies inside the target, so it must not be destroyed before its contents are taken
    // over.
    tree = tree.branches[1];
    EXPECT_THAT(tree.branches.Keys(), ElementsAre(2));
}

}  // namespace
}  // namespace engine
