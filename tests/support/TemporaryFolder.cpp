#include "tests/support/TemporaryFolder.hpp"

#include <cstdlib>
#include <filesystem>

#include "engine/app/App.hpp"
#include "engine/assets/Files.hpp"
#include "engine/core/Error.hpp"

namespace engine {

TemporaryFolder::TemporaryFolder() : path(std::filesystem::temp_directory_path() / "vexhollow-test-XXXXXX") {
    if (!mkdtemp(path.data())) Fail("cannot make {}", path);
}

TemporaryFolder::~TemporaryFolder() {
    // The game saves beside its frames, and would complain of a folder that goes away meanwhile.
    if (Files::AreKept() && Files::Folder().starts_with(path)) App::Reset();
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
}

}  // namespace engine
