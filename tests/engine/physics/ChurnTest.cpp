/*
 * Stirs a heap of physics objects with random changes and checks that nothing worse than one known
 * warning is logged. The test makes one change before each frame, and each Meddler makes more from
 * its own contact calls, in the middle of the physics work. Changes are drawn from a table of
 * functions that take two objects. The things share no list: Meddle asks the scenes afresh each
 * time, so it never picks one that is already gone.
 */
#include "engine/core/Random.hpp"
#include "engine/drawing/Shape.hpp"
#include "engine/physics/Joint.hpp"
#include "tests/engine/physics/Props.hpp"

namespace engine {
namespace {

/// Makes random changes to a heap of things, also from inside their contact calls.
class Meddler : public Component {
public:
    static void Meddle() {
        Random& random = Random::Shared();
        const std::vector<Ref<Meddler>> all = Scenes::All<Meddler>(Which::Any);
        // Below twelve things it adds one instead of changing one, so the heap refills after
        // things are destroyed.
        if (all.size() < 12) return MakeThing(random.InSphere(2));
        const auto pick = [&]() -> SceneObject& {
            return all[static_cast<std::size_t>(random.Below(static_cast<int>(all.size())))]->Object();
        };
        // Both picks may give the same object, so each entry in the table has to cope with `thing`
        // and `other` being one.
        SceneObject& thing = pick();
        SceneObject& other = pick();
        // This has to stay the last statement, since the change may destroy either object and
        // leave its reference dangling.
        Changes[random.Below(static_cast<int>(std::size(Changes)))](thing, other);
    }

private:
    // A place from the sphere of radius 2 is lifted by 2, so that the thing starts between height
    // 0 and 4 and falls onto the heap.
    static void MakeThing(const Vec3& place) { MakeCrate("Thing", place + Axis::Up * 2.f)->Object().Add<Meddler>(); }

    template <class T>
    static void Toggle(SceneObject& thing, SceneObject&) {
        const Ref<T> part = thing.GetOrAdd<T>();
        part->SetOn(!part->IsOn());
    }

    template <class T>
    static void Remake(SceneObject& thing, SceneObject&) {
        // Takes the part away and puts a new one in its place at once, with no step in between to
        // clean up. GetOrAdd makes sure that there is one to destroy.
        thing.GetOrAdd<T>()->DestroyNow();
        thing.Add<T>();
    }

    // Each entry is equally likely. Those that need a part use GetOrAdd, while the joint and the
    // ignored pair use Get and so may be handed nothing. PutUnder goes to no parent when the other
    // object is the same one or sits below it, as that would close a loop.
    static constexpr void (*Changes[])(SceneObject&, SceneObject&) = {
        Toggle<Collider>,
        Toggle<Body>,
        Remake<Collider>,
        Remake<Body>,
        [](SceneObject& it, SceneObject&) { it.SetOn(!it.IsOn()); },
        [](SceneObject& it, SceneObject&) { it.Destroy(); },
        [](SceneObject& it, SceneObject&) { it.DestroyNow(); },
        [](SceneObject& it, SceneObject&) { it.GetOrAdd<Body>()->kinematic ^= true; },
        [](SceneObject& it, SceneObject&) { it.GetOrAdd<Body>()->PushAt(Axis::Up * 300.f, {}); },
        [](SceneObject& it, SceneObject&) { it.GetOrAdd<Collider>()->SetTrigger(true); },
        [](SceneObject& it, SceneObject&) { it.GetOrAdd<Collider>()->SetMesh(MeshOf(Shape::Box)); },
        [](SceneObject& it, SceneObject&) { it.GetOrAdd<Collider>()->SetMesh(MeshOf(Shape::Quad)); },
        [](SceneObject& it, SceneObject&) { it.GetOrAdd<Collider>()->SetCapsule(0.3f, 2); },
        [](SceneObject& it, SceneObject&) { it.SetLocalScale(it.LocalScale().x == 0 ? 1 : 0); },
        [](SceneObject& it, SceneObject& other) { it.SetPosition(other.Position()); },
        [](SceneObject& it, SceneObject& other) { it.PutUnder(other.IsAtOrBelow(it) ? nullptr : &other); },
        [](SceneObject& it, SceneObject& other) { it.Add<Joint>()->other = other.Get<Body>(); },
        [](SceneObject& it, SceneObject& other) { Physics::IgnorePair(it.Get<Collider>(), other.Get<Collider>()); },
        [](SceneObject& it, SceneObject&) { Physics::CastSphere(it.Position(), 0.5f, Axis::Forward); },
    };

    // Meddle may destroy the very component whose call is running. It is static and nothing
    // follows it here, so the dead object is not touched again.
    void OnTriggerEnter(Ref<Collider>) override { Meddle(); }
    void OnCollision(const Contact&) override { Meddle(); }
};

// The solver holds bare pointers to what the game may take away at any time: this must neither crash nor log a fault.
TEST(Physics, TakesAnyChangeAtAnyTime) {
    MakeFloor();
    for (int frame = 0; frame < 2000; ++frame) {
        Meddler::Meddle();
        RunFrames();
    }
    // Each entry has to be this warning, which the random triggers bring about when they are moved
    // without a body. An empty log passes as well.
    EXPECT_THAT(TakeLog(), testing::Each(HasSubstr("a trigger that moves needs a Body")));
}

}  // namespace
}  // namespace engine
