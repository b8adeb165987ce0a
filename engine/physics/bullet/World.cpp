/*
 * Runs the physics step and says which meetings the game must hear of. Step reads settings and
 * joints, refreshes the changed volumes, and lets Simulate build bodies, then links, run the
 * solver and write places back. Triggers are paired through the world's own tree rather than by
 * the solver. The pairs of this step and the one before are kept as sorted lists, and ListCalls
 * compares them to tell beginnings, stays and ends.
 */
#include "engine/physics/bullet/World.hpp"

#include <algorithm>

#include <BulletCollision/CollisionDispatch/btCompoundCompoundCollisionAlgorithm.h>

#include "engine/assets/Resources.hpp"
#include "engine/core/Static.hpp"
#include "engine/physics/bullet/Link.hpp"
#include "engine/scene/Lifecycle.hpp"

namespace engine::bullet {
namespace {

using Call = Meeting::Call;

constexpr float SecondsStillUntilAsleep = 0.5f;
constexpr std::size_t UsualMeetings = 256;
/// Solid colliders this near have begun to touch; they go on touching until the solver drops their last point.
constexpr float TouchingGap = 0.005f;

Static<World> theWorld;

/// Every dynamic body is a compound, so the solver asks this for every pair of colliders.
bool ShapesMeet(const btCollisionShape* one, const btCollisionShape* other) {
    const auto* oneVolume = static_cast<const Volume*>(one->getUserPointer());
    const auto* otherVolume = static_cast<const Volume*>(other->getUserPointer());
    return !oneVolume || !otherVolume || oneVolume->Blocks(*otherVolume);
}

const Volume& VolumeOf(const btCollisionObject& object, int child) {
    // A fixture's user pointer is its Volume; that of a dynamic body is its Solid, whose parts
    // stand in the order of the compound's children, so the child's index names the part.
    if (object.isStaticObject()) return *static_cast<const Volume*>(object.getUserPointer());
    return *static_cast<const Solid*>(object.getUserPointer())->parts.at(static_cast<std::size_t>(child));
}

Meeting::Side SideOf(const Volume& volume) {
    return {volume.collider, volume.solid ? &volume.solid->body : nullptr, volume.life};
}

/// The one that entered the world first is `own`, so a pair is always the same pair.
Meeting MeetingOf(const Volume& one, const Volume& other, const Vec3& point = {}, const Vec3& normal = {}) {
    const Meeting meeting{SideOf(one), SideOf(other), point, normal};
    return one.life < other.life ? meeting : meeting.Reversed();
}

bool Has(const RecycledVector<Meeting>& sorted, const Meeting& pair) {
    return std::binary_search(sorted.begin(), sorted.end(), pair);
}

void AddOnce(RecycledVector<Meeting>& sorted, const Meeting& pair) {
    const auto place = std::lower_bound(sorted.begin(), sorted.end(), pair);
    // The list stays sorted, as Has needs, and of several contact points of a pair the first found
    // is kept.
    if (place == sorted.end() || pair < *place) sorted.insert(place, pair);
}

}  // namespace

World::World() : layers(Resources::Get<LayerTable>(LayerTable::Path)) {
    if (!layers) layers = Held<LayerTable>::Make();
    // The solver now refreshes the boxes of active objects alone, so a moved fixture must be
    // reported by UpdateFixture.
    solver.setForceUpdateAllAabbs(false);
    for (RecycledVector<Meeting>* list : {&overlaps, &overlapsBefore, &collisions, &collisionsBefore, &calls})
        list->reserve(UsualMeetings);
    // The library has these three for the whole process only.
    gDeactivationTime = SecondsStillUntilAsleep;
    gCompoundChildShapePairCallback = ShapesMeet;
    gCompoundCompoundChildShapePairCallback = ShapesMeet;
}

World& World::Get() { return *theWorld; }

bool World::Exists() { return theWorld.Exists(); }

void World::Add(Solid& solid) {
    solids.push_back(&solid);
    isSorted = false;
}

void World::Remove(Solid& solid) { std::erase(solids, &solid); }

void World::Refresh() {
    for (Volume* volume : staleVolumes) volume->Refresh();
    staleVolumes.clear();
}

const RecycledVector<Meeting>& World::Step(float seconds) {
    // Comes before Refresh, which asks whether a body is dynamic to choose between part and
    // fixture, hull and mesh.
    for (Solid* solid : solids) solid->ReadSettings();
    for (Link* link : links) link->ReadOnce();
    Refresh();
    tree.optimizeIncremental(1);
    ++stepCount;

    std::swap(overlaps, overlapsBefore);
    std::swap(collisions, collisionsBefore);
    overlaps.clear();
    collisions.clear();
    if (std::ranges::any_of(solids, &Solid::IsDynamic)) Simulate(seconds);
    NoteSleepers();
    if (!solids.empty()) FindOverlaps();
    ListCalls();
    return calls;
}

template <class Visit>
void World::ForEachIn(const btDbvtVolume& room, Visit visit) {
    // Leaves are wider than their volumes, so one that is found may still lie outside `room`. The
    // stack is shared by all walks: a visitor must not start another.
    LeafVisitor visitor(visit);
    tree.collideTVNoStackAlloc(tree.m_root, room, treeStack, visitor);
}

bool World::Overlap(btCollisionObject& one, btCollisionObject& other) {
    struct Finder : btCollisionWorld::ContactResultCallback {
        bool found = false;

        btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper*, int, int,
                                 const btCollisionObjectWrapper*, int, int) override {
            found |= point.getDistance() <= 0;
            return 0;
        }
    } finder;
    solver.contactPairTest(&one, &other, finder);
    return finder.found;
}

