/*
 * Checks how bodies, joints and ragdolls move, mostly by comparing them with figures worked out by
 * hand. A test builds a small scene, sets fields or pushes a body, runs steps or frames and then
 * reads positions and speeds. A step is 0.02 seconds of game time and a frame is 1/60 of a second
 * before the clock's scale, so the two do not fall together. Pushes and field changes take effect
 * in the next step, which is why the checks come after RunSteps or RunFrames.
 */
#include "engine/core/Clock.hpp"
#include "engine/drawing/Shape.hpp"
#include "tests/engine/physics/Props.hpp"
#include "tests/support/Ragdoll.hpp"

namespace engine {
namespace {

// The object's true position changes only in a step, while ShownShift gives the shift that carries
// it to where it is drawn. At a scale of 0.2 most frames have no step, so even movement on screen
// can come from that shift alone.
TEST(Body, InSlowMotionItIsShownEvenlyBetweenItsSteps) {
    const Ref<Body> crate = MakeCrate("Crate", {});
    const Ref<SceneObject> corner = Scenes::Make("Corner", crate->Object());
    corner->SetLocalPosition({0, 1, 0});
    crate->useGravity = false;
    crate->velocity = {6, 0, 0};
    crate->spin = {0, 0, 90};
    const auto shownPlace = [&] { return Vec3(Physics::ShownShift(*corner) * Vec4(corner->Position(), 1)); };
    Clock::SetScale(0.2f);
    RunFrames(12);

    int framesWithStep = 0;
    for (int frame = 0; frame < 30; ++frame) {
        const Vec3 shown = shownPlace(), real = corner->Position();
        RunFrames();
        framesWithStep += corner->Position() != real;
        // The corner sits 1 above the centre, and a spin of 90 degrees a second moves it backwards
        // at Pi / 2, so it travels at about 6 - Pi / 2 a second. A frame lasts 0.2 / 60 seconds of
        // game time. The tolerance covers the slight change as the crate turns.
        EXPECT_NEAR(glm::distance(shownPlace(), shown), (6 - Pi / 2) * 0.2f / 60, 3e-4f);
    }
    // 30 frames of 0.2 / 60 seconds are 0.1 seconds, which is five steps of 0.02.
    EXPECT_EQ(framesWithStep, 5);

    // A position that is set by hand shows at once. Without that the crate would be seen sliding
    // over from its old place.
    crate->Object().SetPosition({0, 9, 0});
    EXPECT_EQ(shownPlace(), corner->Position());
}

TEST(Body, PushesActForOneStep) {
    struct Case {
        void (*push)(Body&);
        Vec3 velocity;
    };
    const Case cases[] = {
        {[](Body& it) {
             // 1000 * 0.02 / 10 gives a speed of 2. PushAt below gives the same speed, as the
             // point of attack changes only the spin.
             it.Push({1000, 0, 0});
         },
         {2, 0, 0}},
        {[](Body& it) {
             it.PushAt({1000, 0, 0}, {0, 1, 0});
         },
         {2, 0, 0}},
        {[](Body& it) {
             // The force fades evenly with distance: 1 away out of a reach of 4 leaves 1000 *
             // 0.75, and 750 * 0.02 / 10 = 1.5. The next case is 5 away, beyond the reach, and
             // gets nothing.
             it.PushFrom({0, 0, -1}, 1000, 4);
         },
         {0, 0, 1.5f}},
        {[](Body& it) {
             it.PushFrom({0, 0, -5}, 1000, 4);
         },
         {}},
        {[](Body& it) {
             // Mass plays no part in this one: 100 * 0.02 = 2.
             it.Accelerate({0, 100, 0});
         },
         {0, 2, 0}},
    };
    for (const Case& each : cases) {
        const Ref<Body> crate = MakeCrate("Crate", {});
        crate->useGravity = false;
        each.push(*crate);
        // The mass is set after the push on purpose, since a push is turned into speed in the step
        // and uses the mass of that moment.
        crate->mass = 10;
        EXPECT_EQ(crate->velocity, Vec3());
        RunSteps(5);
        EXPECT_THAT(crate->velocity, IsNear(each.velocity, 1e-5f));
        // Five steps are 0.1 seconds, and the speed is already there for the first of them. A push
        // that lasted longer than one step would carry the crate further.
        EXPECT_THAT(crate->Object().Position(), IsNear(each.velocity * 0.1f, 1e-5f));
        crate->Object().DestroyNow();
    }
}

TEST(Body, PushOffCentreTipsItUnlessItsRotationIsFrozen) {
    const Ref<Body> free = MakeCrate("Free", {}), frozen = MakeCrate("Frozen", {5, 0, 0});
    frozen->freezeRotation = true;
    for (const Ref<Body> crate : {free, frozen}) crate->PushAt({0, 0, 50}, crate->CentreOfMass() + Axis::Up * 0.5f);
    RunSteps(5);
    // For a cube of side 1 and mass 1 the moment of inertia is 1/6, so a force of 50 at a height
    // of 0.5 gives 50 * 0.5 * 0.02 * 6 = 3 radians a second.
    EXPECT_THAT(free->spin, IsNear(Vec3(glm::degrees(3.f), 0, 0), 2.f));
    EXPECT_GT(free->Object().Up().z, 0.2f);
    EXPECT_EQ(frozen->Object().Up(), Axis::Up);
}

TEST(Body, FallsWithGameTimeRestsAndWakesWhenItsFloorGoes) {
    const Ref<Collider> floor = MakeFloor();
    const Ref<Body> crate = MakeCrate("Crate", {0, 3, 0});
    Clock::SetScale(0);
    RunFrames(10);
    // With the clock at scale 0 no game time passes, so no step may run and the height stays
    // exactly 3.
    EXPECT_EQ(crate->Object().Position().y, 3);
    Clock::SetScale(1);
    RunSeconds(3);
    EXPECT_TRUE(crate->IsAtRest());
    EXPECT_NEAR(crate->Object().Position().y, 0.5f, 0.02f);

    // The crate is at rest here, so moving it has to wake it, or it would hang in the air at
    // height 2. The same holds when the floor moves or is switched off below it.
    crate->Object().SetPosition({7, 2, 0});
    RunSeconds(3);
    EXPECT_THAT(crate->Object().Position(), IsNear(Vec3(7, 0.5f, 0), 0.05f));
    floor->Object().Move({0, -2, 0});
    RunSeconds(3);
    EXPECT_NEAR(crate->Object().Position().y, -1.5f, 0.02f);
    floor->SetOn(false);
    RunSeconds(1);
    EXPECT_LT(crate->Object().Position().y, -5);
}

TEST(Body, KinematicOneStaysAndForgetsPushesUntilItIsLetGo) {
    const Ref<Body> crate = MakeCrate("Crate", {});
    crate->kinematic = true;
    // This push must not be saved up for later: after the release the speed along z is still 0 and
    // one step of gravity is all that has been added.
    crate->Push({0, 0, 500});
    RunSteps(5);
    EXPECT_EQ(crate->Object().Position(), Vec3());
    crate->kinematic = false;
    crate->velocity = {3, 0, 0};
    RunSteps();
    EXPECT_THAT(crate->velocity, IsNear(Vec3(3, -9.81f * 0.02f, 0), 1e-5f));
}

TEST(Body, FastSmallOneDoesNotSkipAFloorOfNoThickness) {
    const Ref<Collider> sheet = MakeBox("Sheet", {});
    sheet->SetMesh(MeshOf(Shape::Quad));
    sheet->Object().SetEuler({90, 0, 0});
    sheet->Object().SetLocalScale(50);
    const Ref<Body> grenade = MakeCrate("Grenade", {1, 3.3f, 2});
    grenade->Get<Collider>()->SetSphere(0.05f);
    // At 40 a second the ball covers 0.8 in a step, sixteen times its radius, so checking only its
    // place after each step would miss the flat sheet.
    grenade->velocity = {0, -40, 0};
    RunSteps(100);
    EXPECT_NEAR(grenade->Object().Position().y, 0.05f, 0.02f);
}

TEST(Body, StandsOnTheHullOfAMeshBelowItAsThatMoves) {
    MakeFloor();
    const Ref<Body> body = Scenes::Make("Barrel")->Add<Body>();
    const Ref<Collider> part = MakeBox("Part", {0, 1, 0});
    part->SetMesh(MeshOf(Shape::Box));
    part->Object().PutUnder(body->Object());
    RunSteps(100);
    // The body has no collider of its own and stands on the part 1 above it. The part's centre
    // rests at 0.5, so the body is at 0.5 - 1 = -0.5, and at -1.5 once the part is moved to 2.
    EXPECT_NEAR(body->Object().Position().y, -0.5f, 0.03f);
    part->Object().SetLocalPosition({0, 2, 0});
    RunSteps(100);
    EXPECT_NEAR(body->Object().Position().y, -1.5f, 0.03f);
}

TEST(Body, RefusesWhatIsNotANumber) {
    const Ref<Body> crate = MakeCrate("Crate", {});
    crate->mass = NotANumber;
    crate->Push(Vec3(NotANumber));
    RunSteps();
    crate->velocity.x = NotANumber;
    RunSteps(2);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Crate")));
    // Three steps of 0.02 seconds give 0.06 seconds of gravity, so the refused values have neither
    // spoilt the speed nor cost a step. All of them together leave a single log entry.
    EXPECT_THAT(crate->velocity, IsNear(Physics::Gravity() * 0.06f, 1e-4f));
}

TEST(Joint, TwistsAsFarAsEachOfItsLopsidedLimits) {
    const Ref<Body> leg = MakeCrate("Leg", {0, 5, 0});
    leg->useGravity = false;
    const Ref<Joint> hip = leg->Object().Add<Joint>();
    hip->anchor = {0, 1, 0};
    hip->swing1 = hip->swing2 = 0;
    for (const auto& [push, twist] : {std::pair(5.f, hip->highTwist), std::pair(-5.f, hip->lowTwist)}) {
        for (int step = 0; step < 150; ++step) {
            // The push follows the leg's own forward direction, so it stays square to the leg and
            // keeps pressing it against the limit however far it has turned.
            leg->Push(leg->Object().Forward() * push);
            RunSteps();
        }
        // A positive twist is a negative turn about Axis::Right, hence the minus sign.
        EXPECT_LT(Angle(leg->Object().Rotation(), AroundAxis(-twist, Axis::Right)), 2);
        // The joint has no other body, so its anchor has to stay where it was in the world: 5 + 1
        // = 6.
        EXPECT_THAT(leg->Object().ToWorld(hip->anchor), IsNear(Vec3(0, 6, 0), 0.02f));
    }
}

TEST(Joint, FollowsAKinematicBodyAndLetsGoWhenThatIsGone) {
    const Ref<Body> hook = MakeCrate("Hook", {0, 5, 0}), load = MakeCrate("Load", {0, 4.5f, 0});
    hook->kinematic = true;
    load->Object().Add<Joint>()->other = hook;
    RunSteps(60);
    hook->Object().Move({0, 1, 0});
    RunSteps(60);
    // The load keeps its 0.5 below the hook, although two crates of side 1 overlap there, so the
    // joined pair must not push each other apart.
    EXPECT_THAT(load->Object().Position(), IsNear(Vec3(0, 5.5f, 0), 0.02f));
    hook->Object().DestroyNow();
    RunSteps(50);
    // One second of free fall is about 4.9, which takes the load from 5.5 to about 0.6.
    EXPECT_LT(load->Object().Position().y, 1);
}

/// Twist and both swings of a bone that was built in line with its parent, in degrees.
Vec3 AnglesOf(const Joint& joint) {
    // The columns form a right-handed frame only if twistAxis and swingAxis are unit vectors at
    // right angles, which the transpose below also relies on.
    const glm::mat3 axes(joint.twistAxis, joint.swingAxis, glm::cross(joint.twistAxis, joint.swingAxis));
    // For a rotation the transpose is the inverse, so this is the inverse of the bone's local
    // turn, seen in the joint's axes. A turn of 10 degrees about twistAxis alone comes out as a
    // twist of -10, the same sign rule as in the joint test above. Note that glm puts the column
    // first: turn[2][1] is column 2, row 1.
    const glm::mat3 turn = glm::transpose(glm::mat3_cast(joint.Object().LocalRotation()) * axes) * axes;
    return glm::degrees(
        Vec3(std::atan2(-turn[2][1], turn[2][2]), std::asin(turn[2][0]), std::atan2(-turn[1][0], turn[0][0])));
}

// Pushes the pelvis off its centre of mass, so that the doll turns as well as flies, and tells
// whether it came to rest in the time allowed. The doll has to be built first.
bool FallsToRest(const Ragdoll& doll, const Vec3& shot) {
    const Ref<Body> pelvis = doll.bones[0]->Get<Body>();
    pelvis->PushAt(shot, pelvis->CentreOfMass() + Vec3(0.05f, 0.1f, 0));
    return RunUntil([&] { return pelvis->IsAtRest(); }, 5 * 60);
}

TEST(Ragdoll, ComesToRestOnTheFloorInOnePieceAndWithinItsLimits) {
    MakeFloor();
    for (const Vec3& shot : {Vec3(0, 0, 1000), Vec3(0, 0, -1000), Vec3(2000, 0, 500), Vec3(-3000, 6000, 3000)}) {
        Ragdoll doll({}, shot.x == 0 ? 1 : 1.f / 300);
        std::vector<Vec3> offsets;
        // The offsets are taken before the doll is built and falls, as the measure for how far its
        // joints have been pulled apart afterwards.
        for (const Ref<SceneObject> bone : doll.bones) offsets.push_back(bone->LocalPosition());
        doll.Build();
        EXPECT_TRUE(FallsToRest(doll, shot));

        // Bone 0 is the pelvis, which has no joint to a parent, so the checks begin at 1.
        for (std::size_t index = 1; index < doll.bones.size(); ++index) {
            const SceneObject& bone = *doll.bones[index];
            SCOPED_TRACE(testing::Message() << bone.name << " after " << shot.x << ", " << shot.z);
            const Joint& joint = *bone.Get<Joint>();
            const Vec3 angles = AnglesOf(joint);
            constexpr float Give = 4;
            EXPECT_GT(angles.x, joint.lowTwist - Give);
            EXPECT_LT(angles.x, joint.highTwist + Give);
            EXPECT_LT(std::abs(angles.y), joint.swing1 + Give);
            EXPECT_LT(std::abs(angles.z), joint.swing2 + Give);
            EXPECT_THAT(bone.Position(), IsNear(bone.Parent()->ToWorld(offsets[index]), 0.02f));
            EXPECT_NEAR(bone.Position().y, 0.3f, 0.35f);
        }
        doll.bones[0]->Root()->DestroyNow();
    }
}

TEST(Ragdoll, IsTakenDownAndRebuiltInOneCall) {
    MakeFloor();
    Ragdoll doll({0, 1, 0});
    doll.Build();
    RunFrames(10);
    doll.TakeDown();
    // No step runs between the two calls, so Build must not trip over what TakeDown has just
    // removed.
    doll.Build();
    EXPECT_TRUE(FallsToRest(doll, {0, 0, 1000}));
    EXPECT_NEAR(doll.bones[2]->Position().y, 0.2f, 0.2f);

    doll.TakeDown();
    doll.bones[0]->Move({0, 2, 0}, Space::World);
    const Vec3 head = doll.bones[2]->Position();
    RunFrames(10);
    // The head was moved along with the pelvis, its ancestor. With the bodies gone nothing may
    // move it any more, so the comparison is exact.
    EXPECT_EQ(doll.bones[2]->Position(), head);
}

TEST(Ragdoll, FallsTheSameInEveryRun) {
    const auto run = [] {
        StartProgramAgain();
        MakeFloor();
        MakeCrate("Crate", {0.3f, 0.5f, 1});
        Ragdoll one({}), other({0.5f, 0.5f, 0});
        for (Ragdoll* doll : {&one, &other}) doll->Build();
        one.bones[0]->Get<Body>()->Push({0, 0, 2000});
        RunSeconds(2);
        return std::pair(one.bones.back()->Position(), other.bones.back()->Position());
    };
    const auto first = run();
    // The comparison has no tolerance: any dependence on memory addresses or on state left from
    // the first run would show up here.
    EXPECT_EQ(run(), first);
}

}  // namespace
}  // namespace engine
