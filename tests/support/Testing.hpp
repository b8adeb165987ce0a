#pragma once

#include <string>
#include <string_view>
#include <vector>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

// Every test starts with an empty scene and fresh statics, and fails if it leaves a warning or an error in the log
// that it did not take with `TakeLog`.

namespace engine {

using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

/// The warnings and errors logged since the last call: `EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no row")))`.
std::vector<std::string> TakeLog();

/// The body of a test program's `main`.
int RunAllTests(int argumentCount, char** arguments);

}  // namespace engine