void World::NoteSleepers() {
    sleepers.clear();
    for (const Solid* solid : solids) {
        if (!solid->IsAsleep()) continue;
        for (const Volume* part : solid->parts) {
            // One box for each layer is enough for a quick no. Sleepers at x 0-1 and 9-10 share
            // the box 0-10, so a mover at 5 passes the test and WakeAround's search then finds
            // nobody.
            const auto group = std::ranges::find(sleepers, part->layer, &Sleepers::layer);
            if (group == sleepers.end()) {
                sleepers.push_back({part->layer, part->bounds});
            } else {
                Merge(group->room, part->bounds, group->room);
            }
        }
    }
}

// Most who move can wake nobody: the living pass through the dead. That is told without a search.
bool World::MayWakeAny(const Volume& volume, const btDbvtVolume& reach) const {
    return !volume.collider.IsTrigger() && std::ranges::any_of(sleepers, [&](const Sleepers& group) {
        return layers->Meet(volume.layer, group.layer) && Intersect(reach, group.room);
    });
}

void World::WakeAround(const Volume& volume, const btDbvtVolume& room) {
    btDbvtVolume reach = room;
    // Bodies at rest may be parted by a small gap and still be in contact, so the room is widened
    // by the library's distance for that.
    reach.Expand(btVector3(1, 1, 1) * gContactBreakingThreshold);
    if (!MayWakeAny(volume, reach)) return;
    ForEachIn(reach, [&](const Volume& near) {
        if (near.solid && near.solid->IsAsleep() && near.Meets(volume)) near.solid->Wake();
    });
}

bool World::AreLinked(const Solid& one, const Solid& other) const {
    return std::ranges::any_of(links, [&](const Link* link) { return link->Holds(one) && link->Holds(other); });
}

void World::WakeLinkedTo(const Solid& solid) {
    for (Link* link : links) {
        if (link->Holds(solid)) link->Wake();
    }
}

void World::ReleaseLinksOf(const Solid& solid) {
    for (Link* link : links) {
        // Release keeps what the link has read, so Hold can tie it again once the body is built
        // anew.
        if (link->Holds(solid)) link->Release();
    }
}

// Moving a body moves the objects below it, so those that are bodies themselves must be put in their places after it.
void World::SortParentsFirst() {
    if (isSorted && sortedAtTreeVersion == Lifecycle::TreeVersion()) return;
    isSorted = true;
    sortedAtTreeVersion = Lifecycle::TreeVersion();
    for (Solid* solid : solids) {
        solid->depth = 0;
        for (Ref<SceneObject> above = solid->body.Object().Parent(); above; above = above->Parent()) ++solid->depth;
    }
    std::sort(solids.begin(), solids.end(), [](const Solid* one, const Solid* other) {
        // Creation order settles equal depths, so the result does not depend on the order of
        // entering the world.
        return std::pair(one->depth, one->body.CreationOrder()) < std::pair(other->depth, other->body.CreationOrder());
    });
}

