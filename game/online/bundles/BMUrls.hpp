#pragma once

#include <string>
#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "game/Game.hpp"

namespace game {

enum class BuildPlatform { WebPlayer, Standalones, IOS, Android, WP8, WebGL, WinStoreApp };

/// Where bundles come from: the built-in text "Urls".
struct BMUrls {
    OrderedMap<std::string, std::string> outputs;  ///< addresses by `BuildPlatform` name; they may hold variables
    bool downloadFromOutput = false;               ///< those take the place of the content server
    bool offlineCache = false;                     ///< the bundle list is kept for a start without network

    /// At rest when the text is missing.
    static BMUrls Load();

    /// The address of the folder of bundles, without a final slash; empty when there is no server to ask.
    /// A `manualUrl` that is not empty goes before everything.
    std::string DownloadRoot(std::string_view manualUrl) const;
};

}  // namespace game
