#include "standins/servers/BundleListing.hpp"

#include "engine/assets/BundleCache.hpp"
#include "engine/assets/Packing.hpp"
#include "engine/core/DataText.hpp"
#include "game/services/NetworkInfos.hpp"

namespace standins {

ListedBundle ListedBundle::Of(const std::string& name, std::string_view bytes) {
    const std::uint32_t crc =
        BundleCache::ChecksumOf({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
    return {{.name = name},
            {.bundleName = name, .version = static_cast<int>(crc >> 1), .crc = crc, .size = std::ssize(bytes)}};
}

std::string PackBundleList(const std::vector<ListedBundle>& bundles, ValueMap configuration) {
    Values entries;
    Values buildStates;
    for (const auto& [data, state] : bundles) {
        entries.push_back(ValueMap{{"name", data.name}, {"parent", data.parent}, {"priority", data.priority}});
        buildStates.push_back(ValueMap{{"bundleName", state.bundleName},
                                       {"version", state.version},
                                       {"crc", std::int64_t{state.crc}},
                                       {"size", state.size}});
    }
    if (!configuration.Has("bundleSuffix")) configuration["bundleSuffix"] = NetworkInfos::OBJ_FILE_EXTENSION.substr(1);
    return PackBundle({{"BundleData.json", WriteJson(entries)},
                       {"BuildStates.json", WriteJson(buildStates)},
                       {"BMConfiger.json", WriteJson(configuration)}});
}

}  // namespace standins
