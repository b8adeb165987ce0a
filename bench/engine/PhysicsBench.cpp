// A ray through 300 colliders with all hits sorted, beside the library called directly; and what a step costs.

#include <algorithm>
#include <memory>
#include <vector>

#include <btBulletCollisionCommon.h>

#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "engine/physics/Physics.hpp"
#include "tests/support/Ragdoll.hpp"

namespace engine {
namespace {

constexpr int ColliderCount = 300;
constexpr int Lanes = 20;
constexpr float RayLength = 100;

/// Boxes and capsules take turns, in lanes along z; a ray hits about a third of those in its lane.
Vec3 PlaceOf(int index) {
    // Collider 47 is in lane 7 and row 2, so it lies at (14, 6, 6). Since the number of lanes is
    // even, a lane holds one shape only: boxes in the even lanes, capsules in the odd ones. Of its
    // 15 rows, five are at height 0, where the rays pass.
    return {static_cast<float>(index % Lanes) * 2, static_cast<float>(index / Lanes % 3) * 3,
            static_cast<float>(index / Lanes) * 3};
}

// Each shot takes the next lane and after twenty begins again. The ray starts before the first row
// at z = 0 and ends at z = 95, beyond the last one at z = 42; it passes a little beside the
// centres.
Vec3 StartOfRay(int shot) { return {static_cast<float>(shot % Lanes) * 2 + 0.1f, 0.2f, -5}; }

void StartAfresh() {
    App::Reset();
    ListEngineClasses();
}

void RayThrough300(benchmark::State& state) {
    StartAfresh();
    for (int index = 0; index < ColliderCount; ++index) {
        const Ref<Collider> collider = Scenes::Make("Thing")->Add<Collider>();
        collider->Object().SetPosition(PlaceOf(index));
        if (index % 2 != 0) collider->SetCapsule(0.5f, 2);
    }
    std::vector<Hit> hits;
    // One cast before the loop gives the list its room, so that growing it is not counted as an
    // allocation of the casts.
    Physics::CastRayAll(hits, StartOfRay(0), Axis::Forward, RayLength);
    state.counters["hits"] = static_cast<double>(hits.size());
    int shot = 0;
    const AllocationCounter allocations(state);
    for (auto _ : state) Physics::CastRayAll(hits, StartOfRay(++shot), Axis::Forward, RayLength);
}
BENCHMARK(RayThrough300);

void RayThrough300ByTheLibrary(benchmark::State& state) {
    btBoxShape box({0.5f, 0.5f, 0.5f});
    // Bullet's height leaves out the round ends: 1 plus twice the radius of 0.5 makes the 2 given
    // to SetCapsule above.
    btCapsuleShape capsule(0.5f, 1);
    // Declared before the world, the objects are destroyed after it. This order matters, since the
    // world's destructor still goes through the objects added to it.
    const auto objects = std::make_unique<btCollisionObject[]>(ColliderCount);
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher(&configuration);
    btDbvtBroadphase broadphase;
    btCollisionWorld world(&dispatcher, &broadphase, &configuration);
    for (int index = 0; index < ColliderCount; ++index) {
        btCollisionObject& object = objects[static_cast<std::size_t>(index)];
        const Vec3 place = PlaceOf(index);
        object.setCollisionShape(index % 2 != 0 ? static_cast<btCollisionShape*>(&capsule) : &box);
        object.getWorldTransform().setOrigin({place.x, place.y, place.z});
        // The shape and the place must be set before this call, which computes the object's bounds
        // from them.
        world.addCollisionObject(&object);
    }
    broadphase.optimize();

    struct Collector : btCollisionWorld::RayResultCallback {
        std::vector<btCollisionWorld::LocalRayResult> hits;

        btScalar addSingleResult(btCollisionWorld::LocalRayResult& hit, bool) override {
            hits.push_back(hit);
            // The fraction returned is where the ray is cut for the rest of the test. It is still
            // the initial 1, so the ray keeps its full length and hits behind the first are
            // reported too.
            return m_closestHitFraction;
        }
    } found;
    int shot = 0;
    for (auto _ : state) {
        const Vec3 start = StartOfRay(++shot);
        found.hits.clear();
        world.rayTest({start.x, start.y, start.z}, {start.x, start.y, start.z + RayLength}, found);
        // The hits come in the order in which the broadphase finds the objects, not by distance.
        std::ranges::sort(found.hits, {}, &btCollisionWorld::LocalRayResult::m_hitFraction);
    }
    state.counters["hits"] = static_cast<double>(found.hits.size());
}
BENCHMARK(RayThrough300ByTheLibrary);

void StepWithoutColliders(benchmark::State& state) {
    StartAfresh();
    for (auto _ : state) Physics::Step();
}
BENCHMARK(StepWithoutColliders);

/// Ten, as after a grenade. With the argument 1 they are tossed again and again; with 0 they lie still.
void StepWithTenRagdolls(benchmark::State& state) {
    StartAfresh();
    Scenes::Make("Floor")->Add<Collider>()->SetBox({1000, 1, 1000});
    std::vector<Ref<Body>> pelvises;
    for (int index = 0; index < 10; ++index) {
        Ragdoll doll({static_cast<float>(index) * 3, 0.5f, 0});
        doll.Build();
        pelvises.push_back(doll.bones[0]->Get<Body>());
    }
    int stepCount = 0;
    const auto step = [&](bool isTossing) {
        // The count goes on only while tossing, and a push comes at every fiftieth such step.
        if (isTossing && stepCount++ % 50 == 0) {
            for (const Ref<Body> pelvis : pelvises) pelvis->Push({0, 2500, 100});
        }
        Physics::Step();
    };
    // The first 500 steps toss the dolls ten times, the other 500 let them come to rest for the
    // argument 0. With 1, the count stands at 500 by then, so the first measured step tosses
    // again.
    for (int warmUp = 0; warmUp < 1000; ++warmUp) step(warmUp < 500);
    const AllocationCounter allocations(state);
    for (auto _ : state) step(state.range(0) != 0);
}
BENCHMARK(StepWithTenRagdolls)->Arg(1)->Arg(0)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
