#pragma once

#include <optional>
#include <string>

namespace game {

/// What a build machine may leave in the content as the JSON text "Version/BuildManifest".
struct BuildManifest {
    std::string ScmCommitId;
    std::string BuildNumber;

    /// None when the text is missing or does not parse.
    static std::optional<BuildManifest> Load();
};

}  // namespace game
