#pragma once

#include <string>
#include <vector>

#include "game/online/bundles/BundleList.hpp"
#include "standins/Content.hpp"

namespace standins {

/// What a CDN says of one bundle.
struct ListedBundle {
    BundleData data;
    BundleBuildState state;

    /// Its check sum and size are those of the bytes, and its version changes when they do.
    static ListedBundle Of(const std::string& name, std::string_view bytes);
};

/// The bytes of the file "BM.data". `configuration` holds members of `BMConfiger`; the ending is the game's at rest.
std::string PackBundleList(const std::vector<ListedBundle>& bundles, ValueMap configuration);

}  // namespace standins
