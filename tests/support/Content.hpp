#pragma once

#include <string>
#include <vector>

#include "engine/assets/Bundle.hpp"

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

/// The bytes of a bundle of these files, as a server would send them.
std::string BundleBytes(const std::vector<TestFile>& files);

/// An open bundle of these files.
Ref<Bundle> OpenBundle(const std::vector<TestFile>& files, const std::string& name = "Test.zip");

}  // namespace engine
