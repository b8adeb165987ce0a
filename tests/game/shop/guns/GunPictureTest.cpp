/*
 * Checks that a gun whose bundle is not at hand is downloaded from the test's server, and that one
 * download serves all pictures that ask for it.
 */
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "tests/game/online/bundles/Downloading.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using GunPictures = Downloading;

TEST_F(GunPictures, AGunThatIsNotAtHandIsFetchedOnceAndShownByAllWhoAsked) {
    PutTable<ConfigWeapon>("Config/AllItem/ConfigWeapon_5.3",
                           "idItem\tpicName\tanimName\tprefabName\n7\tFar\tFar Gun\tFarGun");
    const std::string screenModel = R"({"ScreenModel": {"mesh": "Models/Guns/Rifle"}})";
    PublishBundles(
        server, {{"GunAnimData_FarGun", {{"FarGun.template.json", "{}"}, {"FarGun_UI.template.json", screenModel}}}});
    LoadList();

    const auto show = [](const char* name) {
        const Ref<SceneObject> object = Scenes::Make(name);
        const Ref<ScreenModel> model = object->Add<ScreenModel>();
        object->Add<GunPicture>()->ShowOrFetch(7);
        return model;
    };
    const Ref<ScreenModel> first = show("First"), second = show("Second");
    // Both pictures have asked by now and neither has a mesh, so the second request falls into the
    // time of the first download.
    EXPECT_FALSE(first->mesh);
    EXPECT_TRUE(RunUntil([&] { return first->mesh && second->mesh; }));
    // Asked after the arrival, the third has its mesh at once, with no frame run in between.
    EXPECT_TRUE(show("Third")->mesh);
    EXPECT_THAT(AskedBundles(), ElementsAre("GunAnimData_FarGun"));
}

}  // namespace
}  // namespace game
