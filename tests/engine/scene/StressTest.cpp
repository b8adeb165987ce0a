/*
 * Lets a crowd of imps change the object tree at random from inside their own life-cycle calls,
 * and checks that these calls stay in order. A call first tests and updates the imp's flags, then
 * meddles: it draws a deed from a table and applies it to the imp itself or to another. The deed
 * can set off further calls, which meddle in turn until a limit on depth or on deeds is reached.
 * One shared world holds the imps, routines, limits and counts. The draws come from a seeded
 * generator, and each round refills the crowd before a frame runs.
 */
#include <algorithm>
#include <array>

#include "engine/core/Error.hpp"
#include "engine/core/Event.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

constexpr int DeepestDeeds = 4;
// Spent by all imps together. At zero Meddle does nothing, which keeps a frame finite.
constexpr int DeedsPerFrame = 60;
constexpr std::size_t FewestImps = 25;
constexpr std::size_t MostImps = 60;

class Imp;

struct World {
    std::vector<Ref<Imp>> imps;
    std::vector<RoutineHandle> routines;
    Event<> alarm;
    Ref<ObjectPool> pool;
    Ref<Template> pooled;
    int depth = 0;
    int deedsLeft = 0;
    int created = 0;
    int destroyed = 0;
    int routineSteps = 0;
};
Static<World> world;

int Draw(std::size_t count) { return Random::Shared().Below(static_cast<int>(count)); }

template <class List>
auto AnyOf(const List& list) {
    return list[static_cast<std::size_t>(Draw(list.size()))];
}

/// Checks each call that it gets against those before, then does something to itself or to another imp.
class Imp : public Component {
public:
    // An imp is listed from its construction, so deeds can reach it before its OnCreate, or while
    // an inactive object holds that call back.
    Imp() { world->imps.emplace_back(this); }

    void Meddle();

    // Holds between frames, when no change is half done: an imp is enabled exactly when it is on
    // and its object is active, and an active object has an active parent or none.
    void ExpectSettled() const {
        const Ref<SceneObject> parent = Object().Parent();
        EXPECT_FALSE(wasDestroyed) << "it outlived its OnDestroy";
        EXPECT_EQ(wasEnabled, IsOn() && Object().IsActive());
        EXPECT_TRUE(wasCreated || !Object().IsActive());
        if (parent) {
            EXPECT_EQ(Object().IsActive(), Object().IsOn() && parent->IsActive());
        }
    }

    Routine Roam(int levels) {
        // A child routine gets this list by reference and reads it after a wait and a deed that
        // may have stopped this routine. The check of its size there shows whether the locals
        // lasted.
        const std::vector<int> local(4, levels);
        for (int step = 0; step < 3; ++step) {
            Meddle();
            switch (Draw(5)) {
            case 0: co_await NextFrame(); break;
            case 1: co_await EndOfFrame(); break;
            case 2: co_await Until([this] { return MeddleAndToss(); }); break;
            case 3: co_await AnyRoutine(); break;
            // The level falls by one with each nested routine and stops at 0, where the child no
            // longer starts another.
            default: co_await Roam(levels > 0 ? levels - 1 : 0, local); break;
            }
            ++world->routineSteps;
            // A routine must not go on for an imp that is inactive or has had its OnDestroy.
            EXPECT_TRUE(Object().IsActive() && !wasDestroyed);
        }
    }

    static void Describe(ClassList<Imp>& it) { METHODS(Meddle); }

private:
    static RoutineHandle AnyRoutine() { return world->routines.empty() ? nullptr : AnyOf(world->routines); }

    Routine Roam(int levels, const std::vector<int>& ofWaiter) {
        co_await NextFrame();
        Meddle();
        EXPECT_EQ(ofWaiter.size(), 4u);
        if (levels > 0) co_await Roam(levels);
    }

    bool MeddleAndToss() {
        Meddle();
        return Draw(2) == 0;
    }

