/*
 * Pins down the order in which life-cycle calls arrive and what may be done from inside them. The
 * tests build probes, attach an action to one call, run frames by hand and compare the shared list
 * of calls with what they expect. Taking the calls also empties that list, so many tests take them
 * once after their set-up to keep its calls out of the comparison. The last tests turn to the
 * clock: fixed steps per frame, a scale of zero and skipped time.
 */
#include "engine/core/Clock.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Event.hpp"
#include "tests/engine/scene/Probe.hpp"

namespace engine {
namespace {

/// A template of a parent and a child, each with a probe.
Held<Template> Family() {
    const auto family = Held<Template>::Make("A");
    // Copying renames the root alone: its notes come from "A(Copy)", those of the child still from
    // "B".
    family->Root().Add<Probe>();
    Probe::Make("B", family->Root());
    return family;
}

TEST(Lifecycle, ACopyIsCreatedAndEnabledAtOnceAndStartsInTheNextFrame) {
    const Held<Template> family = Family();
    const Ref<Probe> maker = Probe::Make("Maker");
    // The maker switches itself off first, so that it makes one copy and not another in the second
    // frame. "Init" is noted once Copy has returned; its place after both Enable calls shows that
    // these ran inside Copy.
    maker->When("Frame", [=] {
        maker->SetOn(false);
        Scenes::Copy(family)->Get<Probe>()->Note("Init");
    });
    Probe::TakeCalls();

    RunFrames();
    EXPECT_THAT(Probe::TakeCalls(), ElementsAre("Maker.Start", "Maker.Frame", "Maker.Disable", "A(Copy).Create",
                                                "B.Create", "A(Copy).Enable", "B.Enable", "A(Copy).Init"));
    RunFrames();
    // Both copies start before either has its first frame.
    EXPECT_THAT(Probe::TakeCalls(), ElementsAre("A(Copy).Start", "B.Start", "A(Copy).Frame", "B.Frame"));
}

TEST(Lifecycle, ATemplateStoredOffWaitsForItsFirstActivation) {
    const Held<Template> family = Family();
    family->Root().SetOn(false);
    // This switches off the probe of B, not its object. Activating the root therefore creates that
    // probe but does not enable it.
    family->Root().Child("B")->Get<Probe>()->SetOn(false);
    const Ref<SceneObject> copy = Scenes::Copy(family);
    RunFrames();
    EXPECT_THAT(Probe::TakeCalls(), IsEmpty());

    copy->SetOn(true);
    // The second call changes nothing and must add no calls.
    copy->SetOn(true);
    EXPECT_THAT(Probe::TakeCalls(), ElementsAre("A(Copy).Create", "B.Create", "A(Copy).Enable"));
}

TEST(Lifecycle, AChildSwitchedOffUnderAnInactiveParentStaysOff) {
    const Ref<SceneObject> parent = Scenes::Make("Parent");
    SceneObject& child = Probe::Make("Child", parent)->Object();
    Probe::TakeCalls();

    // The child is disabled here, through its parent. Its own switch then goes off without a
    // further call, and that switch is what keeps it off when the parent returns.
    parent->SetOn(false);
    child.SetOn(false);
    parent->SetOn(true);
    EXPECT_THAT(Probe::TakeCalls(), ElementsAre("Child.Disable"));

    // Unlike SetOn, this also sets the switches of the objects below.
    parent->SetTreeOn(true);
    EXPECT_THAT(Probe::TakeCalls(), ElementsAre("Child.Enable"));
}

TEST(Lifecycle, AnObjectMaySwitchItselfOffWhileItIsEnabled) {
    // The copy is made switched off so that the action can be attached before the first Enable.
    const Ref<SceneObject> copy = Scenes::CopySwitchedOff(Family());
    copy->Get<Probe>()->When("Enable", [=] { copy->SetOn(false); });
    copy->SetOn(true);
    RunFrames();
    // B has been created by the time the root goes off, but its turn to be enabled has not come,
    // so it gets neither Enable nor Disable.
    EXPECT_THAT(Probe::TakeCalls(), ElementsAre("A(Copy).Create", "B.Create", "A(Copy).Enable", "A(Copy).Disable"));
}

TEST(Lifecycle, StepsKeepCreationOrderAndPassOverWhatWasSwitchedOffMeanwhile) {
    const Ref<Probe> first = Probe::Make("1"), second = Probe::Make("2"), third = Probe::Make("3");
    RunFrames();
    // Missing a frame and coming back must not cost the first probe its place ahead of the second.
    first->SetOn(false);
    RunFrames();
    first->SetOn(true);
    // The third probe is switched off during the very step in which its turn is still to come, so
    // "3.Frame" must be missing.
    second->When("Frame", [=] { third->SetOn(false); });
    Probe::TakeCalls();

    RunFrames();
    EXPECT_THAT(Probe::TakeCalls(), ElementsAre("1.Frame", "2.Frame", "3.Disable"));
}

TEST(Lifecycle, ADyingObjectWorksToTheEndOfTheFrameButIsNotFound) {
    const Ref<SceneObject> list = Scenes::Make("List");
    const Ref<SceneObject> row = Scenes::Copy(Family(), list);
    RunFrames();
    Probe::TakeCalls();

    // The row leaves its parent and the searches at once, while its own reference still leads to
    // its child. Its last frame runs as usual; then the whole tree is disabled before any of it is
    // destroyed.
    row->Destroy();
    EXPECT_EQ(list->ChildCount(), 0);
    EXPECT_FALSE(Scenes::First<Probe>());
    EXPECT_FALSE(Scenes::Find("B"));
    EXPECT_TRUE(row->Child("B"));

    RunFrames();
    EXPECT_FALSE(row);
    EXPECT_THAT(Probe::TakeCalls(), ElementsAre("A(Copy).Frame", "B.Frame", "A(Copy).Disable", "B.Disable",
                                                "A(Copy).Destroy", "B.Destroy"));
}

TEST(Lifecycle, AnObjectMayDestroyItselfInsideAnEvent) {
    const Ref<Probe> victim = Probe::Make("Victim"), other = Probe::Make("Other");
    // The reference turns empty inside DestroyNow, so the raw pointer carries the last note. This
    // needs the probe's memory to last until the handler has returned.
    victim->When("Ping", [victim, self = victim.Get()] {
        self->Object().DestroyNow();
        self->Note(victim ? "still there" : "gone");
    });
    Event<> event;
    event.Add(victim, &Probe::Ping);
    event.Add(other, &Probe::Ping);
    Probe::TakeCalls();

    // The event must go on to the second handler although the first one's object is gone.
    event.Raise();
    EXPECT_THAT(Probe::TakeCalls(),
                ElementsAre("Victim.Ping", "Victim.Disable", "Victim.Destroy", "Victim.gone", "Other.Ping"));
}

TEST(Lifecycle, LastCallsMayRescueChildrenAndDestroyParents) {
    const Ref<Probe> top = Probe::Make("Top");
    const Ref<Probe> middle = Probe::Make("Middle", top->Object());
    const Ref<Probe> rescued = Probe::Make("Rescued", middle->Object());
    // The child is moved out while its parent is dying, and the dying object's own parent is
    // destroyed from within. Middle is then reached by two destructions but must get one
    // OnDestroy.
    middle->When("Destroy", [=] {
        rescued->Object().PutUnder(nullptr);
        top->Object().DestroyNow();
    });

    middle->Object().DestroyNow();
    EXPECT_FALSE(top);
    EXPECT_FALSE(middle);
    EXPECT_TRUE(rescued->IsActive());
    EXPECT_THAT(Probe::TakeCalls(), ::testing::Contains("Middle.Destroy").Times(1));
}

TEST(Lifecycle, WhatHasHadItsLastCallCannotBeRescued) {
    const Ref<SceneObject> zombie = Scenes::Make("Zombie");
    const Ref<SceneObject> bone = Scenes::Make("Bone", zombie);
    const Ref<Probe> flame = Probe::Make("Flame", bone);
    // Neither move to the root may succeed, since both objects belong to a tree whose destruction
    // is already under way. Otherwise one of them would be left among the roots.
    flame->When("Destroy", [=] {
        bone->PutUnder(nullptr);
        flame->Object().PutUnder(nullptr);
    });

    zombie->DestroyNow();
    EXPECT_FALSE(flame);
    EXPECT_THAT(Scenes::Roots(), IsEmpty());
}

TEST(Lifecycle, SwitchingOnWhatIsOnDoesNotBringItsOnEnableForward) {
    const Ref<SceneObject> copy = Scenes::CopySwitchedOff(Family());
    const Ref<Probe> top = copy->Get<Probe>();
    // The probe counts as on already, so this must not put its Enable ahead of "B.Create".
    top->When("Create", [=] { top->SetOn(true); });
    copy->SetOn(true);
    EXPECT_THAT(Probe::TakeCalls(), ElementsAre("A(Copy).Create", "B.Create", "A(Copy).Enable", "B.Enable"));
}

TEST(Lifecycle, AComponentCanBeTakenOffAndAddedAgainInOneCall) {
    const Ref<Probe> old = Probe::Make("Ragdoll");
    SceneObject& object = old->Object();
    old->DestroyNow();
    const Ref<Probe> rebuilt = object.Add<Probe>();
    EXPECT_FALSE(old);
    EXPECT_EQ(object.Get<Probe>(), rebuilt);
}

TEST(Lifecycle, AFailingCallIsLoggedWithItsPathAndEndsOnlyItself) {
    const Ref<Probe> broken = Probe::Make("Dialog", Scenes::Make("Shop"));
    Probe::Make("Other");
    // The target was never set, so using it fails in each of the two frames. Two equal lines in
    // the log show that the probe still gets its calls after a failure.
    broken->When("Frame", [=] { broken->target->SetOn(true); });

    RunFrames(2);
    const std::string line = "Shop/Dialog:Probe OnFrame: empty reference to SceneObject, field target";
    EXPECT_THAT(TakeLog(), ElementsAre(line, line));
    EXPECT_THAT(Probe::TakeCalls(), ::testing::Contains("Other.Frame").Times(2));
}

TEST(Lifecycle, AFailureInOnEnableDoesNotReachWhoeverActivated) {
    const Ref<SceneObject> copy = Scenes::CopySwitchedOff(Family());
    copy->Get<Probe>()->When("Enable", [] { Fail("broken"); });
    // The failure is logged inside this call, which returns normally and still enables B.
    copy->SetOn(true);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("OnEnable: broken")));
    EXPECT_EQ(Probe::TakeCalls().back(), "B.Enable");
}

