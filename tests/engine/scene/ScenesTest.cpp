/*
 * Tests what holds a scene together: transforms, copying and searching of object trees, the
 * closing of scenes, and the object pool. The transform tests compare with places and angles that
 * can be worked out by hand. The copying tests set up references and bindings on a model and look
 * at where those of the copy lead. The pool tests send one object through several lives and check
 * what it brings along from the one before.
 */
#include "engine/core/Error.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Signal.hpp"
#include "tests/engine/scene/Probe.hpp"
#include "tests/support/Allocations.hpp"

namespace engine {
namespace {

TEST(Transform, EulerAnglesTurnAboutZThenXThenY) {
    const Ref<SceneObject> object = Scenes::Make("Gun");
    object->SetRotation(FromEuler({30, 40, 50}));
    // The turn about Z comes first and leaves the forward axis as it is. X and Y then give (cos 30
    // * sin 40, -sin 30, cos 30 * cos 40), which is about (0.56, -0.5, 0.66).
    EXPECT_THAT(object->Forward(), IsNear(Vec3(0.56f, -0.5f, 0.66f), 0.01f));
    EXPECT_THAT(object->Euler(), IsNear(Vec3(30, 40, 50), 0.001f));

    // Local angles come back as they were set, apart from being brought into the range of one
    // turn: 120 stays, -10 becomes 350 and 360 becomes 0.
    object->SetLocalEuler({120, -10, 360});
    EXPECT_EQ(object->LocalEuler(), Vec3(120, 350, 0));

    // Looking straight down, the turns about Y and Z share one axis and the angles are hard to
    // recover, hence the wider tolerance.
    object->SetRotation(FromEuler({90, 30, 0}));
    EXPECT_THAT(object->Euler(), IsNear(Vec3(90, 30, 0), 0.05f));
}

TEST(Transform, ChildrenFollowAndKeepTheirWorldPlaceWhenMoved) {
    const Ref<SceneObject> parent = Scenes::Make("Parent");
    const Ref<SceneObject> child = Scenes::Make("Child", Scenes::Make("Between", parent));
    child->SetLocalPosition({0, 0, 1});
    EXPECT_EQ(child->Position(), Vec3(0, 0, 1));

    parent->SetPosition({10, 0, 0});
    parent->SetEuler({0, 90, 0});
    parent->SetLocalScale(2);
    // The child lies 1 ahead of its parent. Scale 2 makes that 2, the turn by 90 points it along
    // X, and 10 + 2 = 12.
    EXPECT_THAT(child->Position(), IsNear(Vec3(12, 0, 0), 1e-5f));
    EXPECT_THAT(child->ToLocal(child->ToWorld({1, 2, 3})), IsNear(Vec3(1, 2, 3), 1e-5f));
    // The child is a descendant of the parent, so this move would close a loop and must be
    // refused.
    EXPECT_THROW(parent->PutUnder(child), Error);

    // At the root the child has to take over the place, turn and scale that it had from its
    // parents.
    child->PutUnder(nullptr);
    EXPECT_THAT(child->LocalPosition(), IsNear(Vec3(12, 0, 0), 1e-5f));
    EXPECT_THAT(child->Forward(), IsNear(Axis::Right, 1e-5f));
    EXPECT_EQ(child->LocalScale(), Vec3(2));
}

TEST(Transform, StaysANumberUnderAFlatParentAndAgainstBadValues) {
    const Ref<SceneObject> hidden = Scenes::Make("Hidden");
    hidden->SetLocalScale(0);
    const Ref<SceneObject> child = Scenes::Make("Child");
    child->SetPosition({1, 2, 3});
    // A parent of scale 0 cannot be inverted, so the child's world place cannot be kept. Facing
    // its own position gives no direction either, and four zeros are no rotation.
    child->PutUnder(hidden);
    child->Face(child->Position());
    child->SetRotation(Quat(0, 0, 0, 0));

    hidden->SetLocalScale(1);
    child->Move({std::nanf(""), 0, 0});
    // None of the bad values may have left a trace once the parent has its size back.
    EXPECT_EQ(child->WorldMatrix(), Mat4(1));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Hidden/Child: a place that is not a number")));
}

TEST(Transform, FacesAnyDirectionEvenStraightUp) {
    // Up and down are the hard cases: facing them leaves no sideways axis to derive from Up, and
    // the turn from Up to its opposite has no single axis.
    for (const Vec3& direction : {Vec3(1, 2, -3), Axis::Up, -Axis::Up, -Axis::Forward}) {
        EXPECT_THAT(Facing(direction) * Axis::Forward, IsNear(Normalised(direction), 1e-5f));
        EXPECT_THAT(TurnBetween(Axis::Up, direction) * Axis::Up, IsNear(Normalised(direction), 1e-5f));
    }
    // 350 degrees is -10, so a step of 4 the short way ends at -4, which is 356.
    EXPECT_NEAR(Angle(Towards(Quat(), FromEuler({0, 350, 0}), 4), FromEuler({0, 356, 0})), 0, 0.01f);
}

TEST(Scenes, ACopyPointsToItsOwnObjectsAndSharesTheRest) {
    const Ref<Probe> outside = Probe::Make("Outside");
    const Ref<Probe> body = Probe::Make("Body");
    const Ref<Probe> bone = Probe::Make("Bone", body->Object());
    body->number = body->unlisted = 5;
    body->target = bone->Object();
    body->friends = {bone, outside, nullptr};

    // The model itself becomes the template and leaves the scene, so searches no longer find its
    // bone.
    const Ref<Template> zombie = Scenes::MakeTemplate(body->Object());
    EXPECT_FALSE(Scenes::Find("Bone"));
    const Ref<Probe> copy = Scenes::CopyAt(zombie, {1, 2, 3}, {})->Get<Probe>();

    EXPECT_EQ(copy->number, 5);
    EXPECT_EQ(copy->unlisted, 0);
    // The bone is part of the copied tree, so the reference moves to the copy's own bone. The
    // outside probe and the empty entry stay as they are.
    EXPECT_EQ(copy->target, Scenes::Find("Body(Copy)/Bone"));
    EXPECT_EQ(copy->target->Position(), Vec3(1, 2, 3));
    EXPECT_THAT(copy->friends, ElementsAre(copy->target->Get<Probe>(), outside, Ref<Probe>()));
}

// A small component with a signal; other tests use it as a single.
struct Bell : Component {
    Signal<std::string> rung;
    static void Describe(ClassList<Bell>& it) { FIELDS(rung); }
};

TEST(Scenes, ACopyTakesOverBindingsButNotHandlers) {
    const Ref<Probe> door = Probe::Make("Door");
    const Ref<Bell> bell = door->Object().Add<Bell>();
    // The first binding passes on what is raised, the second its own fixed text. Both name the
    // door, and in the copy they must name the copied door.
    bell->rung.bindings = {{door->Object(), "Note", {}}, {door->Object(), "Note", "fixed"}};
    // A handler added in code stays with the original, so no Ping shows up below.
    bell->rung.Add(door, &Probe::Ping);
    const Ref<SceneObject> copy = Scenes::Copy(door->Object());
    Probe::TakeCalls();

    copy->Get<Bell>()->rung.Raise("brought");
    EXPECT_THAT(Probe::TakeCalls(), ElementsAre("Door(Copy).brought", "Door(Copy).fixed"));
}

TEST(Scenes, SearchesGoDownInChildOrder) {
    const Ref<SceneObject> root = Scenes::Make("Root");
    const Ref<Probe> off = Probe::Make("Off", root);
    const Ref<Probe> deep = Probe::Make("Deep", Scenes::Make("Middle", root));
    const Ref<Probe> last = Probe::Make("Last", root);
    off->Object().SetOn(false);

    EXPECT_THAT(root->AllBelow<Probe>(Which::Any), ElementsAre(off, deep, last));
    // The order is now Last, Off, Middle. That puts Last ahead of Deep and leaves Off at index 1.
    last->Object().SetIndex(0);
    EXPECT_THAT(root->AllBelow<Probe>(Which::Active), ElementsAre(last, deep));
    // The search through the parents begins at the object itself.
    EXPECT_EQ(root->Child("Middle/Deep")->InParents<Component>(), deep);
    EXPECT_EQ(root->Child(1), &off->Object());
    EXPECT_FALSE(root->Child("Middle/Missing"));
}

TEST(Scenes, OnlyKeptRootsSurviveAndNoSingleIsMadeWhileASceneCloses) {
    const Ref<Probe> kept = Probe::Make("Kept"), lost = Probe::Make("Lost"), moved = Probe::Make("Moved");
    const Ref<Probe> guest = Probe::Make("Guest", kept->Object());
    Scenes::Keep(kept->Object());
    Scenes::Keep(moved->Object());
    // Being kept counts for roots. Under a root that is not kept, this probe goes with it.
    moved->Object().PutUnder(lost->Object());
    // While the scene closes, asking for a single gives an empty reference and makes none. Once
    // the change is over, the same call makes one.
    lost->When("Destroy", [] { EXPECT_FALSE(Scenes::Single<Bell>()); });

    Scenes::Replace(*Held<Template>::Make("Empty"));
    EXPECT_THAT(Scenes::All<Probe>(Which::Any), ElementsAre(kept, guest));
    EXPECT_EQ(Scenes::Single<Bell>()->Object().name, "[@Bell]");
}

TEST(Scenes, TheLastCallsOfAMadeTemplateLeaveNothingBehindAtTheEnd) {
    const Ref<Probe> model = Probe::Make("Model");
    model->When("Destroy", [] {
        EXPECT_FALSE(Scenes::Single<Bell>());
        // An object made this late must be cleared away as well before Close returns.
        Scenes::Make("Debris");
    });
    Scenes::MakeTemplate(model->Object());

    Scenes::Close();
    EXPECT_FALSE(model);
    EXPECT_THAT(Scenes::Roots(), IsEmpty());
}

class PoolTest : public ::testing::Test {
protected:
    // The template is a member declared below, but members are built before this body runs.
    PoolTest() { spark->Root().Add<Probe>(); }

