/*
 * Runs the weapon skin and glove screens against a test server that holds a bundle for each skin
 * and glove in the config tables whose number is above 0. The fixture boots to the world map; the
 * tests then go through the shop's viewer, the pages of details, the glove panel and a battle.
 * What is worn is judged by the name of the mesh or material in place, and what is chosen by the
 * profile. A bundle arrives some frames after it is asked for, so checks on a downloaded look wait
 * with RunUntil or let time run first.
 */
#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Button.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/shop/skins/ControlItemSkin.hpp"
#include "game/shop/skins/ItemGloveDetail.hpp"
#include "game/shop/skins/ItemSkinDetail.hpp"
#include "game/shop/skins/SkinBundles.hpp"
#include "game/ui/GuiManager.hpp"
#include "standins/servers/Cdn.hpp"
#include "tests/game/shop/Shop.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/PublishedBundles.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using ShopGun::Tempest;

// The profile keeps this gun's skins under "XM1014", and the mesh of its skin 4 is XM1014_4, while
// its plain mesh is called Thresher.
constexpr int Thresher = 7;
constexpr int FirstBattle = 101;

/// The world map, beside a server that has the shipped skins and gloves.
class Skins : public ::testing::Test {
protected:
    // BM.data is on the server before the boot. The bundles follow it, because their names are
    // read from the config tables. Rows numbered 0 stand for the plain look and have no bundle to
    // serve.
    Skins() {
        Serve("BM.data");
        hub = BootToMap();
        for (const Row<WeaponSkinRecord> skin : *tables().configItemSkin())
            if (skin->index > 0) bundles.push_back(SkinName(*skin));
        for (const Row<HandSkinRecord> glove : *tables().configHandSkin())
            if (glove->handID > 0) bundles.push_back(glove->picName);
        for (const std::string& name : bundles) Serve(BundleFile(name));
        RunFrames(10);
    }

    // Files go under the path that BundlePath gives, so a test can spoil one of them later by
    // building the same path.
    void Serve(const std::string& file) { server.PutFile(BundlePath(file), cdn.File(file, {}).value()); }
    static ConfigManager& tables() { return *ConfigManager::instance(); }

    static void Press(Ref<SceneObject> button) {
        Tap(button);
        RunFrames(2);
    }
    // A hidden button counts as not enabled, and its Button is then not asked.
    static bool IsEnabled(Ref<SceneObject> button) { return button->IsActive() && button->Get<Button>()->IsOn(); }
    // Gives "" when no active model is below the object, so a test can also check that nothing is
    // shown.
    static std::string ModelBelow(Ref<SceneObject> object) {
        const Ref<ScreenModel> model = object->Below<ScreenModel>(Which::Active);
        return model ? model->mesh->name : "";
    }

    // The result is the shop's own goSkin object, so a reference from an earlier opening still
    // serves after the viewer is opened again.
    static Ref<SceneObject> OpenViewer(int gunId) {
        OpenShopOn(gunId);
        Press(InShop("OpenSkins"));
        return ControlShop::instance()->goSkin;
    }

    standins::Cdn cdn;
    TestServer server;
    Ref<ZSystem> hub;
    std::vector<std::string> bundles;
};

// Two askers want each bundle before a frame has run, so requests for one bundle overlap. With n
// bundles exactly 2n answers must come, which fails if the second asker is forgotten.
TEST_F(Skins, EachShippedOneArrivesWholeForAllWhoAsk) {
    int answers = 0;
    for (const std::string& name : bundles)
        for (int asker = 0; asker < 2; ++asker) FetchSkin(name, On(hub, [&answers] { ++answers; }));
    ASSERT_TRUE(RunUntil([&] { return answers == 2 * std::ssize(bundles); }));

    for (const Row<WeaponSkinRecord> skin : *tables().configItemSkin()) {
        if (skin->index == 0) continue;
        const Row<ItemConfig> gun = tables().configItem()->GetConfigByName(skin->picName);
        // PutOnSkin changes the renderer's mesh, so it works on a copy and leaves the template as
        // it was. The copy is switched off, hence Which::Any: a search for active parts would pass
        // it by.
        const Ref<Renderer> body =
            Scenes::CopySwitchedOff(Resources::Get<Template>(gun->prefabName))->Below<SkinnedRenderer>(Which::Any);
        // Taken before the skin goes on. Vertices refer to bones by their place in this list, so a
        // skin with other names or another order would bend wrongly in the gun's animations.
        const std::vector<std::string> bones = body->mesh->boneNames;
        PutOnSkin(*body, SkinName(*skin));
        EXPECT_EQ(body->mesh->name, SkinName(*skin));
        EXPECT_EQ(body->mesh->boneNames, bones);
        EXPECT_TRUE(ZSystem::GetAtlasFromCDN(SkinName(*skin))) << SkinName(*skin);
    }
    for (const Row<HandSkinRecord> glove : *tables().configHandSkin()) {
        if (glove->handID == 0) continue;
        EXPECT_TRUE(BundleUtil::LoadMaterial("DataEvents/" + glove->matName, false, false)) << glove->matName;
        EXPECT_TRUE(ZSystem::GetAtlasFromCDN(glove->picName)) << glove->picName;
    }
}

