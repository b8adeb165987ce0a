/*
 * Runs the CDN controller against a local test server and checks which pictures it asks for over
 * several program starts, and that updateTextures puts a fetched picture in place of the one of
 * the same name in a scene material. A second test pins how a path becomes a resource name.
 */
#include "engine/drawing/Renderer.hpp"
#include "engine/services/Settings.hpp"
#include "game/online/bundles/CDNController.hpp"
#include "tests/game/online/bundles/Downloading.hpp"

namespace game {
namespace {

using TexturePacks = Downloading;

TEST_F(TexturePacks, APictureIsFetchedOnceForEachTimeStampAndReplacesTheOneInTheScene) {
    server.PutFile("/CDN@Wall.png", PictureFile("", 9).bytes);
    for (const std::string time : {"100", "100", "200"}) {
        StartAgain();
        Settings::Set("textureServer", server.Address("/"));
        PutContent({{"Config/CDN.txt", "name\tpack\nCDN@Wall\tTown\nCDN@Tree\tWood\n"}});
        // The second start meets the stamp 100 again, so it asks for the list alone; 200 differs
        // and brings the picture once more. CDN@Tree is listed too, but its pack is Wood, not
        // Town.
        server.PutFile("/data.txt", "CDN@Tree\t1\r\nCDN@Wall\t" + time);
        CDNController::instance()->downloadPack("Town");
        EXPECT_EQ(CDNController::instance()->getDownloadingProgress("Town"), 0);
        ASSERT_TRUE(RunUntil([] { return !CDNController::instance()->isDownloading(); }));
    }
    EXPECT_THAT(server.Downloads(),
                ElementsAre("/data.txt", "/CDN@Wall.png", "/data.txt", "/data.txt", "/CDN@Wall.png"));

    const auto material = Held<Material>::Make();
    material->picture = Held<Image>::Make(1, 1);
    material->picture->name = "CDN@Wall";
    Scenes::Make("Wall")->Add<Renderer>()->SetMaterial(material);
    CDNController::instance()->updateTextures();
    EXPECT_EQ(material->picture->Width(), 9);
}

TEST(TexturePackNames, LoseTheirRootAndEnding) {
    EXPECT_EQ(CDNController::GetResourceName("Assets/Guns/Big Gun.png", "Assets/"), "Guns_Big_Gun");
    EXPECT_EQ(CDNController::GetResourceName(".hidden", ""), ".hidden");
}

}  // namespace
}  // namespace game
