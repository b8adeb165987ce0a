/*
 * Checks ray and sphere casts against colliders of each form, with distances that follow from the
 * sizes and places in the test. Most rays start at the origin and look along Axis::Forward, so a
 * hit distance is the z of the surface. No step or frame is run anywhere: a cast has to see
 * colliders as they are at that very statement. Most boxes come from MakeBox with a side of 1, so
 * one centred at z = 5 is hit at 4.5.
 */
#include "engine/drawing/Shape.hpp"
#include "tests/engine/physics/Props.hpp"

namespace engine {
namespace {

// A miss gives -1, which no real hit can have, so one number tells both whether and where the ray
// hit.
float DistanceAhead() { return Physics::CastRay({}, Axis::Forward).value_or(Hit{.distance = -1}).distance; }

TEST(Cast, HitsEveryFormFromOutsideAtAnyScaleAndNeverFromInside) {
    struct Case {
        const char* name;
        void (*shape)(Collider&);
        float depth;  ///< from its centre to where a ray along z hits, once it is turned by a yaw of 90
    };
    // The yaw of 90 lays the collider's x axis along the ray. A box 4 long in x is therefore hit 2
    // before its centre. A capsule 4 high along axis 0 is hit on its cap at 4 / 2 = 2, and along
    // axis 1 on its side at its radius of 0.5.
    const Case cases[] = {
        {"box",
         [](Collider& it) {
             it.SetBox({4, 1, 1});
         },
         2},
        {"sphere", [](Collider& it) { it.SetSphere(1.5f); }, 1.5f},
        {"capsule's side", [](Collider& it) { it.SetCapsule(0.5f, 4, 1); }, 0.5f},
        {"capsule's cap", [](Collider& it) { it.SetCapsule(0.5f, 4, 0); }, 2},
        {"mesh", [](Collider& it) { it.SetMesh(MeshOf(Shape::Box)); }, 0.5f},
    };
    for (const Case& each : cases) {
        for (const float scale : {1.f, 1.f / 300, -2.f}) {
            SCOPED_TRACE(testing::Message() << each.name << " at scale " << scale);
            const float unit = std::abs(scale);
            // The collider's centre is set 1 above its object, and the scale applies to that too.
            // Placing the object at -scale brings the centre back to height 0: at scale -2 that is
            // 2 + 1 * -2 = 0.
            const Ref<Collider> target = MakeBox("Target", {0, -scale, 10 * unit});
            target->Object().SetLocalScale(scale);
            target->Object().SetEuler({0, 90, 0});
            target->SetCentre({0, 1, 0});
            each.shape(*target);

            // The direction has length 7, yet the distance comes back in world units and not in
            // sevenths.
            const Hit hit = Physics::CastRay({}, {0, 0, 7}).value();
            EXPECT_EQ(hit.collider, target);
            EXPECT_NEAR(hit.distance, (10 - each.depth) * unit, 1e-3f * unit);
            EXPECT_THAT(hit.point, IsNear(Vec3(0, 0, hit.distance), 1e-3f * unit));
            EXPECT_THAT(hit.normal, IsNear(-Axis::Forward, 1e-3f));
            EXPECT_FALSE(Physics::CastRay({}, Axis::Forward, hit.distance * 0.99f));
            // This ray starts at the collider's centre, and a surface is not hit from within.
            EXPECT_FALSE(Physics::CastRay({0, 0, 10 * unit}, Axis::Forward));
            // A sphere meets the surface head-on one radius earlier than the ray does.
            EXPECT_NEAR(Physics::CastSphere({}, unit, Axis::Forward).value().distance, hit.distance - unit, 0.01f);
            target->Object().DestroyNow();
        }
    }
}

TEST(Cast, MissesTheCornersOfTheBoxRoundACapsule) {
    MakeBox("Limb", {0, 0, 5})->SetCapsule(0.5f, 2);
    // The point lies inside the box 1 wide and 2 high, but the cap's centre is at height 0.5, and
    // the distance from there is about 0.64, more than the radius of 0.5.
    EXPECT_FALSE(Physics::CastRay({0.45f, 0.95f, 0}, Axis::Forward));
    // The ray passes 0.3 above the cap's centre, where the sphere is still sqrt(0.25 - 0.09) = 0.4
    // deep, so it hits at 5 - 0.4.
    EXPECT_NEAR(Physics::CastRay({0, 0.8f, 0}, Axis::Forward).value().distance, 4.6f, 1e-4f);
}

TEST(Cast, SeesEveryChangeInTheNextStatement) {
    const Ref<SceneObject> cart = Scenes::Make("Cart");
    const Ref<Collider> box = MakeBox("Box", {0, 0, 5});
    box->Object().PutUnder(cart);
    EXPECT_EQ(DistanceAhead(), 4.5f);
    box->SetOn(false);
    EXPECT_EQ(DistanceAhead(), -1);
    box->SetOn(true);
    cart->Move({0, 0, 10});
    EXPECT_EQ(DistanceAhead(), 14.5f);
    box->SetBox({1, 1, 4});
    EXPECT_EQ(DistanceAhead(), 13);
    cart->SetLocalScale(2);
    // The scale of the cart also doubles the box's offset: its centre is at 10 + 2 * 5 = 20 and
    // its half length is 4, so the front is at 16.
    EXPECT_EQ(DistanceAhead(), 16);
    EXPECT_THAT(box->WorldBounds().size, IsNear(Vec3(2, 2, 8), 1e-4f));
    box->Object().SetLayer(Layer::TriggerVolumes);
    EXPECT_EQ(DistanceAhead(), -1);
    // A cast against one given collider does not look at layers, so it still hits what the default
    // mask leaves out.
    EXPECT_TRUE(Physics::CastRay(box, {}, Axis::Forward));
    cart->DestroyNow();
    EXPECT_FALSE(Physics::CastRay({}, Axis::Forward, Physics::Far, Layer::All));
    EXPECT_FALSE(Physics::CastRay(box, {}, Axis::Forward));
}

TEST(Cast, ListsAllHitsOfTheMaskNearestFirst) {
    const Ref<Collider> far = MakeBox("Far", {0, 0, 900}), near = MakeBox("Near", {0, 0, 3});
    const Ref<Collider> trigger = MakeBox("Trigger", {0, 0, 6}), twin = MakeBox("Twin", {0, 0, 6});
    MakeBox("Beside", {2, 0, 4});
    trigger->SetTrigger(true);
    far->Object().SetLayer(Layer::LoadingUi);
    const auto on = [](Ref<Collider> collider) { return testing::Field(&Hit::collider, collider); };

    std::vector<Hit> hits;
    Physics::CastRayAll(hits, {}, Axis::Forward);
    // Trigger and Twin are equally far away, and the one made first comes first, which keeps the
    // list the same from run to run.
    EXPECT_THAT(hits, ElementsAre(on(near), on(trigger), on(twin), on(far)));
    // Each call replaces what the list held before, so the same vector can be used again.
    Physics::CastRayAll(hits, {}, Axis::Forward, Physics::Far, Layer::Mask(Layer::LoadingUi));
    EXPECT_THAT(hits, ElementsAre(on(far)));
    Physics::CastSphereAll(hits, {}, 1.6f, Axis::Forward, 10);
    // Beside has its near side at x = 1.5, within the radius of 1.6, and joins Near, Trigger and
    // Twin. Far lies beyond the length of 10.
    EXPECT_EQ(hits.size(), 4u);
}

TEST(Cast, SphereThatTouchesAtItsStartHitsThereWhereverItGoes) {
    MakeBox("Box", {0, 0, 1});
    for (const Vec3& start : {Vec3(0, 0.25f, 0), Vec3(0, 0, 1)}) {
        for (const Vec3& direction : {Axis::Forward, -Axis::Forward, Vec3()}) {
            // The box's face is at z = 0.5, closer than the radius of 0.6, so the sphere touches
            // before it moves. Then even a direction of zero counts as a hit, while a radius of
            // 0.4 with no direction finds nothing.
            const Hit hit = Physics::CastSphere(start, 0.6f, direction, 5).value();
            EXPECT_EQ(hit.distance, 0);
            EXPECT_EQ(hit.point, start);
        }
    }
    EXPECT_FALSE(Physics::CastSphere({}, 0.4f, Vec3()));
}

TEST(Cast, SurvivesNonsense) {
    MakeBox("Box", {0, 0, 5});
    MakeBox("Flat", {9, 0, 0})->Object().SetLocalScale(0);
    MakeBox("Unmeasured", {9, 0, 0})->SetSphere(NotANumber);
    MakeBox("Empty", {0, 0, 1})->SetMesh(nullptr);
    // The test damages a copy, so the mesh that it was made from stays whole. Index 999 points
    // past the end of its vertices.
    const Held<Mesh> damaged = MeshOf(Shape::Box)->Copy();
    damaged->subMeshes[0][0] = 999;
    MakeBox("Damaged", {0, 0, 2})->SetMesh(damaged);

    // Empty and Damaged lie in front of the box, at 1 and 2, and the ray has to pass both of them.
    // Only the damaged mesh is worth a log entry.
    EXPECT_EQ(DistanceAhead(), 4.5f);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Damaged")));
    EXPECT_NEAR(Physics::CastSphere({}, 0.5f, Axis::Forward).value().distance, 4, 0.01f);
    EXPECT_FALSE(Physics::CastRay({}, Vec3()));
    EXPECT_FALSE(Physics::CastRay(Vec3(NotANumber), Axis::Forward));
    EXPECT_FALSE(Physics::CastSphere({}, 1, Vec3(NotANumber)));
    EXPECT_FALSE(Physics::CastRay({}, Axis::Forward, NotANumber));
}

TEST(Cast, HitsTheCopyOfALiveCollider) {
    const Ref<Collider> original = MakeBox("Ball", {5, 0, 0});
    original->SetSphere(2);
    Scenes::CopyAt(Ref(original->Object()), {0, 0, 10}, {});
    // The original is off to the side at x = 5, so only the copy at z = 10 can be hit. 10 - 2 = 8
    // shows that it took over the sphere and not just the place.
    EXPECT_EQ(DistanceAhead(), 8);
}

}  // namespace
}  // namespace engine