    void OnCreate() override {
        // The exchange sets the flag and gives back its old value, so a second OnCreate fails the
        // test.
        EXPECT_FALSE(std::exchange(wasCreated, true));
        ++world->created;
        world->alarm.Add(this, &Imp::Meddle);
        // Comes after the flags are set, because the deed can bring the next call to this same imp
        // before it returns.
        Meddle();
    }
    void OnEnable() override {
        EXPECT_TRUE(wasCreated && !wasDestroyed);
        EXPECT_FALSE(std::exchange(wasEnabled, true));
        Meddle();
    }
    void OnStart() override {
        EXPECT_TRUE(wasEnabled);
        EXPECT_FALSE(std::exchange(wasStarted, true));
        Meddle();
    }
    void OnFrame() override {
        EXPECT_TRUE(wasEnabled && wasStarted);
        if (Draw(4) == 0) Meddle();
    }
    void OnLateFrame() override { OnFrame(); }
    void OnDisable() override {
        EXPECT_TRUE(std::exchange(wasEnabled, false));
        Meddle();
    }
    void OnDestroy() override {
        EXPECT_TRUE(wasCreated && !wasEnabled);
        EXPECT_FALSE(std::exchange(wasDestroyed, true));
        ++world->destroyed;
        Meddle();
    }

    bool wasCreated = false;
    bool wasEnabled = false;
    bool wasStarted = false;
    bool wasDestroyed = false;
};

Ref<SceneObject> AnyParent() {
    const Ref<Imp> imp = AnyOf(world->imps);
    // A drawn imp that is gone, or one draw in five, gives no parent, which means the root.
    return imp && Draw(5) > 0 ? &imp->Object() : nullptr;
}

// Entries of imps that are gone count until the next round clears them. The limit is a loose one,
// as copying a tree can add several imps at once.
bool HasRoom() { return world->imps.size() < MostImps; }

void MakeImp(Ref<SceneObject> parent) {
    // One time in three a bare object goes between, so the tree also has objects without an imp.
    const Ref<SceneObject> object = Scenes::Make("Imp", Draw(3) == 0 ? Scenes::Make("Bare", parent) : parent);
    object->Add<Imp>();
}

void Move(Ref<SceneObject> object) {
    if (object) object->PutUnder(AnyParent());
}

void StartRoutine(Imp& imp) {
    if (imp.Object().IsActive()) world->routines.push_back(imp.Run(imp.Roam(3)));
}

using Deed = void (*)(Imp&);
// Three of the 22 entries start routines, which makes that deed three times as likely as the
// others. The casts to void give both branches of a choice the same type.
constexpr auto Deeds = std::to_array<Deed>({
    [](Imp& imp) { imp.SetOn(Draw(3) > 0); },
    [](Imp& imp) { imp.Object().SetOn(Draw(3) > 0); },
    [](Imp& imp) { imp.Object().SetTreeOn(Draw(4) > 0); },
    [](Imp& imp) { Move(imp.Object()); },
    [](Imp& imp) { Move(imp.Object().Parent()); },
    [](Imp& imp) { Draw(2) == 0 ? imp.Destroy() : imp.Object().Destroy(); },
    [](Imp& imp) { Draw(2) == 0 ? imp.DestroyNow() : imp.Object().DestroyNow(); },
    [](Imp& imp) { HasRoom() ? void(Scenes::Copy(imp.Object(), AnyParent())) : void(); },
    [](Imp& imp) { HasRoom() ? void(imp.Object().Add<Imp>()) : void(); },
    [](Imp& imp) { HasRoom() ? MakeImp(imp.Object()) : void(); },
    [](Imp&) { HasRoom() ? void(world->pool->Spawn(world->pooled)) : void(); },
    [](Imp& imp) { world->pool->Return(imp.Object()); },
    StartRoutine,
    StartRoutine,
    StartRoutine,
    [](Imp&) { Component::Stop(AnyOf(world->routines)); },
    [](Imp& imp) { imp.StopRoutines(Draw(2) == 0 ? "Roam" : ""); },
    [](Imp& imp) { imp.CallLater("Meddle", Draw(2) == 0 ? 0 : 0.05f); },
    [](Imp& imp) { Scenes::Keep(imp.Object()); },
    [](Imp& imp) { Tell(imp.Object(), "Meddle"); },
    [](Imp& imp) { world->alarm.Remove(&imp, &Imp::Meddle); },
    [](Imp&) { Draw(10) == 0 ? world->alarm.Raise() : void(); },
});

