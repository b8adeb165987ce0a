#include "engine/assets/Resources.hpp"
#include "engine/drawing/Billboard.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/DetailLevels.hpp"
#include "engine/drawing/Light.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Outline.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/drawing/Trail.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/services/Settings.hpp"
#include "engine/ui/Atlas.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/view/ContactSheet.hpp"
#include "engine/view/View.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

constexpr Colour Black{0, 0, 0};
constexpr Colour Red{1, 0, 0};
constexpr Colour Green{0, 1, 0};
constexpr Colour Blue{0, 0, 1};

class Drawing : public ::testing::Test {
protected:
    void SetUp() override {
        Device::SetScreenSize(640, 360);
        camera = Scenes::Make("Camera")->Add<Camera>();
        camera->Object().SetPosition({0, 0, -10});
    }

    template <class T>
    static Ref<T> Make(const Vec3& place, const Colour& colour) {
        const Ref<T> made = Scenes::Make("Thing")->Add<T>();
        made->Object().SetPosition(place);
        made->colour = colour;
        return made;
    }

    static Ref<Renderer> MakeShape(Shape shape, const Vec3& place, const Colour& colour,
                                   std::string_view shader = Shader::Unlit) {
        const Ref<Renderer> renderer = Make<Renderer>(place, colour);
        renderer->shape = shape;
        renderer->OwnMaterial()->shader = shader;
        return renderer;
    }

    void Draw() { picture = DrawPicture(::testing::UnitTest::GetInstance()->current_test_info()->name()); }

    Colour At(const Vec3& point) const { return ColourAt(*picture, UiRoot::PixelsToUnits(camera->ToScreen(point))); }

    ::testing::AssertionResult Shows(const Vec3& point, const Colour& expected) const {
        const Colour seen = At(point);
        return ::testing::AssertionResult(LooksLike(seen, expected)) << seen.r << ", " << seen.g << ", " << seen.b;
    }

    Ref<Camera> camera;
    Held<Image> picture;
};

TEST_F(Drawing, WithoutItACaptureIsBlankAndOfTheScreensSize) {
    MakeShape(Shape::Box, {}, Red);
    picture = View::Capture();
    EXPECT_EQ(picture->Height(), 360);
    EXPECT_TRUE(Shows({}, Black));
}

TEST_F(Drawing, NearHidesFarAndSeeThroughThingsBlendFromTheBack) {
    MakeShape(Shape::Quad, {0, 0, -1}, Green.WithAlpha(0.5f), Shader::Transparent);
    MakeShape(Shape::Quad, {}, Red.WithAlpha(0.5f), Shader::Transparent);
    MakeShape(Shape::Quad, {0, 0, 1}, Blue)->Object().SetLocalScale({-8, 8, 8});
    MakeShape(Shape::Quad, {2, 0, 0}, Red, Shader::Additive);
    MakeShape(Shape::Box, {-2, 0, 3}, Green, Shader::Glass);
    MakeShape(Shape::Box, {0, 2, 0}, Red)->Object().Destroy();
    MakeShape(Shape::Box, {0, -2, 0}, Red)->Object().SetLayer(Layer::GunsInUi);
    camera->layers = Layer::Mask(Layer::Default);
    Draw();
    EXPECT_TRUE(Shows({}, {0.25f, 0.5f, 0.25f}));
    EXPECT_TRUE(Shows({2, 0, 0}, {1, 0, 1}));
    for (const Vec3& hidden : {Vec3(-2, 0, 3), Vec3(0, 2, 0), Vec3(0, -2, 0)}) EXPECT_TRUE(Shows(hidden, Blue));
}

TEST_F(Drawing, LightsAndFogShadeSurfaces) {
    SceneLook::Current()->ambient = SceneLook::Current()->groundAmbient = Black;
    SceneLook::Current()->vignette = 0;
    const Ref<Light> sun = Make<Light>({}, Red);
    sun->kind = Light::Kind::Sun;
    sun->Object().SetForward(Axis::Right);
    Make<Light>({0, 4, 0}, Green)->strength = 4;
    MakeShape(Shape::Sphere, {}, {}, "Unknown/Name")->Object().SetLocalScale(4);
    Draw();
    EXPECT_GT(At({-1.7f, 0, 0}).r, 0.6f);
    EXPECT_GT(At({0, 1.9f, 0}).g, 0.6f);
    EXPECT_TRUE(Shows({1, -1, 0}, Black));

    MakeShape(Shape::Quad, {4, 0, -7}, Red)->Object().SetLocalScale(4);
    SceneLook::Current()->hasFog = true;
    SceneLook::Current()->fogColour = Blue;
    SceneLook::Current()->fogStart = 1;
    SceneLook::Current()->fogDensity = std::log(2.f) / (std::hypot(2.5f, 3.f) - 1);
    Draw();
    EXPECT_TRUE(Shows({2.5f, 0, -7}, {0.5f, 0, 0.5f}));
}

