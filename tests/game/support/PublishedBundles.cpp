#include "tests/game/support/PublishedBundles.hpp"

#include "engine/assets/BundleCache.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "game/online/BuildInfo.hpp"

namespace game {

using namespace engine;

void PublishBundles(TestServer& server, const std::vector<PublishedBundle>& bundles, std::string_view configuration) {
    Values entries;
    Values buildStates;
    for (const PublishedBundle& bundle : bundles) {
        const std::string text = BundleBytes(bundle.files);
        const std::vector<std::uint8_t> bytes(text.begin(), text.end());
        server.PutFile(BundlePath(bundle.name + ".qmobj"), text);
        entries.push_back(ValueMap{{"name", bundle.name}, {"parent", bundle.parent}, {"priority", bundle.priority}});
        buildStates.push_back(ValueMap{{"bundleName", bundle.name},
                                       {"version", bundle.version},
                                       {"crc", std::int64_t{BundleCache::ChecksumOf(bytes)}},
                                       {"size", bundle.size != 0 ? bundle.size : static_cast<int>(bytes.size())}});
    }
    const std::string settings =
        fmt::format(R"({{"bundleSuffix": "qmobj"{}{}}})", configuration.empty() ? "" : ", ", configuration);
    server.PutFile(BundlePath("BM.data"), BundleBytes({{"BundleData.json", WriteJson(entries)},
                                                       {"BuildStates.json", WriteJson(buildStates)},
                                                       {"BMConfiger.json", settings}}));
}

void PublishConfigBundle(TestServer& server, const std::vector<TestFile>& files) {
    server.PutFile(ConfigBundlePath(), BundleBytes(files));
}

std::string BundlePath(std::string_view file) { return fmt::format("{}/{}", BuildInfo::BuildVersion, file); }

std::string ConfigBundlePath() {
    const Value version = ParseJson(Resources::Get<TextAsset>("Utils/version")->text).value();
    return version["dataVersion"].ToText() + "/gameConst_v2.qmobj";
}

}  // namespace game