TEST_F(Skins, TheViewerPagesRoundAndWearsOnlyWhatIsUnlocked) {
    OpenShopOn(ShopGun::Jackal);
    EXPECT_FALSE(InShop("OpenSkins")->IsActive());

    const Ref<SceneObject> viewer = OpenViewer(Thresher);
    const Ref<SceneObject> stage = viewer->Child("Stage"), facts = viewer->Child("Facts");
    EXPECT_THAT(TextsOf(facts), HasSubstr("IN USE"));
    EXPECT_FALSE(IsEnabled(facts->Child("Use")));
    // The viewer opened on the plain look, which is in use. The swipe to the left brings skin 4,
    // whose mesh has to be downloaded first.
    Drag(stage->Child("Swipe"), {-80, 0});
    EXPECT_EQ(TextsOf(stage->Child("Name")), "THRESHER HARVESTER");
    EXPECT_TRUE(RunUntil([&] { return ModelBelow(stage) == "XM1014_4"; }));
    EXPECT_FALSE(IsEnabled(facts->Child("Get"))) << "no event is running";
    DrawPicture("SkinViewerLocked");
    // Calls the handler past its disabled button: the handler itself must refuse a locked skin and
    // leave index 0 in use.
    viewer->Get<ControlItemSkin>()->BtnUse_OnClick();
    EXPECT_EQ(hub->userData->gunSkinData["XM1014"].CurrentIndex, 0);

    // The unlock also puts the skin on, which is why the viewer now opens on it and Next leads
    // round to the plain look.
    hub->UnlockGunByEvent(Thresher, 4);
    OpenViewer(Thresher);
    EXPECT_EQ(TextsOf(stage->Child("Name")), "THRESHER HARVESTER") << "it opens on the worn one";
    Press(stage->Child("Next"));
    EXPECT_EQ(ModelBelow(stage), "Thresher");
    Press(facts->Child("Use"));
    EXPECT_FALSE(viewer->IsOn());
    EXPECT_EQ(ModelBelow(InShop("Turntable")), "Thresher");

    // The second cell's page of details wears it too, and that is on the disk at once.
    OpenViewer(Thresher);
    Press(viewer->Descendant("Cells")->Child(1));
    DrawPicture("SkinDetail");
    TapButton(ControlShop::instance()->goSkinDetail, "USE");
    EXPECT_EQ(ModelBelow(InShop("Turntable")), "XM1014_4");
    EXPECT_EQ(TextsOf(InShop("GunName")), "THRESHER HARVESTER");
    // A new program knows only what was written to disk, so index 4 after the boot shows that USE
    // saved the choice without a further step.
    StartProgramAgain();
    EXPECT_EQ(BootToTitleMenu()->userData->gunSkinData["XM1014"].CurrentIndex, 4);
}

TEST_F(Skins, TheStarterPacksSkinLeadsToTheBankWhileThatSellsIt) {
    Ref<SceneObject> viewer = OpenViewer(Tempest);
    Press(viewer->Child("Stage/Previous"));
    Press(viewer->Child("Facts/Get"));
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_BANK);
    EXPECT_FALSE(viewer->IsActive());

    // With 0 here the starter pack no longer counts as on sale, so the same skin that led to the
    // bank a moment ago cannot be got.
    hub->userData->lastTimeOpenPromoPack = 0;
    EXPECT_FALSE(
        (GunLook{tables().configItem()->GetConfigByID(Tempest), tables().configItemSkin()->GetSkinRecord("P90", 1)}
             .CanBeGot()));
}

TEST_F(Skins, AFailedDownloadEndsInAMessageAndIsTriedAgain) {
    // Must come before the viewer opens, since showing the skin is what starts its download.
    server.Spoil(BundlePath("P90_1.qmobj"), TestServer::Fault::Refusal);
    OpenShopOn(Tempest);
    // Points the viewer at the second look beforehand, so that it opens on the skin whose bundle
    // is refused.
    ControlShop::instance()->goSkin->Get<ControlItemSkin>()->SetTargetShopIndex(1);
    const Ref<SceneObject> stage = OpenViewer(Tempest)->Child("Stage");
    EXPECT_TRUE(RunUntil([&] { return stage->Child("Failure")->IsOn(); }));
    EXPECT_FALSE(stage->Child("Download")->IsOn());
    EXPECT_EQ(ModelBelow(stage), "");
    DrawPicture("SkinViewerFailed");
    TakeLog();

    server.Spoil(BundlePath("P90_1.qmobj"), TestServer::Fault::None);
    // Turning the page away clears the message, and coming back is what asks for the bundle again.
    // Two looks go round, so the second Next is on P90_1 once more.
    Press(stage->Child("Next"));
    EXPECT_FALSE(stage->Child("Failure")->IsOn());
    Press(stage->Child("Next"));
    EXPECT_TRUE(RunUntil([&] { return ModelBelow(stage) == "P90_1"; }));
}