TEST_F(Drawing, OwnValuesTintLightUpAndDissolveOneRenderer) {
    const Ref<Renderer> plain = MakeShape(Shape::Quad, {-3, 0, 0}, {});
    const Ref<Material> material = plain->SharedMaterial();
    material->tintFrom = "paint";
    material->glowFrom = "heat";
    material->dissolveFrom = "rot";
    material->values.SetColour("paint", Red);
    const auto hot = Scenes::CopyAt(plain->Object(), {3, 0, 0}, {})->Get<Renderer>();
    hot->ownValues.SetColour("heat", Blue);
    const auto rotten = Scenes::CopyAt(plain->Object(), {}, {})->Get<Renderer>();
    rotten->Object().SetLocalScale(4);
    rotten->ownValues.SetNumber("rot", 0.7f);
    Draw();
    EXPECT_TRUE(Shows({-3, 0, 0}, Red));
    EXPECT_TRUE(Shows({3, 0, 0}, {1, 0, 1}));
    EXPECT_NEAR(ShareOfColour(*picture, Rect::Around({}, {200, 200}), Red, 0.4f), 0.3f, 0.1f);
}

TEST_F(Drawing, PicturesShowOnMaterialsAndOnWidgetsInTheSceneAndFollowAChange) {
    const auto stripes = Held<Image>::Make(1, 2, Red);
    stripes->SetPixel(0, 1, Green);
    const Ref<Renderer> wall = MakeShape(Shape::Quad, {}, {});
    wall->Object().SetLocalScale(8);
    wall->SharedMaterial()->picture = stripes;
    wall->SharedMaterial()->pictureScale = {1, 2};
    const auto sign = Scenes::Make("Sign")->Add<Sprite>();
    sign->Object().SetPosition({5, 0, 1});
    sign->SetSize({400, 400});
    sign->SetColour(Blue);
    Draw();
    EXPECT_TRUE(Shows({0, 1, 0}, Red));
    EXPECT_TRUE(Shows({0, 3, 0}, Green));
    EXPECT_TRUE(Shows({6.8f, 1, 1}, Blue));
    EXPECT_TRUE(Shows({7.2f, 1, 1}, Black));
    EXPECT_TRUE(Shows({3.5f, 1.1f, 1}, Red)) << "the wall hides the sign";

    stripes->SetPixel(0, 1, Blue);
    Draw();
    EXPECT_TRUE(Shows({0, 3, 0}, Blue));
}

TEST_F(Drawing, SkinFollowsItsBonesAndOnlyChosenPartsAndDetailsShow) {
    const auto body = Make<SkinnedRenderer>({}, {});
    body->OwnMaterial()->shader = Shader::Unlit;
    body->mesh = Held<Mesh>::Make();
    AddPart(*body->mesh, {.colour = Red});
    AddPart(*body->mesh, {.colour = Green, .subMesh = 1, .bone = "Hand"});
    AddPart(*body->mesh, {.centre = {0, -2, 0}, .colour = Blue, .subMesh = 2});
    Scenes::Make("Hand", body->Object())->SetLocalPosition({3, 2, 0});
    body->BindTo(body->Object());
    body->subMeshes = {0, 1};
    body->Object().Add<DetailLevels>()->levels = {{0.1f, {body}}, {0, {MakeShape(Shape::Box, {-3, 0, 0}, Blue)}}};
    Draw();
    EXPECT_TRUE(Shows({}, Red));
    EXPECT_TRUE(Shows({3, 2, 0}, Green));
    EXPECT_TRUE(Shows({0, -2, 0}, Black));
    EXPECT_TRUE(Shows({-3, 0, 0}, Black));

    body->mesh->subMeshes[0][0] = 9999;
    body->mesh->Changed();
    Draw();
    EXPECT_TRUE(Shows({}, Black));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("a vertex that is not there")));
}

