#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace engine {
class Bundle;
}

namespace game {

/// One bundle that the content server offers.
struct BundleData {
    std::string name;    ///< without ending
    int priority = 0;    ///< of a request that gives none
    std::string parent;  ///< the bundle that must be loaded before it; empty for none
};

/// The build of a bundle that the server has now.
struct BundleBuildState {
    std::string bundleName;
    int version = -1;  ///< under which the cache keeps it
    std::uint32_t crc = 0;
    std::int64_t size = -1;  ///< bytes
};

/// How the server wants its bundles fetched.
struct BMConfiger {
    std::string bundleSuffix = "assetBundle";  ///< the ending of their files, without the dot
    bool useCache = true;
    bool useCRC = false;
    int downloadThreadsCount = 1;  ///< most downloads at once; at least 1
    int downloadRetryTime = 2;     ///< attempts after the first
};

/// The content server's list of bundles: itself a bundle, of three JSON texts.
class BundleList {
public:
    OrderedMap<std::string, BundleData> bundleDict;  ///< no chain of parents in it loops
    OrderedMap<std::string, BundleBuildState> buildStatesDict;
    BMConfiger bmConfiger;

    /// None when the bytes are no bundle, a text is missing or damaged, or a name stands twice. Any bytes are safe.
    static std::optional<BundleList> Parse(std::span<const std::uint8_t> bytes);
    /// The same from an open bundle, which may be none, and which is unloaded.
    static std::optional<BundleList> Take(Ref<Bundle> bundle);
    /// The same from the texts "BundleData", "BuildStates" and "BMConfiger".
    static std::optional<BundleList> FromTexts(std::string_view bundles, std::string_view buildStates,
                                               std::string_view configuration);

    /// The listed ancestors of a bundle, the farthest first.
    std::vector<std::string> getDependList(std::string_view bundleName) const;

    /// Whether a file name or address has the ending of bundles, in any letter case.
    bool IsBundleFile(std::string_view file) const;
    std::string FileOf(std::string_view bundleName) const;
    /// The other way round; a name without the ending stays.
    std::string_view NameIn(std::string_view file) const;

private:
    void CutParentLoops();
};

}  // namespace game
