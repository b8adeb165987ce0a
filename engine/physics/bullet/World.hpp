#pragma once

#include <cstdint>

#include <BulletCollision/BroadphaseCollision/btDbvtBroadphase.h>
#include <BulletCollision/CollisionDispatch/btDefaultCollisionConfiguration.h>
#include <BulletDynamics/ConstraintSolver/btSequentialImpulseConstraintSolver.h>
#include <BulletDynamics/Dynamics/btDiscreteDynamicsWorld.h>

#include "engine/physics/LayerTable.hpp"
#include "engine/physics/Meeting.hpp"
#include "engine/physics/bullet/Solid.hpp"
#include "engine/physics/bullet/Volume.hpp"

namespace engine::bullet {

class Link;

/// Hands each leaf that a search of the world's tree finds to a function, as its `Volume`.
template <class Visit>
struct LeafVisitor : btDbvt::ICollide {
    Visit& visit;

    explicit LeafVisitor(Visit& function) : visit(function) {}
    using ICollide::Process;
    void Process(const btDbvtNode* leaf) override { visit(*static_cast<Volume*>(leaf->data)); }
};

/// All that is active in physics; made when the first thing enters it. Nothing here calls the game, and no order
/// depends on an address, so a run repeats.
class World {
    // The solver is made of these, so they stand first.
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver impulses;

public:
    btDiscreteDynamicsWorld solver{&dispatcher, &broadphase, &impulses, &configuration};
    btRigidBody ground{0, nullptr, nullptr};  ///< the other end of joints to the world
    Held<LayerTable> layers;

    btDbvt tree;            ///< of all volumes
    btNodeStack treeStack;  ///< for searches, which therefore must not nest
    RecycledVector<Volume*> volumes;
    RecycledVector<Volume*> staleVolumes;
    RecycledVector<Link*> links;
    std::uint64_t livesBegun = 0;
    std::uint64_t stepCount = 0;

    World();
    static World& Get();
    static bool Exists();

    void Add(Solid& solid);
    void Remove(Solid& solid);

    /// Brings the volumes that have changed up to date.
    void Refresh();
    /// Moves the bodies and answers with the calls that are owed; the list stays until the next step.
    const RecycledVector<Meeting>& Step(float seconds);

    bool Overlap(btCollisionObject& one, btCollisionObject& other);
    /// Wakes the bodies in `room` that `volume` may have borne or may now push.
    void WakeAround(const Volume& volume, const btDbvtVolume& room);
    bool AreLinked(const Solid& one, const Solid& other) const;
    void WakeLinkedTo(const Solid& solid);
    void ReleaseLinksOf(const Solid& solid);

private:
    /// The parts of sleeping bodies that are on one layer.
    struct Sleepers {
        int layer;
        btDbvtVolume room;  ///< round them all
    };

    /// Whether two volumes were found to overlap.
    struct Finding {
        std::pair<std::uint64_t, std::uint64_t> lives;
        bool overlap;
    };

    template <class Visit>
    void ForEachIn(const btDbvtVolume& room, Visit visit);
    void SortParentsFirst();
    void Simulate(float seconds);
    void FindOverlaps();
    /// The same as `Overlap`, but two that have not moved since the last step are not compared again.
    bool OverlapInStep(Volume& trigger, Volume& other);
    void FindCollisions();
    void AddCollision(const btPersistentManifold& manifold, const btManifoldPoint& point);
    void ListCalls();
    void NoteSleepers();
    bool MayWakeAny(const Volume& volume, const btDbvtVolume& reach) const;

    RecycledVector<Solid*> solids;
    std::uint64_t sortedAtTreeVersion = 0;
    bool isSorted = false;
    RecycledVector<Sleepers> sleepers;  ///< as the last step left them

    RecycledVector<Finding> findings, findingsBefore;  ///< of a step, sorted by lives

    // Each sorted by pair.
    RecycledVector<Meeting> overlaps, overlapsBefore;
    RecycledVector<Meeting> collisions, collisionsBefore;
    RecycledVector<Meeting> calls;
};

}  // namespace engine::bullet
