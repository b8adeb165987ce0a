#include "tests/game/support/PublishedBundles.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "game/online/BuildInfo.hpp"
#include "standins/servers/BundleListing.hpp"

namespace game {

using namespace engine;

void PublishBundles(TestServer& server, const std::vector<PublishedBundle>& bundles, std::string_view configuration) {
    std::vector<standins::ListedBundle> listed;
    for (const PublishedBundle& bundle : bundles) {
        const std::string bytes = BundleBytes(bundle.files);
        server.PutFile(BundlePath(bundle.name + ".qmobj"), bytes);
        auto& [data, state] = listed.emplace_back(standins::ListedBundle::Of(bundle.name, bytes));
        data.parent = bundle.parent;
        data.priority = bundle.priority;
        state.version = bundle.version;
        if (bundle.size != 0) state.size = bundle.size;
    }
    const Value settings = ParseJson(fmt::format("{{{}}}", configuration)).value();
    server.PutFile(BundlePath("BM.data"), standins::PackBundleList(listed, settings.Map()));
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
