#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/script/ScriptPlayer.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/DesktopControls.hpp"
#include "engine/ui/TouchArea.hpp"
#include "tests/engine/ui/UiFixture.hpp"

namespace engine {
namespace {

/// Turns its object as a game does that knows only a finger on the left half of the screen.
class DragToLook : public Component {
public:
    Vec2 angles;  ///< to the right and up

    static void Describe(ClassList<DragToLook>&) {}

private:
    void OnLateFrame() override {
        for (const Finger& finger : Input::Fingers()) {
            if (finger.place.x < 0 || finger.place.x > Device::ScreenSize().x / 2) continue;
            if (finger.phase == Finger::Phase::Began)
                std::tie(firstPlace, firstAngles) = std::pair(finger.place, angles);
            angles = firstAngles + (finger.place - firstPlace) * Vec2(180, 90) / Device::ScreenSize();
            Object().SetEuler({-angles.y, angles.x, 0});
        }
    }

    Vec2 firstPlace, firstAngles;
};

class MouseAndKeys : public testing::Test {
protected:
    void SetUp() override {
        fire->Object().SetLocalPosition({-200, 0, 0});  // where the look finger comes down
        controls->captureWhile = fire->Object();
        controls->keys = {{Key::LeftMouse, fire->Object()}};
        view->Object().Add<Camera>();
        RunFrames(2);
    }

    Ref<SceneObject> root = MakeRoot();
    Ref<Button> fire = MakeBox(root, {}, {400, 400})->Add<Button>();
    Ref<DesktopControls> controls = root->Add<DesktopControls>();
    Ref<DragToLook> view = Scenes::Make("View")->Add<DragToLook>();
    Reports<bool> presses{fire->pressed};
};

TEST_F(MouseAndKeys, NoMotionIsLostAndTheLookFingerPressesNothing) {
    Random random(1);
    Vec2 counts;
    for (int frame = 0; frame < 3600; ++frame) {
        const float across = frame % 50 < 5 ? 0 : random.Real(-60, 100);
        const Vec2 motion(across, across == 0 ? 0 : random.Real(-4, 4));
        Input::Feed::MoveMouse(motion);
        counts += motion;
        RunFrames();
    }
    RunFrames(5);
    EXPECT_THAT(Vec3(view->angles, 0), IsNear(Vec3(counts * DesktopControls::DegreesPerCount, 0), 0.5f));
    EXPECT_THAT(presses.values, IsEmpty());

    const float before = view->angles.x;
    Input::Feed::MoveMouse({100, 0});
    RunFrames();
    EXPECT_NEAR(view->angles.x - before, 10, 0.01f) << "in the frame of the motion";
}

TEST_F(MouseAndKeys, ADialogOrAltFreesTheMouseAndADialogLetsGoOfTheButton) {
    Input::Feed::KeyDown(Key::Alt);
    RunFrames();
    EXPECT_FALSE(Input::IsMouseCaptured());
    Input::Feed::KeyUp(Key::Alt);
    Input::Feed::KeyDown(Key::LeftMouse);
    RunFrames(3);
    EXPECT_TRUE(Input::IsMouseCaptured());
    EXPECT_THAT(presses.values, ElementsAre(true));

    MakeBox(MakeRoot(1), {}, {2000, 2000})->Add<TouchArea>();
    RunFrames();
    Input::Feed::KeyDown(Key::LeftMouse);
    RunFrames(2);
    EXPECT_FALSE(Input::IsMouseCaptured());
    EXPECT_THAT(presses.values, ElementsAre(true, false));
}

TEST_F(MouseAndKeys, AButtonThatAKeyPressesHidesLittleUntilTheMouseIsFree) {
    const Ref<Widget> picture = Widget::OnObject(fire->Object());
    controls->faint = {picture};
    RunFrames();
    EXPECT_EQ(picture->Alpha(), 1);

    Input::Feed::KeyDown(Key::LeftMouse);
    RunFrames();
    EXPECT_LT(picture->Alpha(), 0.5f);

    Input::Feed::KeyDown(Key::Alt);
    Input::Feed::Press(0, {});
    RunFrames();
    EXPECT_EQ(picture->Alpha(), 1);

    Input::Feed::KeyUp(Key::Alt);
    Input::Feed::Release(0, {});
    RunFrames();
    EXPECT_LT(picture->Alpha(), 0.5f) << "the free mouse clicked, and not a finger";
}

TEST_F(MouseAndKeys, AScriptAimsAtTheNearestTargetAndHoldsFire) {
    for (const Vec3& place : {Vec3(-5, 5 * std::sqrt(2.f), -5), Vec3(0, 0, 50)}) {
        const Ref<SceneObject> target = Scenes::Make("Target");
        target->SetPosition(place);
        target->Add<Sprite>();
    }
    ScriptPlayer("a", "aim Target for 40\nhold leftMouse\nframes 3\nrelease leftMouse\nframes 1").Play();
    EXPECT_THAT(Vec3(view->angles, 0), IsNear(Vec3(-135, 45, 0), 0.1f));
    EXPECT_THAT(presses.values, ElementsAre(true, false));
}

}  // namespace
}  // namespace engine
