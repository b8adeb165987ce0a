#include "engine/core/Clock.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Widget.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

struct Counter : Tracked {
    void Count() { ++count; }
    int count = 0;
};

class Tweens : public ::testing::Test {
protected:
    float X() const { return object->LocalPosition().x; }

    /// Moves the object from x = 0 to 60 in a second: one unit a frame.
    Ref<TweenPosition> Slide() {
        const Ref<TweenPosition> tween = object->Add<TweenPosition>();
        tween->to = {60, 0, 0};
        tween->finished.Add(&ends, &Counter::Count);
        return tween;
    }

    Ref<SceneObject> object = Scenes::Make("Object");
    Counter ends;
    Handler<> countEnd = On(&ends, &Counter::Count);
};

TEST(Easing, EachKindRunsFromStartToEndWithoutAJump) {
    for (int kind = 0; kind <= static_cast<int>(Easing::BackOut); ++kind) {
        float before = 0;
        for (int step = 0; step <= 1000; ++step) {
            const float now = Eased(static_cast<Easing>(kind), static_cast<float>(step) / 1000);
            ASSERT_NEAR(now, before, 0.006f) << "easing " << kind << " at " << step;
            before = now;
        }
        EXPECT_EQ(before, 1);
    }
    EXPECT_FLOAT_EQ(Eased(Easing::QuadOut, 0.5f), 0.75f);
    EXPECT_NEAR(Eased(Easing::BackOut, 0.58f), 1.1f, 0.001f);
}

TEST(Curve, FollowsItsSlopesAndHoldsOrRepeatsItsEnds) {
    EXPECT_EQ(Curve().At(1), 0);
    EXPECT_FLOAT_EQ((Curve{.keys = {{0, 0}, {2, 8}}}).At(0.5f), 1.25f);

    Curve line = Curve::Straight(1, 10, 3, 30);
    EXPECT_FLOAT_EQ(line.At(1.5f), 15);
    EXPECT_EQ(line.At(-5), 10);
    EXPECT_EQ(line.At(3.5f), 30);
    line.ends = Curve::Ends::Loop;
    EXPECT_FLOAT_EQ(line.At(3.5f), 15);
    EXPECT_FLOAT_EQ(line.At(0.5f), 25);
    line.ends = Curve::Ends::PingPong;
    EXPECT_FLOAT_EQ(line.At(3.5f), 25);
}

TEST_F(Tweens, AtTimeScaleZeroOnlyWidgetTweensAndRealTimeTweensMove) {
    Slide()->duration = 0.5f;
    const Ref<SceneObject> other = Scenes::Make("Other");
    Tween::Position(other, {5, 0, 0}, 0.5f);
    Tween::Scale(other, Vec3(2), 0.5f, {.onRealTime = true});
    Clock::SetScale(0);
    RunFrames(60);
    EXPECT_EQ(X(), 60);
    EXPECT_EQ(other->Position(), Vec3(0));
    EXPECT_EQ(other->LocalScale(), Vec3(2));
}

TEST_F(Tweens, AValueTweenWaitsOutItsDelayAndEndsOnTimeAlsoWhileInactive) {
    object->SetOn(false);
    const Ref<Tween> tween =
        Tween::LocalPosition(object, {70, 0, 0}, 1, {.easing = Easing::Linear, .delay = 0.5f, .done = countEnd});
    RunFrames(20);
    object->SetLocalPosition({10, 0, 0});
    RunFrames(40);
    EXPECT_NEAR(X(), 40, 0.001f);

    tween->SetPace(2);
    RunFrames(14);
    EXPECT_TRUE(Tween::IsRunning(object));
    RunFrames();
    EXPECT_EQ(X(), 70);
    EXPECT_EQ(ends.count, 1);
    EXPECT_FALSE(tween);
    EXPECT_FALSE(Tween::IsRunning(object));
}

TEST_F(Tweens, ANewerTweenOfThePropertyOrALostTargetEndsOneSilently) {
    const Ref<Tween> older = Tween::Position(object, {-5, 0, 0}, 1, {.done = countEnd});
    const Ref<Tween> scale = Tween::Scale(object, Vec3(2), 1, {.done = countEnd});
    Tween::LocalPosition(object, {5, 0, 0}, 0);
    RunFrames(2);
    EXPECT_FALSE(older);
    EXPECT_TRUE(scale);
    EXPECT_EQ(X(), 5);

    object->DestroyNow();
    RunSeconds(2);
    EXPECT_FALSE(scale);
    EXPECT_EQ(ends.count, 0);
}

