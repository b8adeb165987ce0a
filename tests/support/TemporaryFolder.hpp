#pragma once

#include <string>

namespace engine {

/// An empty folder that outlives `App::Reset`, and is removed with all in it when the object goes.
class TemporaryFolder {
public:
    TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder();

    const std::string& Path() const { return path; }

private:
    std::string path;
};

}  // namespace engine
