/*
 * Checks where a camera places points on the screen, which camera counts as primary, and which
 * detail level a model shows at a distance. No window is opened; the expected pixels follow from a
 * screen of 1280 by 720 with y counted upwards.
 */
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/DetailLevels.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

Ref<Camera> MakeCamera() { return Scenes::Make("Camera")->Add<Camera>(); }

TEST(Camera, PlacesPointsOnTheScreenWithoutAWindow) {
    const Ref<Camera> camera = MakeCamera();
    camera->fieldOfView = 90;
    camera->Object().SetPosition({0, 1, 0});
    camera->Object().SetEuler({0, 90, 0});
    // The camera's scale must not affect the projection.
    camera->Object().SetLocalScale(1.f / 300);

    const Vec3 point(10, 6, -10);
    // Turned by 90 degrees, the camera looks along x, so the point is 10 ahead, 10 right and 5 up.
    // At 90 degrees half the height spans 10, so y is 360 + 360 * 5 / 10 = 540 and x is 640 + 360
    // = 1000.
    EXPECT_THAT(camera->ToScreen(point), IsNear(Vec3(1000, 540, 10), 0.01f));
    EXPECT_THAT(camera->ToWorld({1000, 540, 10}), IsNear(point, 0.001f));
    EXPECT_LT(camera->ToScreen({-3, 1, 0}).z, 0);
    // Here the depth is zero, and the division by it must not give infinity or NaN.
    EXPECT_TRUE(IsFinite(camera->ToScreen(camera->Object().Position())));

    const Vec4 clip = camera->WorldToClip() * Vec4(point, 1);
    EXPECT_THAT(Vec3(Vec2(clip) / clip.w / 2.f + 0.5f, 10), IsNear(camera->ToViewport(point), 0.001f));

    camera->isFlat = true;
    EXPECT_THAT(camera->ToScreen({50, 2, 0}), IsNear(Vec3(640, 720, 50), 0.01f));
}

TEST(Camera, IsFoundByTagWhileActive) {
    const Ref<Camera> ui = MakeCamera();
    ui->isFlat = true;
    const Ref<Camera> overview = MakeCamera();
    const Ref<Camera> eyes = MakeCamera();
    eyes->Object().tags = {"MainCamera"};

    EXPECT_EQ(Camera::Primary(), eyes);
    eyes->Object().DestroyNow();
    // Without a tagged camera the flat one is passed over, although it was made first.
    EXPECT_EQ(Camera::Primary(), overview);
}

TEST(DetailLevels, ChoosesByTheShareOfTheScreenHeight) {
    const Ref<Camera> camera = MakeCamera();
    camera->fieldOfView = 90;
    const auto body = Scenes::Make("Zombie")->Add<Renderer>();
    const auto model = body->Object().Add<DetailLevels>();
    // At 90 degrees the view is twice the distance high, so a size of 4 fills 2 / distance of it:
    // 0.2 at 10 and 0.02 at 100. Beyond that there is no level.
    model->levels = {{0.2f, {body}}, {0.02f, {}}};
    model->size = 4;

    const std::pair<float, const DetailLevel*> cases[] = {
        {0, &model->levels[0]}, {9.9f, &model->levels[0]}, {10.1f, &model->levels[1]}, {101, nullptr}};
    for (const auto& [distance, level] : cases) {
        body->Object().SetPosition({0, 0, distance});
        EXPECT_EQ(model->LevelFor(*camera), level) << "at " << distance;
    }
}

}  // namespace
}  // namespace engine
