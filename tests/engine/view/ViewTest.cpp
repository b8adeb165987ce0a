#include "engine/drawing/Camera.hpp"
#include "engine/drawing/DetailLevels.hpp"
#include "engine/drawing/Light.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/drawing/Trail.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/view/View.hpp"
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
    SceneLook::Current()->ambient = Black;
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
    SceneLook::Current()->fogDensity = std::log(2.f) / std::hypot(2.5f, 3.f);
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

}  // namespace
}  // namespace engine
