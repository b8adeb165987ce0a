#include "tests/support/TemporaryFolder.hpp"

#include <cstdlib>
#include <filesystem>

#include "engine/core/Error.hpp"

namespace engine {

TemporaryFolder::TemporaryFolder() : path(std::filesystem::temp_directory_path() / "vexhollow-test-XXXXXX") {
    if (!mkdtemp(path.data())) Fail("cannot make {}", path);
}

TemporaryFolder::~TemporaryFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
}

}  // namespace engine
