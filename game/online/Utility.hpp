#pragma once

#include <string>

namespace game::Utility {

/// The version that is running: by the build manifest, else by the program's version text. Read once.
class VersionInfo {
public:
    VersionInfo() = delete;

    static int MajorVersion();
    static int MinorVersion();
    /// What the server's newest build is compared with.
    static int BuildNumber();
    /// Empty without a manifest.
    static const std::string& CommitId();

    /// The three numbers, with points between them.
    static std::string VersionString();
};

}  // namespace game::Utility