// Counts both kinds of step and keeps the frame time as seen from within a fixed step.
struct StepCounter : Component {
    int fixedSteps = 0;
    int frames = 0;
    float fixedTime = 0;
    void OnFixedStep() override {
        ++fixedSteps;
        fixedTime = Clock::FrameTime();
    }
    void OnFrame() override { ++frames; }
};

TEST(Frame, SixtyFramesHoldFiftyFixedStepsAndNoneAtScaleZero) {
    const auto counter = Scenes::Make("Counter")->Add<StepCounter>();
    // One frame lasts 1/60 s, about 0.0167, which is less than a fixed step of 0.02. After 60
    // frames one second has passed, and 1 / 0.02 gives 50 steps.
    RunFrames();
    EXPECT_EQ(counter->fixedSteps, 0);
    RunFrames(59);
    EXPECT_EQ(counter->fixedSteps, 50);
    EXPECT_EQ(counter->fixedTime, 0.02f);
    EXPECT_EQ(Clock::FrameNumber(), 60);

    // Frames go on at scale zero, so their count reaches 60 + 60 = 120 and real time 2 seconds,
    // while game time stays at 1.
    Clock::SetScale(0);
    RunFrames(60);
    EXPECT_EQ(counter->fixedSteps, 50);
    EXPECT_EQ(counter->frames, 120);
    EXPECT_NEAR(Clock::GameTime(), 1, 1e-9);
    EXPECT_NEAR(Clock::RealTime(), 2, 1e-9);
}

TEST(Frame, SleepMovesRealTimeAndTheCalendarButNotGameTime) {
    const Date start = Clock::Utc();
    // 3599 skipped seconds and one that is run make 3600, or 3,600,000 ms on the calendar.
    Clock::Skip(3599);
    RunSeconds(1);
    EXPECT_NEAR(Clock::RealTime(), 3600, 1e-9);
    EXPECT_EQ(UnixMs(Clock::Utc()) - UnixMs(start), 3'600'000);
    EXPECT_NEAR(Clock::GameTime(), 1, 1e-9);
}

}  // namespace
}  // namespace engine