TEST_F(Drawing, LinesTrailsAndParticlesFaceTheViewer) {
    const Ref<Line> frame = Make<Line>({-5, 0, 0}, Green);
    frame->points = {{-2, -2, 0}, {2, -2, 0}, {2, 2, 0}, {-2, 2, 0}};
    frame->isClosed = true;
    frame->SetWidth(0.6f);
    Make<Particles>({4, 3, 0}, Blue)->Emit({.position = {5, -2, 0}, .size = 2, .life = 9, .colour = Blue});
    const Ref<Trail> trail = Make<Trail>({-2, 4, 0}, Red);
    trail->startWidth = 1;
    for (int step = 0; step < 30; ++step) {
        trail->Object().Move({0.2f, 0, 0});
        RunFrames();
    }
    Draw();
    EXPECT_TRUE(Shows({-7, 0, 0}, Green)) << "the closing side";
    EXPECT_TRUE(Shows({-7.2f, -2.2f, 0}, Green)) << "a full corner";
    EXPECT_TRUE(Shows({-5, 0, 0}, Black));
    EXPECT_TRUE(Shows({5, -2, 0}, Blue));
    EXPECT_TRUE(Shows({5.9f, -2.9f, 0}, Black)) << "a dot is round";
    EXPECT_TRUE(Shows({1, 4, 0}, {0.5f, 0, 0}));
}

TEST_F(Drawing, ALargeParticleFadesTowardTheFloorItStandsIn) {
    SceneLook::Current()->floorHeight = -1;
    Make<Particles>({}, Blue)->Emit({.position = {0, 0, 0}, .size = 8, .life = 9, .colour = Blue});
    Draw();
    EXPECT_TRUE(Shows({0, 0.5f, 0}, Blue));
    EXPECT_TRUE(Shows({0, -0.5f, 0}, {0, 0, 0.5f}));
    EXPECT_TRUE(Shows({0, -1.2f, 0}, Black));
}

TEST_F(Drawing, AParticleFadesBeforeItReachesTheEye) {
    const Ref<Particles> fire = Make<Particles>({}, Blue);
    fire->Emit({.position = {0, 0, -7}, .size = 4, .life = 9, .colour = Blue});
    Draw();
    EXPECT_TRUE(Shows({0, 1, 0}, {0, 0, 0.5f}));

    fire->Clear();
    fire->Emit({.position = {0, 0, -8}, .size = 4, .life = 9, .colour = Blue});
    Draw();
    EXPECT_TRUE(Shows({0, 1, 0}, Black)) << "it would cover the view";
}

TEST_F(Drawing, FiltersChangeTheirCameraButNotTheWidgets) {
    MakeShape(Shape::Quad, {4, 0, 0}, Green);
    const Ref<SceneObject> ui = Scenes::Make("Ui")->Add<UiRoot>()->Object();
    Scenes::Make("Box", ui)->Add<Sprite>()->SetColour(Red);
    camera->filters = {.grey = 1};
    Draw();
    EXPECT_TRUE(Shows({4, 0, 0}, {0.587f, 0.587f, 0.587f}));
    EXPECT_TRUE(Shows({}, Red));

    camera->filters = {.fishEye = {0.2f, 0}};
    Draw();
    EXPECT_TRUE(Shows({5.3f, 0, 0}, Green));

    camera->filters = {.blur = 0.5f};
    Draw();
    EXPECT_NEAR(At({5, 0, 0}).g, 0.4f, 0.15f);
}

TEST_F(Drawing, StagesLieOverTheWidgetsAndTheLoadingLayerOverAll) {
    const Ref<SceneObject> ui = Scenes::Make("Ui")->Add<UiRoot>()->Object();
    const auto screen = Scenes::Make("Screen", ui)->Add<Sprite>();
    screen->SetColour(Red);
    screen->SetSize({600, 600});
    screen->SetDepth(9);
    const auto loading = Scenes::Make("Loading", ui)->Add<Sprite>();
    loading->SetColour(Blue);
    loading->Object().SetLayer(Layer::LoadingUi);
    MakeShape(Shape::Quad, {}, Green)->Object().SetLocalScale(6);
    camera->order = Camera::OverUi;
    Draw();
    EXPECT_TRUE(Shows({4, 0, 0}, Red));
    EXPECT_TRUE(Shows({2, 0, 0}, Green));
    EXPECT_TRUE(Shows({}, Blue));
}