    const Ref<ObjectPool> pool = Scenes::Make("Effects")->Add<ObjectPool>();
    const Held<Template> spark = Held<Template>::Make("Spark");
};

TEST_F(PoolTest, ReusesACopyWithItsFieldsAtItsNewPlace) {
    const Ref<SceneObject> first = ObjectPool::Named("Effects")->Spawn(spark);
    first->Get<Probe>()->number = 7;
    first->PutUnder(Scenes::Make("Zombie"));
    pool->Return(first);
    // The second return must count for nothing. Otherwise the copy would lie in the pool twice,
    // and two spawns would hand out the same object.
    pool->Return(first);
    EXPECT_EQ(first->Parent(), &pool->Object());

    // The new place must be set before the copy is enabled, or OnEnable would see the old one.
    first->Get<Probe>()->When("Enable", [=] { EXPECT_EQ(first->Position(), Vec3(1, 2, 3)); });
    EXPECT_EQ(pool->Spawn(spark, {1, 2, 3}), first);
    // The pool does not reset fields; the value from the former life is still there.
    EXPECT_EQ(first->Get<Probe>()->number, 7);
    EXPECT_NE(pool->Spawn(spark), first);
}

TEST_F(PoolTest, ACopyThatWasMovedAwayIsAsLargeInItsNextLife) {
    pool->Object().SetLocalScale(0.25f);
    spark->Root().SetLocalScale(8);
    for (const Keep keep : {Keep::World, Keep::Local, Keep::World}) {
        const Ref<SceneObject> copy = pool->Spawn(spark);
        // 8 * 0.25 = 2. Moved away with Keep::World, the copy has a local scale of 2 instead of 8,
        // and a pool that kept this would give 0.5 in the next life.
        EXPECT_EQ(copy->Scale(), Vec3(2));
        copy->PutUnder(Scenes::Make("Zombie"), keep);
        pool->Return(copy);
    }
}

TEST_F(PoolTest, ADelayedReturnIsVoidOnceTheCopyIsOutAnew) {
    const Ref<SceneObject> copy = pool->Spawn(spark);
    // This timer belongs to the first life. The copy comes back early and goes out again, so the
    // timer must not end its second life.
    pool->ReturnAfter(copy, 1);
    pool->Return(copy);
    pool->Spawn(spark);
    RunSeconds(2);
    EXPECT_TRUE(pool->IsOut(copy));

    pool->ReturnAfter(copy, 1);
    RunSeconds(1);
    EXPECT_FALSE(copy->IsOn());
}

TEST_F(PoolTest, ForgetsDestroyedCopiesAndCanKeepIdleOnesActive) {
    const Ref<SceneObject> lost = pool->Spawn(spark), resting = pool->Spawn(spark), out = pool->Spawn(spark);
    lost->DestroyNow();
    // A copy may rest switched on, so being active does not mean being out.
    pool->Return(resting, ObjectPool::Rest::KeepOn);
    EXPECT_TRUE(resting->IsActive());
    EXPECT_THAT(pool->Out(), ElementsAre(out));
}

TEST_F(PoolTest, ANewCopyTakesTheMemoryOfOneThatIsGone) {
    const Held<Template> flame = Held<Template>::Make("Flame");
    // A plain component, because a probe would allocate for its notes.
    flame->Root().Add<Component>();
    const auto comeAndGo = [&] {
        pool->Spawn(flame)->Destroy();
        // Destroy takes effect at the end of a frame, so frames must run before the memory can be
        // used again.
        RunFrames(2);
    };
    // Two rounds beforehand let the containers grow, so that the measured one shows the steady
    // state.
    comeAndGo();
    comeAndGo();
    EXPECT_EQ(AllocationsOf(comeAndGo), 0);
}

}  // namespace
}  // namespace engine
