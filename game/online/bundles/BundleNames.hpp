#pragma once

#include <string>
#include <string_view>

#include "game/framework/ZUtil.hpp"
#include "game/services/NetworkInfos.hpp"

// Whoever downloads a bundle and whoever looks for it in the cache must spell it alike.

namespace game {

inline constexpr std::string_view GunAnimDataPrefix = "GunAnimData_";

/// The file of a bundle: its name without blanks, and the ending.
inline std::string BundleFile(std::string_view name) {
    return ZUtil::AntiSpace(name).append(NetworkInfos::OBJ_FILE_EXTENSION);
}

/// Holds a gun's model and clips.
inline std::string GunAnimDataBundle(std::string_view animName) {
    return std::string(GunAnimDataPrefix).append(animName);
}

/// Holds a region's pictures and special-ops badges.
inline std::string RegionPicturesBundle(int regionId) { return "RegionBG_" + ToText(regionId); }

}  // namespace game
