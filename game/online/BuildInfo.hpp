#pragma once

#include <string>
#include <string_view>

namespace game {

/// What tells this build from others, on the servers and in analytics.
class BuildInfo {
public:
    BuildInfo() = delete;

    static constexpr int BuildNumber = 517009079;               ///< unless a manifest names another
    static constexpr std::string_view BuildVersion = "5.17.0";  ///< also the bundles' folder on the content server

    /// The setting "buildFlavor": "live" at rest, "beta" or "uat" for test builds.
    static std::string BuildFlavor();

    /// What a test build appends to the player's id, so that it never touches a live profile: "-beta".
    static std::string IdSuffix();

    /// The root of this build's downloads, without a scheme and ending in "/". On the content server's host, unless the
    /// setting "cdnBase" names another. Empty while neither is set.
    static std::string CdnServer();

    /// A service's credentials: settings of these names with a small first letter, empty at rest. Never log a secret.
    static std::string AppIdAndroid();
    static std::string AppIdIos();
    static std::string SecretAndroid();
    static std::string SecretIos();

    /// Two lines for the developer panel.
    static std::string ToString();
};

}  // namespace game
