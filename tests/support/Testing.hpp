#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Math.hpp"

// Every test starts with an empty scene and fresh statics, and fails if it leaves a warning or an error in the log
// that it did not take with `TakeLog`. Its requests fail to connect, unless it sets a stand-in or starts a
// `LoopbackServer`. Chance is the same in every run, unless the environment's TEST_SEED names another seed.

namespace engine {

using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

/// The warnings and errors logged since the last call: `EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no row")))`.
std::vector<std::string> TakeLog();

void RunFrames(int count = 1);
/// Runs sixty frames for each second.
void RunSeconds(double seconds);
/// Runs frames until the condition holds, and answers whether it does.
[[nodiscard]] bool RunUntil(const std::function<bool()>& condition, int mostFrames = 600);

/// As if the process were killed and started again: scene and statics are fresh, and the preferences are as last
/// saved. Files are still there if the test chose a data folder.
void StartProgramAgain();

/// Matches a `Vec3` that is at most `distance` from `expected`.
MATCHER_P2(IsNear, expected, distance, "") {
    *result_listener << "it is (" << arg.x << ", " << arg.y << ", " << arg.z << ")";
    return glm::distance(arg, expected) <= distance;
}

/// The body of a test program's `main`.
int RunAllTests(int argumentCount, char** arguments);

}  // namespace engine
