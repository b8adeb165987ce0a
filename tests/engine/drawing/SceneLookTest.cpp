/*
 * Switches two looks on and off and checks which one holds: the latest that is on, then the one
 * before it. With none left, Existing finds nothing while Current still gives a look.
 */
#include "engine/drawing/SceneLook.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

TEST(SceneLook, TheOneSwitchedOnLastHoldsWhileItIsOn) {
    const Ref<SceneLook> day = Scenes::Make("Day")->Add<SceneLook>();
    const Ref<SceneLook> night = Scenes::Make("Night")->Add<SceneLook>();
    EXPECT_EQ(SceneLook::Current(), night);

    night->Object().SetOn(false);
    EXPECT_EQ(SceneLook::Current(), day);
    night->Object().SetOn(true);
    EXPECT_EQ(SceneLook::Current(), night);

    night->Object().DestroyNow();
    day->SetOn(false);
    EXPECT_FALSE(SceneLook::Existing());
    EXPECT_TRUE(SceneLook::Current());
}

}  // namespace
}  // namespace engine
