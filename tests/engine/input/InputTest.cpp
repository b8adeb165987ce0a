/*
 * Feeds touches and keys as a platform would, then runs frames and checks what the program sees.
 * Events wait for the next frame, so the order of feeding and running is what is tested.
 */
#include "engine/input/Input.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

TEST(Input, GivesEachPhaseOfQuickTapsItsOwnFrame) {
    for (int tap = 0; tap < 2; ++tap) {
        Input::Feed::Press(3, {10, 10});
        Input::Feed::Move(3, {12, 10});
        Input::Feed::Release(3, {15, 10});
    }
    // The finger is already up, so this move must neither count as a touch nor take up a frame.
    Input::Feed::Move(3, {99, 99});

    for (const int tapCount : {1, 2}) {
        RunFrames();
        ASSERT_EQ(Input::Fingers().size(), 1u);
        EXPECT_EQ(Input::Fingers()[0].phase, Finger::Phase::Began);
        EXPECT_EQ(Input::Fingers()[0].tapCount, tapCount);
        RunFrames();
        EXPECT_EQ(Input::Fingers()[0].phase, Finger::Phase::Ended);
        // The two moves have merged into the last phase: 15 - 10 = 5.
        EXPECT_EQ(Input::Fingers()[0].movement, Vec2(5, 0));
    }
    RunFrames();
    EXPECT_TRUE(Input::Fingers().empty());
}

TEST(Input, AKeyIsTakenOnceAndLastsOneFrame) {
    Input::Feed::KeyDown(Key::Back);
    EXPECT_FALSE(Input::WentDown(Key::Back));
    RunFrames();
    EXPECT_FALSE(Input::Take(Key::Menu));
    EXPECT_TRUE(Input::Take(Key::Back));
    EXPECT_FALSE(Input::Take(Key::Back));
    // Taking a key stops others from taking it but does not hide that it went down.
    EXPECT_TRUE(Input::WentDown(Key::Any));

    Input::Feed::KeyUp(Key::Back);
    RunFrames();
    EXPECT_FALSE(Input::WentDown(Key::Back));
    EXPECT_TRUE(Input::WentUp(Key::Back));
}

}  // namespace
}  // namespace engine
