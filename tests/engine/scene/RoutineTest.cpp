/*
 * Checks the routines that run on a component: in which frame and step each wait ends, what stops
 * a routine and what it survives. The actor's routines write into a diary that adds the frame
 * number to each entry, so one comparison covers both order and time. A test starts routines, runs
 * frames and then reads the diary. The entry "never" marks places that must not be reached.
 */
#include "engine/core/Clock.hpp"
#include "engine/core/Error.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

class Actor : public Component {
public:
    std::vector<std::string> diary;  ///< "<what>@<frame>"
    bool isReady = false;

    void Note(std::string_view what) { diary.push_back(fmt::format("{}@{}", what, Clock::FrameNumber())); }
    void Ping() { Note("ping"); }

    template <class Wait>
    Routine After(Wait wait, std::string what) {
        co_await wait;
        Note(what);
    }

    Routine TwentySeconds() {
        for (int second = 0; second < 20; ++second) co_await Seconds(1);
        Note("done");
    }

    Routine WhenReady() {
        co_await Until([this] { return isReady; });
        Note("ready");
    }

    // Switching the object off stops the routine, but its body runs on to the next wait. Switching
    // the object on again does not revive it.
    Routine Close() {
        co_await NextFrame();
        Object().SetOn(false);
        Note("hidden");
        Object().SetOn(true);
        co_await NextFrame();
        Note("never");
    }

    Routine Child(bool fails) {
        co_await NextFrame();
        // The failure ends this routine in its first frame, before it can note anything.
        if (fails) Fail("broken");
        co_await NextFrame();
        Note("child");
    }

    Routine Parent(bool childFails) {
        co_await Child(childFails);
        Note("parent");
    }

    // The answer lives in the waiting routine. Hiding the object stops both routines while this
    // body is still running, so the waiter's locals must last until this step is over.
    Routine HideAndAnswer(std::string& answer) {
        co_await NextFrame();
        Object().SetOn(false);
        answer = "hidden";
        Note(answer);
    }

    Routine Ask() {
        std::string answer;
        co_await HideAndAnswer(answer);
        Note("never");
    }

    Routine WhenTargetIsOn(Ref<SceneObject> target) {
        // With an empty target the condition itself fails when it is tested.
        co_await Until([target] { return target->IsOn(); });
    }

    Routine WaitForNobody() {
        co_await WhenTargetIsOn(nullptr);
        Note("went on");
    }

    Routine Loop() {
        co_await EndOfFrame();
        Note("loop");
        // The new routine begins during the end of a frame and waits for the end of a frame. It
        // must wait for the next one, or this would go round endlessly.
        if (IsActive()) Run(Loop());
    }

    Routine PingLate() {
        co_await NextFrame();
        // Destruction waits for the end of the frame, which leaves room for the undelayed call
        // below.
        Object().Destroy();
        CallLater("Ping");
    }

    static void Describe(ClassList<Actor>& it) { METHODS(Ping, WhenReady); }

private:
    // The actor is gone when its test reads the diary, so a copy is left in a static field.
    void OnDestroy() override { *lastDiary = diary; }

public:
    static inline Static<std::vector<std::string>> lastDiary;
};

class RoutineTest : public ::testing::Test {
protected:
    const Ref<Actor> actor = Scenes::Make("Actor")->Add<Actor>();
};

TEST_F(RoutineTest, EachWaitEndsInItsFrameAndStep) {
    actor->Run(actor->After(EndOfFrame(), "end"));
    actor->Run(actor->After(Seconds(0.1f), "tenth"));
    actor->Run(actor->After(Seconds(0), "zero"));
    actor->Run(actor->After(NextFrame(), "next"));
    actor->Run(actor->TwentySeconds());
    RunSeconds(21);
    // At 60 frames a second 0.1 s is 6 frames, and twenty waits of one second end at 20 * 60 =
    // 1200, without drift. A wait of zero seconds still lasts until the next frame. "end" was
    // started first but comes after the others of frame 1.
    EXPECT_THAT(actor->diary, ElementsAre("zero@1", "next@1", "end@1", "tenth@6", "done@1200"));
}

TEST_F(RoutineTest, OnlyRealTimeRunsAtScaleZero) {
    Clock::SetScale(0);
    actor->Run(actor->After(Seconds(0.5), "game"));
    actor->Run(actor->After(RealSeconds(0.5), "real"));
    actor->CallLater("Ping", 0.5f);
    RunSeconds(2);
    // Half a second of real time is 30 frames. The game-time wait and the delayed call stand
    // still.
    EXPECT_THAT(actor->diary, ElementsAre("real@30"));
}

