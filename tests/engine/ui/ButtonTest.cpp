#include "engine/scene/Scenes.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/UiRoot.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace engine {
namespace {

struct Trigger : Tracked {
    bool isFiring = false;
    void Hold(bool isDown) { isFiring = isDown; }
};

TEST(Button, OneThatIsHiddenWhileHeldReportsItsRelease) {
    const Ref<SceneObject> fire = Scenes::Make("Fire", Scenes::Make("Ui")->Add<UiRoot>()->Object());
    fire->Add<Sprite>();
    Trigger trigger;
    fire->Add<Button>()->pressed.Add(&trigger, &Trigger::Hold);

    Input::Feed::Press(0, PixelsOf(fire));
    RunFrames();
    EXPECT_TRUE(trigger.isFiring);

    fire->SetOn(false);
    EXPECT_FALSE(trigger.isFiring);
}

}  // namespace
}  // namespace engine