TEST_F(Drawing, NothingIsPaintedBelowAnOpaquePictureOverTheWholeScreen) {
    const auto atlas = Held<Atlas>::Make();
    atlas->Add("Wall", {.picture = Held<Image>::Make(2, 2, Blue)});
    atlas->Add("Haze", {.picture = Held<Image>::Make(2, 2, Blue.WithAlpha(0.5f))});
    const Ref<SceneObject> ui = Scenes::Make("Ui")->Add<UiRoot>()->Object();
    Scenes::Make("Behind", ui)->Add<Sprite>()->SetColour(Red);
    const auto backdrop = Scenes::Make("Backdrop", ui)->Add<Sprite>();
    backdrop->SetAtlas(atlas);
    backdrop->SetSize(UiRoot::Screen().Size());
    backdrop->SetDepth(1);
    const auto front = Scenes::Make("Front", ui)->Add<Sprite>();
    front->Object().SetLocalPosition({200, 0, 0});
    front->SetColour(Green);
    front->SetDepth(2);

    backdrop->SetSpriteName("Haze");
    Draw();
    EXPECT_TRUE(LooksLike(ColourAt(*picture, {}), {0.5f, 0, 0.5f}));
    const int callsForAll = View::DrawCalls();

    backdrop->SetSpriteName("Wall");
    Draw();
    EXPECT_TRUE(LooksLike(ColourAt(*picture, {}), Blue));
    EXPECT_TRUE(LooksLike(ColourAt(*picture, {200, 0}), Green));
    EXPECT_EQ(View::DrawCalls(), callsForAll - 1);
}

TEST_F(Drawing, TheSunThrowsShadowsOnlyInFineQuality) {
    const Ref<Light> sun = Make<Light>({}, {});
    sun->kind = Light::Kind::Sun;
    sun->Object().SetForward({1, 0, 1});
    MakeShape(Shape::Quad, {0, 0, 3}, {0.5f, 0.5f, 0.5f}, Shader::Lit)->Object().SetLocalScale(20);
    MakeShape(Shape::Box, {}, {}, Shader::Lit);
    const auto depthOfShadow = [this](std::string_view quality) {
        Settings::Set(Settings::Graphics, quality);
        View::Close();
        Draw();
        return At({3, 2, 3}).r - At({3, 0, 3}).r;
    };
    EXPECT_GT(depthOfShadow("fine"), 0.15f);
    EXPECT_NEAR(depthOfShadow("plain"), 0, 0.02f);
}

TEST_F(Drawing, ALampLightsTheMiddleOfAWideFloorInEveryQuality) {
    const auto floor = Held<Mesh>::Make();
    AddPart(*floor, {.shape = Shape::Quad, .scale = Vec3(40)});
    Make<Renderer>({}, {0.5f, 0.5f, 0.5f})->mesh = floor;
    Make<Light>({0, 0, -3}, {})->strength = 3;
    const auto lamplightIn = [this](std::string_view quality) {
        Settings::Set(Settings::Graphics, quality);
        View::Close();
        Draw();
        return At({}).r - At({9, 4, 0}).r;
    };
    const float fine = lamplightIn("fine");
    EXPECT_GT(fine, 0.15f);
    EXPECT_NEAR(lamplightIn("plain"), fine, 0.02f);
}

TEST_F(Drawing, InFastQualityTheSceneIsEnlargedUnderSharpWidgets) {
    Settings::Set(Settings::Graphics, "fast");
    Device::SetScreenSize(1200, 1200);
    MakeShape(Shape::Quad, {4, 4, 0}, Green);
    const Ref<SceneObject> ui = Scenes::Make("Ui")->Add<UiRoot>()->Object();
    Scenes::Make("Box", ui)->Add<Sprite>()->SetColour(Red);
    Draw();
    EXPECT_TRUE(Shows({4, 4, 0}, Green));
    EXPECT_TRUE(LooksLike(ColourAt(*picture, {49.7f, 0}), Red));
    EXPECT_TRUE(LooksLike(ColourAt(*picture, {50.2f, 0}), Black));
}

TEST_F(Drawing, TheSkyStandsAllRoundBehindEverythingAndBillboardsTurnWithTheCamera) {
    const auto sky = Held<Image>::Make(8, 1, Blue);
    for (const int column : {5, 6}) sky->SetPixel(column, 0, Green);
    SceneLook::Current()->sky = sky;
    SceneLook::Current()->vignette = 0;
    const Ref<Billboard> sign = Make<Billboard>({10, 3, -10}, Red);
    sign->OwnMaterial()->shader = Shader::Unlit;
    Draw();
    EXPECT_TRUE(Shows({}, Blue));

    camera->Object().SetForward(Axis::Right);
    Draw();
    EXPECT_TRUE(Shows({10, 0, -10}, Green));
    EXPECT_TRUE(Shows({10, 3, -10.3f}, Red));
}