TEST_F(RoutineTest, AConditionIsTestedFromTheNextFrameOn) {
    actor->isReady = true;
    // The condition holds already, yet it is first tested in frame 1. The routine is started by
    // its name, which needs the entry in METHODS.
    Tell(actor->Object(), "WhenReady");
    EXPECT_THAT(actor->diary, IsEmpty());
    RunFrames(3);
    EXPECT_THAT(actor->diary, ElementsAre("ready@1"));
}

TEST_F(RoutineTest, OneThatHidesItsObjectRunsOnToItsNextWaitOnly) {
    const RoutineHandle closing = actor->Run(actor->Close());
    RunFrames(5);
    EXPECT_THAT(actor->diary, ElementsAre("hidden@1"));
    EXPECT_FALSE(closing);
}

TEST_F(RoutineTest, SurviveTheirComponentBeingOffButDoNotStartOnAnInactiveObject) {
    actor->Run(actor->After(NextFrame(), "ran"));
    // Switching off the component leaves its routine running. With the object itself off, Run
    // refuses, returns an empty handle and logs the refusal.
    actor->SetOn(false);
    RunFrames();
    actor->Object().SetOn(false);
    EXPECT_FALSE(actor->Run(actor->TwentySeconds()));
    EXPECT_THAT(actor->diary, ElementsAre("ran@1"));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("TwentySeconds: not started")));
}

TEST_F(RoutineTest, AWaiterGoesOnAsSoonAsItsChildHasEndedForWhateverReason) {
    actor->Run(actor->Parent(false));
    actor->Run(actor->Parent(true));
    RunFrames(2);
    // The first two parents have ended by now: the one with the failing child in frame 1, the
    // other in frame 2. This third one loses its child before any frame runs and goes on in frame
    // 3.
    actor->Run(actor->Parent(false));
    actor->StopRoutines("Child");
    RunFrames(3);
    EXPECT_THAT(actor->diary, ElementsAre("parent@1", "child@2", "parent@2", "parent@3"));
    EXPECT_THAT(TakeLog(), ElementsAre("Actor:Actor Child: broken"));
}

TEST_F(RoutineTest, AChildStopsWithItsWaiterButAnAwaitedHandleDoesNot) {
    const RoutineHandle parent = actor->Run(actor->Parent(false));
    const RoutineHandle other = actor->Run(actor->After(Seconds(0.05), "other"));
    actor->Run(actor->After(parent, "watcher"));
    // Stopping a routine that waits for a handle leaves the awaited routine alone, so "other"
    // still comes after 0.05 s, in frame 3.
    Component::Stop(actor->Run(actor->After(other, "never")));
    // This takes the child along, so "child" is never noted, and it releases the watcher.
    Component::Stop(parent);
    RunFrames(5);
    EXPECT_THAT(actor->diary, ElementsAre("watcher@1", "other@3"));
}

TEST_F(RoutineTest, AWaiterKeepsItsLocalsUntilTheChildThatStoppedItHasFinishedItsStep) {
    const RoutineHandle asking = actor->Run(actor->Ask());
    RunFrames();
    EXPECT_THAT(actor->diary, ElementsAre("hidden@1"));
    EXPECT_FALSE(asking);
}

TEST_F(RoutineTest, AWaiterGoesOnInTheStepInWhichItsChildsConditionFailed) {
    actor->Run(actor->WaitForNobody());
    RunFrames(2);
    EXPECT_THAT(actor->diary, ElementsAre("went on@1"));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("WhenTargetIsOn: empty reference")));
}

TEST_F(RoutineTest, OneThatStartsItselfAgainRunsOnceAFrame) {
    actor->Run(actor->Loop());
    RunFrames(3);
    actor->StopRoutines("Loop");
    RunFrames(3);
    EXPECT_THAT(actor->diary, ElementsAre("loop@1", "loop@2", "loop@3"));
}

TEST_F(RoutineTest, AnUndelayedCallComesInTheSameFrameEvenOnADyingObject) {
    actor->Run(actor->PingLate());
    // One frame holds it all: the routine goes on, the object is marked for destruction, the call
    // arrives, and OnDestroy saves the diary.
    RunFrames();
    EXPECT_FALSE(actor);
    EXPECT_THAT(*Actor::lastDiary, ElementsAre("ping@1"));
}

TEST_F(RoutineTest, RepeatedCallsGoOnWhileInactiveUntilTakenBack) {
    // The first call comes after 0.5 s, in frame 30, and the others 60 frames apart. The three
    // seconds end at frame 180, before the next one at 210.
    actor->CallEvery("Ping", 0.5f, 1);
    actor->Object().SetOn(false);
    RunSeconds(3);
    actor->CancelCalls("Ping");
    RunSeconds(3);
    EXPECT_THAT(actor->diary, ElementsAre("ping@30", "ping@90", "ping@150"));
    // An unknown name is refused at once, not when the call falls due.
    EXPECT_THROW(actor->CallLater("Misspelt"), Error);
}

}  // namespace
}  // namespace engine
