/*
 * Runs the download self-test against a local server whose bundles are right but for one. The test
 * component is added to the scene, left to run until it is done, and judged by its log.
 */
#include "engine/assets/BundleCache.hpp"
#include "game/hub/dev/TestDownloadManager.hpp"
#include "tests/game/online/bundles/Downloading.hpp"

namespace game {
namespace {

using DownloadSelfTest = Downloading;

TEST_F(DownloadSelfTest, NamesJustTheCheckThatFails) {
    // Each entry has a name, its files and the bundle it depends on. ACB holds a Cone where a
    // Sphere is looked for, so exactly one complaint is expected.
    const std::vector<PublishedBundle> bundles = {
        {"LA"},
        {"LB"},
        {"LC"},
        {"LD"},
        {"sub/LA-A", {{"LA-A.scene.json", "{}"}}, "LA"},
        {"LB-A", {{"LB-A.scene.json", "{}"}}, "LB"},
        {"LAAAAA", {{"LAAAAA.scene.json", "{}"}}, "sub/LA-A"},
        {"AB-A", {{"worker.template.json", "{}"}}, "LC"},
        {"AA-A", {{"worker.template.json", "{}"}}, "AB-A"},
        {"ACA", {{"Cube.template.json", "{}"}}, "LD"},
        {"ACB", {{"Cone.template.json", "{}"}}, "LD"},
    };
    PublishBundles(server, bundles, R"("bundleSuffix": "bundle")");
    std::size_t bytes = 0;
    for (const PublishedBundle& bundle : bundles) {
        server.PutFile(BundlePath(bundle.name + ".bundle"), BundleBytes(bundle.files));
        bytes += BundleBytes(bundle.files).size();
    }

    const Ref<TestDownloadManager> test = Scenes::Make("Test")->Add<TestDownloadManager>();
    ASSERT_TRUE(RunUntil([&] { return test->isDone; }));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Sphere in ACB")));
    // Every bundle must have reached the cache, including the one whose check fails.
    EXPECT_GE(BundleCache::UsedBytes(), bytes);
}

}  // namespace
}  // namespace game