TEST_F(Tweens, CompleteInsideItsOwnCallbacksEndsItOnce) {
    Ref<Tween> tween;
    std::vector<float> values;
    const auto step = [&](float value) {
        values.push_back(value);
        tween->Complete();
    };
    const auto done = [&] {
        ends.Count();
        tween->Complete();
    };
    tween = Tween::Value(object, 0, 10, 1, Unowned(step), {.done = Unowned(done)});
    RunSeconds(2);
    Tween::Complete(tween);
    EXPECT_THAT(values, ElementsAre(::testing::Lt(1), 10));
    EXPECT_EQ(ends.count, 1);
}

TEST_F(Tweens, AfterKillNothingIsCalledEvenInTheLastStep) {
    Ref<Tween> tween;
    tween = Tween::Value(object, 0, 10, 0, Unowned([&] { tween->Kill(); }), {.step = countEnd, .done = countEnd});
    RunSeconds(1);
    EXPECT_EQ(ends.count, 0);
}

TEST_F(Tweens, OneStartedByACallbackFirstMovesInTheNextFrame) {
    const auto startAnother = [&] { Tween::Position(object, {9, 0, 0}, 0); };
    Tween::Position(object, {1, 0, 0}, 0, {.done = Unowned(startAnother)});
    RunFrames();
    EXPECT_EQ(X(), 1);
    RunFrames();
    EXPECT_EQ(X(), 9);
}

TEST_F(Tweens, AListedFieldGoesThereAndBack) {
    const Ref<Panel> panel = object->Add<Panel>();
    Tween::Field(panel, "depth", 100, 1, {.easing = Easing::Linear, .loops = 2, .pingPong = true});
    EXPECT_TRUE(Tween::IsRunning(object));
    RunSeconds(1.25);
    EXPECT_NEAR(panel->depth, 75, 1);
    RunSeconds(1);
    EXPECT_EQ(panel->depth, 0);
    EXPECT_ANY_THROW(Tween::Field(panel, "width", 1, 1));
}

TEST_F(Tweens, AWidgetTweenGoesOnWhereItStoodAndSwitchesItselfOff) {
    const Ref<TweenPosition> tween = Slide();
    RunFrames(10);
    object->SetOn(false);
    RunFrames(10);
    object->SetOn(true);
    RunFrames(49);
    EXPECT_NEAR(X(), 59, 0.001f);
    RunFrames();
    EXPECT_EQ(X(), 60);
    EXPECT_FALSE(tween->IsOn());
    EXPECT_EQ(ends.count, 1);

    tween->Play();
    RunFrames();
    EXPECT_EQ(ends.count, 2) << "played without a rewind it ends at once";

    tween->PlayBack();
    RunFrames(60);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(ends.count, 3);
}

TEST_F(Tweens, RewindShowsTheStartAtOnceAndTheDelayWritesNothing) {
    const Ref<TweenPosition> tween = Slide();
    tween->delay = 0.5f;
    tween->finished.Add(tween, &WidgetTween::Complete);
    tween->Complete();
    EXPECT_EQ(ends.count, 1);

    WidgetTween::RestartBelow(object, 1);
    EXPECT_EQ(X(), 60) << "it is of another group";
    WidgetTween::RestartBelow(object, 0);
    EXPECT_EQ(X(), 0);
    object->SetLocalPosition({-7, 0, 0});
    RunFrames(29);
    EXPECT_EQ(X(), -7);
    RunFrames(11);
    EXPECT_NEAR(X(), 10, 0.001f);
}

TEST_F(Tweens, LoopsAndPingPongsNeverFinish) {
    const Ref<TweenPosition> tween = Slide();
    tween->style = WidgetTween::Style::Loop;
    RunFrames(70);
    EXPECT_NEAR(X(), 10, 0.001f);
    tween->style = WidgetTween::Style::PingPong;
    RunFrames(60);
    EXPECT_NEAR(X(), 50, 0.001f);
    RunFrames(55);
    EXPECT_NEAR(X(), 5, 0.001f);
    EXPECT_EQ(ends.count, 0);
}

TEST_F(Tweens, RotationBlendsAnglesAndAlphaMayPassOne) {
    const Ref<Widget> widget = Scenes::Make("Child", object)->Add<Widget>();
    WidgetTween::Of<TweenRotation>(object, 1)->to = {0, 0, 360};
    WidgetTween::Of<TweenAlpha>(object, 1)->to = 3;
    WidgetTween::RestartBelow(object, 0);
    RunFrames(30);
    EXPECT_NEAR(object->LocalEuler().z, 180, 0.01f);
    EXPECT_NEAR(widget->Alpha(), 2, 0.001f);
}

}  // namespace
}  // namespace engine