TEST_F(Drawing, AModelShinesInTheDarkAndIsCoarseFromAfarButNotThroughAScope) {
    UseOnlyContent(
        {{"Lamp.model", "coarse beyond=20\nbox size=4 col=#ff0000*\nbox size=2 at=0,0,-2 col=#00ff00* fine"}});
    SceneLook::Current()->ambient = Black;
    Make<Renderer>({0, 0, 20}, {})->mesh = Resources::Get<Mesh>("Lamp");
    Draw();
    EXPECT_TRUE(Shows({}, {0.98f, 0, 0}));
    camera->fieldOfView = 20;
    Draw();
    EXPECT_TRUE(Shows({}, {0, 0.98f, 0}));
}

TEST_F(Drawing, AnOutlineRunsRoundAllPartsTogetherAndHidesBehindWallsUnlessAsked) {
    const Ref<Outline> outline = Make<Outline>({}, Green);
    outline->width = 20;
    for (const float x : {-1.f, 1.f}) {
        SceneObject& part = MakeShape(Shape::Quad, {x, 0, x / 100}, Red)->Object();
        part.SetLocalScale(2);
        part.PutUnder(outline->Object());
    }
    MakeShape(Shape::Quad, {-2, 0, -1}, Blue)->Object().SetLocalScale(2);
    Draw();
    EXPECT_TRUE(Shows({2.2f, 0, 0}, Green));
    EXPECT_TRUE(Shows({2.6f, 0, 0}, Black));
    EXPECT_TRUE(Shows({0.1f, 0, 0}, Red)) << "no line where two parts meet";
    EXPECT_TRUE(Shows({-2.2f, 0, 0}, Blue));

    outline->isSeenThroughWalls = true;
    Draw();
    EXPECT_TRUE(Shows({-2.2f, 0, 0}, Green));
    EXPECT_TRUE(Shows({-1.8f, 0, 0}, Blue));
}

TEST_F(Drawing, AModelOnAScreenFitsItsRectangleAndGoesWithEffectsWhenTheScreenTurnsAway) {
    UseOnlyContent({{"Gun.model", "box size=.1,.2,1 at=5,5,5 col=#ff0000*"}});
    const Ref<SceneObject> screen = Scenes::Make("Screen", Scenes::Make("Ui")->Add<UiRoot>()->Object());
    Scenes::Make("Anchor", screen)->Add<Widget>();
    const Ref<ScreenModel> gun = Scenes::Make("Gun", screen)->Add<ScreenModel>();
    gun->mesh = Resources::Get<Mesh>("Gun");
    gun->width = 300;
    // Edge-on by itself, as is every effect that blows upward.
    const Ref<Particles> sparks = Scenes::Make("Sparks", screen)->Add<Particles>();
    sparks->Object().SetLocalRotation(FromEuler({-90, 0, 0}));
    sparks->Emit({.position = UiRoot::UnitsToWorld({0, 200}), .size = 0.3f, .life = 9, .colour = Blue});
    RunFrames();
    Draw();
    EXPECT_NEAR(ShareOfColour(*picture, Rect::Around({}, {400, 100}), Red, 0.05f), 300 * 60 / 40'000.0, 0.02);
    EXPECT_TRUE(LooksLike(ColourAt(*picture, {0, 200}), Blue));

    screen->SetLocalRotation(FromEuler({0, 90, 0}));
    Draw();
    EXPECT_EQ(ShareOfColour(*picture, Rect::Around({}, {500, 500}), Black), 1);
}

TEST_F(Drawing, TheStagedStreetKeepsToItsDrawCalls) {
    camera->Object().DestroyNow();
    Scenes::Copy(Resources::Get<Template>("Places/StagedStreet"));
    RunFrames();
    Draw();
    EXPECT_LE(View::DrawCalls(), 150);
}

TEST_F(Drawing, AContactSheetFramesEachSubjectInACellOfItsOwn) {
    UseOnlyContent({{"Parts.kit", "group tiny\nbox size=.1 at=9,9,9 col=#ff0000*\nend"},
                    {"Ui/Plate.template.json", R"({"at": [900, 0], "Sprite": {"colour": "#00ff00"}})"}});
    View::Open(View::Mode::OffScreen);
    const Held<Image> sheet = DrawContactSheet({"Parts", "Ui"});
    EXPECT_TRUE(LooksLike(sheet->Pixel(sheet->Width() / 4, sheet->Height() / 2), Red, 0.05f));
    EXPECT_TRUE(LooksLike(sheet->Pixel(sheet->Width() * 3 / 4, sheet->Height() / 2), Green));
    EXPECT_THROW(DrawContactSheet({"Nothing"}), Error);
}

}  // namespace
}  // namespace engine
