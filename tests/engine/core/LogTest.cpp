/*
 * Checks that Log::Once writes each distinct finished text once, and that a line break inside a
 * logged argument becomes a space.
 */
#include "engine/core/Log.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

TEST(Log, WritesARepeatedWarningOnce) {
    for (int id : {7, 7, 8}) Log::Once("no row {}", id);
    EXPECT_THAT(TakeLog(), ElementsAre("no row 7", "no row 8"));
}

TEST(Log, KeepsOutsideTextOnItsLine) {
    Log::Warning("odd name {}", "a\nerror: {forged}");
    EXPECT_THAT(TakeLog(), ElementsAre("odd name a error: {forged}"));
}

}  // namespace
}  // namespace engine
