/*
 * Runs particle systems and trails through simulated frames and checks how many particles or marks
 * live and where they are. Systems start idle, so that a test can set its values before the first
 * particle is born. Time passes only through the calls that run frames or seconds, which makes
 * counts and places exact enough to compare.
 */
#include "engine/app/App.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/Trail.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

// The component is added while its object is off, because switching on is what starts a system. By
// the time the object is on again, `playsWhenEnabled` is already false and nothing is emitted.
Ref<Particles> MakeIdleSystem(Ref<SceneObject> parent = nullptr) {
    const Ref<SceneObject> object = Scenes::Make("Sparks", parent);
    object->SetOn(false);
    const Ref<Particles> system = object->Add<Particles>();
    system->playsWhenEnabled = false;
    object->SetOn(true);
    return system;
}

TEST(Particles, APassEmitsAtOnceThenAtItsRateAndEnds) {
    const Ref<Particles> system = MakeIdleSystem();
    const Ref<Particles> below = MakeIdleSystem(system->Object());
    system->life = 2;
    system->Play();
    // Play emits one particle before a frame has run, and starts the system on the child object
    // too.
    EXPECT_EQ(system->Live().size(), 1);
    EXPECT_EQ(below->Live().size(), 1);

    RunSeconds(1);
    // One particle at the start and one about every 0.1 s make 10 in a second. The pass is then
    // over, but its particles live on: the last is born near 0.9 s, lives for 2 s and is gone by 3
    // s.
    EXPECT_EQ(system->Live().size(), 10);
    EXPECT_NEAR(system->Live().front().life, 1, 1e-4);
    EXPECT_FALSE(system->IsPlaying());
    RunSeconds(2);
    EXPECT_TRUE(system->Live().empty());
}

TEST(Particles, DragSlowsThemAndTwistTurnsEachItsOwnWay) {
    const Ref<Particles> system = MakeIdleSystem();
    system->life = 2;
    system->drag = 1;
    system->twist = 30;
    system->Emit(2);
    RunSeconds(1);
    for (const Particle& particle : system->Live()) {
        // A drag of 1 slows a particle to e^-1 = 0.368 of its first speed within one second.
        EXPECT_NEAR(glm::length(particle.velocity), 0.368, 0.01);
        EXPECT_LE(std::abs(particle.rotation), 30);
    }
    EXPECT_NE(system->Live()[0].rotation, system->Live()[1].rotation);
}

TEST(Particles, AnEffectThatIsPlacedAfterItWasSwitchedOnBurstsThereAndOnlyOnce) {
    const Ref<Particles> system = MakeIdleSystem();
    system->playsWhenEnabled = true;
    system->burst = 5;
    system->rate = 0;
    // The burst happens on switching on, before the move, yet it must show at the new place. The
    // second round also restarts the system within the same frame, which must give 5 particles and
    // not 10.
    for (const bool isRestarted : {false, true}) {
        system->Object().SetOn(false);
        system->Object().SetOn(true);
        EXPECT_FALSE(system->Live().empty());
        system->Object().Move({50, 0, 0});
        if (isRestarted) {
            system->Stop();
            system->Play();
        }
        RunFrames();
        ASSERT_EQ(system->Live().size(), 5);
        EXPECT_THAT(system->Live().front().position, IsNear(system->Object().Position(), 0.1f));
    }
}

TEST(Particles, MoveByTheVelocityWrittenAndStandStillAtTimeScaleZero) {
    const Ref<Particles> system = MakeIdleSystem();
    system->Emit({.life = 5});
    system->Live().front().velocity = {3, 0, 0};
    RunSeconds(1);
    Clock::SetScale(0);
    // Ten seconds would outlast the life of 5, so the particle survives only if its age stands
    // still as well.
    RunSeconds(10);
    ASSERT_EQ(system->Live().size(), 1);
    EXPECT_THAT(system->Live().front().position, IsNear(Vec3(3, 0, 0), 1e-3f));

    system->Object().SetOn(false);
    EXPECT_TRUE(system->Live().empty());
}

TEST(Particles, RepeatFromASeedLeaveTheSharedChanceAloneAndStayInOneBlock) {
    const auto lastPlace = [] {
        App::Reset();
        Random::SeedRun(7);
        // The scripted value is bait: it is still there at the end only if the system draws its
        // chances from elsewhere.
        Random::Shared().Script({0.5});
        const Ref<Particles> system = MakeIdleSystem();
        system->loop = true;
        // At this rate the number due in one frame is far beyond any integer, so it has to be
        // limited before it is converted.
        system->rate = 1e30f;
        system->Play();
        // Taken after Play, so a later change of address means that the list was moved while it
        // grew.
        const Particle* block = system->Live().data();
        RunSeconds(1.5);
        EXPECT_EQ(system->Live().size(), system->mostParticles);
        EXPECT_EQ(system->Live().data(), block);
        EXPECT_EQ(Random::Shared().ScriptLeft(), 1);
        return system->Live().back().position;
    };
    EXPECT_EQ(lastPlace(), lastPlace());
}

TEST(Trail, KeepsTheWayOfItsTimeAndFadesBehindAnObjectAtRest) {
    const Ref<Trail> trail = Scenes::Make("Bolt")->Add<Trail>();
    trail->time = 0.09f;
    for (int frame = 0; frame < 20; ++frame) {
        trail->Object().Move({1, 0, 0});
        RunFrames();
    }
    // The object ends at x = 20 and the oldest mark is at 15, so a time of 0.09 keeps the way of
    // the last 5 frames.
    EXPECT_EQ(trail->Marks().front().position.x, 15);
    RunSeconds(1);
    EXPECT_EQ(trail->Marks().size(), 1);
}

}  // namespace
}  // namespace engine
