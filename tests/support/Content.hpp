#pragma once

#include <string>
#include <vector>

namespace engine {

/// A content file for one test.
struct TestFile {
    std::string path;  ///< with its ending
    std::string bytes;
};

/// Lays files over the content folder until the test ends: `PutContent({{"Tables/Guns.txt", "1\tRifle"}})`.
void PutContent(const std::vector<TestFile>& files);

/// The same, and hides the content folder: the test sees these files alone.
void UseOnlyContent(const std::vector<TestFile>& files);

}  // namespace engine