void World::Simulate(float seconds) {
    SortParentsFirst();
    // Links need built rigid bodies, and ReadPlace needs held links to wake a moved body's
    // partners, so these loops cannot change places.
    for (Solid* solid : solids) solid->Build();
    for (Link* link : links) link->Hold();
    for (Volume* volume : volumes) volume->UpdateFixture();
    for (Solid* solid : solids) {
        solid->ReadPlace();
        if (solid->IsDynamic()) solid->ReadMotion(seconds);
    }

    // With 0 substeps the library makes one step of just this length, with no clock of its own.
    solver.stepSimulation(seconds, 0);

    // Must come before WriteBack, which may take a body apart and with it its contacts.
    FindCollisions();
    for (Solid* solid : solids) {
        if (!solid->IsDynamic()) continue;
        solid->StopAtWalls();
        solid->WriteBack();
    }
    // The bodies have moved their colliders' objects; FindOverlaps needs the volumes there too.
    Refresh();
}

// Apart from the solver, which pairs no kinematic body with a fixture or with its like.
void World::FindOverlaps() {
    std::swap(findings, findingsBefore);
    findings.clear();
    for (Volume* trigger : volumes) {
        if (!trigger->collider.IsTrigger()) continue;
        ForEachIn(trigger->bounds, [&](Volume& other) {
            // Two triggers find each other twice. With lives 3 and 7 the pair is taken in the turn
            // of 3 and passed over in the turn of 7.
            const bool isFoundFromOther = other.collider.IsTrigger() && other.life < trigger->life;
            if (isFoundFromOther || !(trigger->solid || other.solid) || !trigger->Meets(other)) return;
            if (!Intersect(trigger->bounds, other.bounds) || !OverlapInStep(*trigger, other)) return;
            overlaps.push_back(MeetingOf(*trigger, other));
        });
    }
    std::sort(overlaps.begin(), overlaps.end());
    std::ranges::sort(findings, {}, &Finding::lives);
}

// Most pairs are two parts of the scenery, such as a pane and its wall, and stand still for the whole battle.
bool World::OverlapInStep(Volume& trigger, Volume& other) {
    const std::pair lives(trigger.life, other.life);
    // In step 10 a volume that has moved since the solver ran in step 9 carries 9 or 10 and is
    // tested anew; 8 or less means rest, and the old answer holds.
    const bool isAtRest = std::max(trigger.placedAtStep, other.placedAtStep) + 1 < stepCount;
    const auto before = std::ranges::lower_bound(findingsBefore, lives, {}, &Finding::lives);
    const bool isKnown = isAtRest && before != findingsBefore.end() && before->lives == lives;
    // Noted even for a known pair, or the answer would be lost after one step.
    findings.push_back({lives, isKnown ? before->overlap : Overlap(trigger.object, other.object)});
    return findings.back().overlap;
}

void World::FindCollisions() {
    for (int index = 0; index < dispatcher.getNumManifolds(); ++index) {
        const btPersistentManifold& manifold = *dispatcher.getManifoldByIndexInternal(index);
        for (int point = 0; point < manifold.getNumContacts(); ++point) {
            AddCollision(manifold, manifold.getContactPoint(point));
        }
    }
}

void World::AddCollision(const btPersistentManifold& manifold, const btManifoldPoint& point) {
    const Meeting meeting =
        MeetingOf(VolumeOf(*manifold.getBody0(), point.m_index0), VolumeOf(*manifold.getBody1(), point.m_index1),
                  ToVec3(point.getPositionWorldOnB()), ToVec3(point.m_normalWorldOnB));
    // The solver may push at a point before the gap closes, and that counts as touching. A pair
    // from the step before needs no such proof: with gaps of 0.004 and then 0.01 it goes on, so
    // jitter brings no second call.
    const bool touches = point.getDistance() <= TouchingGap || point.getAppliedImpulse() > 0;
    if (touches || Has(collisionsBefore, meeting)) AddOnce(collisions, meeting);
}

void World::ListCalls() {
    calls.clear();
    const auto owe = [this](const Meeting& meeting, Call call) { calls.emplace_back(meeting).call = call; };
    // Ends are listed before beginnings, and both before collisions. A collision is told only when
    // it begins.
    for (const Meeting& pair : overlapsBefore) {
        if (!Has(overlaps, pair)) owe(pair, Call::OnTriggerExit);
    }
    for (const Meeting& pair : overlaps)
        owe(pair, Has(overlapsBefore, pair) ? Call::OnTriggerStay : Call::OnTriggerEnter);
    for (const Meeting& pair : collisions) {
        if (!Has(collisionsBefore, pair)) owe(pair, Call::OnCollision);
    }
}

}  // namespace engine::bullet