TEST_F(Skins, AnEventsPagesOfDetailsOnlyShow) {
    const Ref<SceneObject> screens = GuiManager::instance()->_UIcamera->Object();
    const Ref<SceneObject> ofSkin = Scenes::Copy(Resources::Get<Template>("Prefab/UI/Skins/SkinDetail"), screens);
    // The last argument makes the page one that only shows: its footer then has no text.
    ofSkin->Get<ItemSkinDetail>()->SetData(tables().configItem()->GetConfigByID(Tempest),
                                           tables().configItemSkin()->GetSkinRecord("P90", 1), true);
    ofSkin->SetOn(true);
    EXPECT_TRUE(RunUntil([&] { return ModelBelow(ofSkin) == "P90_1"; }));
    EXPECT_EQ(TextsOf(ofSkin->Child("footer")), "");
    ofSkin->SetOn(false);

    // No callback is given, so the test watches the cache instead. The glove must be there before
    // its page opens, which gets just two frames to draw.
    FetchSkin("RiotGloves", {});
    ASSERT_TRUE(RunUntil([] { return ZSystem::IsSkinInCache("RiotGloves"); }));
    const Ref<SceneObject> ofGlove = Scenes::Copy(Resources::Get<Template>("Prefab/UI/Skins/GloveDetail"), screens);
    ofGlove->Get<ItemGloveDetail>()->SetData(*tables().configHandSkin()->GetConfigByName("RiotGloves"));
    ofGlove->SetOn(true);
    RunFrames(2);
    EXPECT_THAT(TextsOf(ofGlove), HasSubstr("Damage +10%"));
    DrawPicture("GloveDetail");
    Press(ofGlove->Child("Close"));
    EXPECT_FALSE(ofGlove->IsOn());
}

TEST_F(Skins, AnOwnedGloveIsChosenAndWornInBattle) {
    hub->UnlockGlove("HandHalloween");
    const Ref<BattleEquip> screen = GuiManager::instance()->battleEquip();
    screen->ShowMe();
    RunSeconds(0.5);
    Press(screen->Object().Descendant("Gloves"));
    const Ref<SceneObject> panel = screen->Object().Child("GlovePanel");
    EXPECT_THAT(TextsOf(panel), HasSubstr("IN USE"));
    DrawPicture("GlovesPlain");

    // Next from the plain gloves shows a pair that is not owned, with neither Use nor Get to
    // press. The first Previous returns to the plain ones, and the second reaches the owned pair
    // from the other side.
    Press(panel->Child("Stage/Next"));
    EXPECT_FALSE(panel->Child("Facts/Use")->IsOn());
    EXPECT_FALSE(IsEnabled(panel->Child("Facts/Get")));
    Press(panel->Child("Stage/Previous"));
    Press(panel->Child("Stage/Previous"));
    EXPECT_TRUE(RunUntil([&] { return panel->Descendant("Glove")->IsOn(); }));
    RunFrames();
    DrawPicture("GlovesOwned");
    Press(panel->Child("Facts/Use"));
    EXPECT_FALSE(panel->IsOn());
    screen->Close();

    EnterBattle(FirstBattle);
    RunSeconds(1);
    // Slot 0 is the hands and takes the glove's material. Slot 1 is the sleeves and must not
    // change with it.
    const Ref<Renderer> hands = Scenes::Existing<GunController>()->handMesh;
    EXPECT_EQ(hands->MaterialOf(0)->name, "HandHalloween");
    EXPECT_EQ(hands->MaterialOf(1)->name, "Metal") << "the sleeves keep their look";
    DrawPicture("GlovesInBattle");
}

TEST_F(Skins, ABattleFetchesWhatIsWornWhenNoScreenHas) {
    // The choices are written straight into the profile and no shop or glove screen is opened, so
    // the battle has to ask for both bundles itself. Hand skin 2 is RiotGloves.
    hub->UnlockGunByEvent("Zuruz Uzuzodu", 3);
    hub->userData->equipedItems.Set(0, ZSystem::GetGunID("Zuruz Uzuzodu"));
    hub->userData->curHandSkin = 2;
    EnterBattle(FirstBattle);
    RunSeconds(1);
    const Ref<GunController> gun = Scenes::Existing<GunController>();
    EXPECT_EQ(gun->gunModelChild->Below<SkinnedRenderer>(Which::Any)->mesh->name, "Zuruz Uzuzodu_3");
    EXPECT_EQ(gun->handMesh->MaterialOf(0)->name, "RiotGloves");
    DrawPicture("SkinInBattle");
}

}  // namespace
}  // namespace game
