#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "tests/game/support/TestServer.hpp"
#include "tests/support/Content.hpp"

// Content on the test server's CDN:
//
//     TestServer server;
//     PublishBundles(server, {{"FirstBundle", {{"ConfigAP.txt", text}}}, {"Harbour", files, "PVP_Bundles"}});

namespace game {

struct PublishedBundle {
    std::string name;  ///< without ending
    std::vector<engine::TestFile> files = {{"Note.txt", "nothing"}};
    std::string parent = {};
    int priority = 0;
    int version = 1;
    int size = 0;  ///< what the list says; 0 for the truth
};

/// Serves the bundles and their list. `configuration` holds further members of the list's "BMConfiger":
/// `R"("useCRC": true)"`.
void PublishBundles(TestServer& server, const std::vector<PublishedBundle>& bundles,
                    std::string_view configuration = {});

/// Serves the configuration bundle: tables that replace the built-in ones, and "eventConfigs.json".
void PublishConfigBundle(TestServer& server, const std::vector<engine::TestFile>& files);

/// Where the server has a file of the bundles' folder, for `Spoil` and `PutFile`: `BundlePath("BM.data")`.
std::string BundlePath(std::string_view file);
/// The same for the configuration bundle.
std::string ConfigBundlePath();

}  // namespace game