void Imp::Meddle() {
    if (world->depth == DeepestDeeds || world->deedsLeft == 0 || Draw(2) == 0) return;
    --world->deedsLeft;
    ++world->depth;
    // Empty when the drawn imp is gone; the deed then falls on this one.
    Imp* other = AnyOf(world->imps).Get();
    try {
        AnyOf(Deeds)(other && Draw(2) == 0 ? *other : *this);
    } catch (const Error&) {
        // Refused, such as a move under its own child or a component for an object that is going.
    }
    // The deed may have destroyed this imp, so nothing after it touches a member. A refused deed
    // also gets here, which keeps the depth balanced.
    --world->depth;
}

void BeginRound() {
    std::erase(world->imps, nullptr);
    std::erase(world->routines, nullptr);
    // Keeps one empty handle in the list, so that a draw from it has something to find.
    world->routines.emplace_back();
    // No deeds while the crowd is filled up, or the new imps' first calls would change it
    // meanwhile.
    world->deedsLeft = 0;
    // A parent is drawn from the list of imps, so the first one has to be made without.
    if (world->imps.empty()) MakeImp(nullptr);
    while (world->imps.size() < FewestImps) MakeImp(AnyParent());
    world->deedsLeft = DeedsPerFrame;
    // Left alone, the tree would soon be switched off for good.
    if (const Ref<Imp> imp = AnyOf(world->imps)) {
        imp->Object().Root()->SetTreeOn(true);
        // Switching on the tree sets off calls, and their deeds may have destroyed this imp.
        if (imp) imp->SetOn(true);
    }
}

class Stress : public ::testing::TestWithParam<int> {};

TEST_P(Stress, LifeCycleCallsStayInOrderWhateverTheyDoToTheTree) {
    Random::SeedRun(static_cast<std::uint64_t>(GetParam()));
    const auto pooled = Held<Template>::Make("Pooled");
    pooled->Root().Add<Imp>();
    world->imps.clear();
    world->pooled = pooled;

    for (int frame = 1; frame <= 400 && !HasFailure(); ++frame) {
        // The pool can be lost, for instance when the scene is replaced.
        if (!world->pool) world->pool = Scenes::Make("Pool")->Add<ObjectPool>();
        BeginRound();
        // Every fiftieth round changes the scene instead of running a frame, eight times in 400.
        frame % 50 == 0 ? Scenes::Replace(*Held<Template>::Make("Empty")) : RunFrames();
        for (const Ref<Imp> imp : world->imps) {
            if (imp) imp->ExpectSettled();
        }
    }
    // A full crowd with fresh deeds makes Close face meddling too.
    BeginRound();
    Scenes::Close();

    EXPECT_THAT(Scenes::Roots(), IsEmpty());
    // Each imp that was created must have had its OnDestroy. The lower bounds that follow guard
    // against a run in which hardly anything happened.
    EXPECT_EQ(world->destroyed, world->created);
    EXPECT_GT(world->created, 1000);
    EXPECT_GT(world->routineSteps, 500);
    // Errors inside deeds are caught there, so the one complaint allowed is a routine refused on
    // an inactive object. An empty log passes as well.
    EXPECT_THAT(TakeLog(), ::testing::Each(HasSubstr("Roam: not started")));
}

// The end of the range is left out: six runs, with seeds 1 to 6.
INSTANTIATE_TEST_SUITE_P(Seed, Stress, ::testing::Range(1, 7));

}  // namespace
}  // namespace engine
