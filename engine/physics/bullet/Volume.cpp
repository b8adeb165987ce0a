/*
 * Keeps a collider's shape, place and role in the solver in step with its object. Changes only set
 * flags and put the volume on the world's stale list; Refresh then either moves it or takes it out
 * of the solver, remakes its shape if need be and joins it again. A solid collider becomes a part
 * of its dynamic body, or else a fixture. Triggers and empty shapes stay out of the solver and are
 * found through the tree.
 */
#include "engine/physics/bullet/Volume.hpp"

#include <algorithm>

#include <BulletCollision/CollisionShapes/btBoxShape.h>
#include <BulletCollision/CollisionShapes/btBvhTriangleMeshShape.h>
#include <BulletCollision/CollisionShapes/btCapsuleShape.h>
#include <BulletCollision/CollisionShapes/btConvexHullShape.h>
#include <BulletCollision/CollisionShapes/btEmptyShape.h>
#include <BulletCollision/CollisionShapes/btSphereShape.h>

#include "engine/core/Log.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/bullet/World.hpp"
#include "engine/scene/Lifecycle.hpp"

namespace engine::bullet {
namespace {

using Form = Collider::Form;

/// A leaf is this much larger than its collider, so that small moves leave the tree alone.
constexpr float LeafSlack = 0.05f;
constexpr float HullMargin = 0.005f;

/// The library cannot work with a measure of 0, nor with one that is endless or not a number.
float Usable(float measure) { return measure > 1e-6f ? std::min(measure, 1e6f) : 1e-6f; }

std::unique_ptr<btCollisionShape> MakeCapsule(float radius, float length, int axis) {
    if (axis == 0) return std::make_unique<btCapsuleShapeX>(radius, length);
    if (axis == 1) return std::make_unique<btCapsuleShape>(radius, length);
    return std::make_unique<btCapsuleShapeZ>(radius, length);
}

}  // namespace

Volume::Volume(Collider& owner) : collider(owner) {
    object.setUserPointer(this);
    object.setFriction(Friction);
    // The library skips a pair when neither side is active, so a sleeping body on a resting
    // fixture costs no contact test.
    object.setActivationState(ISLAND_SLEEPING);
}

void Volume::Enter() {
    World& world = World::Get();
    life = ++world.livesBegun;
    enteredAtStep = world.stepCount;
    world.volumes.push_back(this);
    collider.Object().Watch(*this);
    Rejoin();
}

void Volume::Leave() {
    World& world = World::Get();
    LeaveSolver();
    if (leaf) world.tree.remove(std::exchange(leaf, nullptr));
    if (std::exchange(isStale, false)) std::erase(world.staleVolumes, this);
    std::erase(world.volumes, this);
    collider.Object().Unwatch(*this);
    life = 0;
}

void Volume::OnMoved() {
    // A volume is listed once however often it moves. Outside the world just the flags of Rejoin
    // and Reshape are kept, for the Refresh after Enter.
    if (life != 0 && !std::exchange(isStale, true)) World::Get().staleVolumes.push_back(this);
}

void Volume::Rejoin() {
    mustRejoin = true;
    OnMoved();
}

void Volume::Reshape() {
    mustReshape = true;
    OnMoved();
}

void Volume::Refresh() {
    isStale = false;
    const SceneObject& sceneObject = collider.Object();
    const bool mayHaveOtherBody = std::exchange(treeVersion, Lifecycle::TreeVersion()) != Lifecycle::TreeVersion();
    Solid* const newSolid = mustRejoin || mayHaveOtherBody ? Solid::Of(collider.GetBody()) : solid;
    // The library's triangle meshes cannot move as dynamic bodies, so there a mesh is replaced by
    // its convex hull.
    const bool needsHull = collider.form == Form::Mesh && newSolid && newSolid->IsDynamic();
    const Vec3 newMeasures = WorldMeasures();
    const btTransform place = PlaceOf(sceneObject, IsFinite(collider.centre) ? collider.centre : Vec3());

    mustReshape |= newMeasures != measures || needsHull != isHull;
    if (!mustReshape && !mustRejoin && newSolid == solid && sceneObject.Layer() == layer) {
        if (place == object.getWorldTransform()) return;
        SetPlace(place);
        return NoteMove();
    }

    // The old body, layer and bounds are still needed here to take leave of them. Then the order
    // is fixed: the bounds come from the shape, and joining needs both.
    LeaveSolver();
    solid = newSolid;
    layer = sceneObject.Layer();
    measures = newMeasures;
    isHull = needsHull;
    if (mustReshape) MakeShape();
    SetPlace(place);
    JoinSolver();
    mustReshape = mustRejoin = false;
}

void Volume::UpdateFixture() {
    if (!std::exchange(hasMovedAsFixture, false) || !IsFixture()) return;
    World& world = World::Get();
    // The solver's box is still that of the old place. Joined with the new one it wakes both those
    // who lose their support and those who are reached: a lift going from heights 0-1 to 3-4
    // sweeps 0-4.
    const btBroadphaseProxy& before = *object.getBroadphaseHandle();
    btDbvtVolume swept;
    Merge(btDbvtVolume::FromMM(before.m_aabbMin, before.m_aabbMax), bounds, swept);
    world.WakeAround(*this, swept);
    world.solver.updateSingleAabb(&object);
}

bool Volume::Meets(const Volume& other) const {
    if (this == &other || (solid && solid == other.solid)) return false;
    if (!World::Get().layers->Meet(layer, other.layer)) return false;
    return std::find(collider.ignored.begin(), collider.ignored.end(), &other.collider) == collider.ignored.end();
}

bool Volume::Blocks(const Volume& other) const {
    // The solver knows of the joints between its own bodies, but not whose a fixture is.
    const bool mayBeLinked = solid && other.solid && solid->IsDynamic() != other.solid->IsDynamic();
    return Meets(other) && !(mayBeLinked && World::Get().AreLinked(*solid, *other.solid));
}

int Volume::CapsuleAxis() const { return std::clamp(collider.axis, 0, 2); }

Vec3 Volume::WorldMeasures() const {
    const Vec3 signedScale = collider.Object().Scale();
    const Vec3 scale = glm::abs(signedScale);
    switch (collider.form) {
    case Form::Box: {
        const Vec3 half = glm::abs(collider.size) * scale * 0.5f;
        return {Usable(half.x), Usable(half.y), Usable(half.z)};
    }
    case Form::Sphere: return {Usable(collider.radius * std::max({scale.x, scale.y, scale.z})), 0, 0};
    case Form::Capsule: {
        const int along = CapsuleAxis();
        const float radius = Usable(collider.radius * std::max(scale[(along + 1) % 3], scale[(along + 2) % 3]));
        // The height includes the caps: height 2 and radius 0.5 give 0.5. One lower than its caps
        // gets the least measure and is all but a sphere.
        return {radius, Usable(collider.height * scale[along] * 0.5f - radius), 0};
    }
    case Form::Mesh: break;
    }
    // The sign is kept, since MakeMeshShape must know of a mirror.
    return signedScale;
}

void Volume::MakeShape() {
    triangles.reset();
    switch (collider.form) {
    case Form::Box: shape = std::make_unique<btBoxShape>(ToBullet(measures)); break;
    case Form::Sphere: shape = std::make_unique<btSphereShape>(measures.x); break;
    case Form::Capsule: shape = MakeCapsule(measures.x, 2 * measures.y, CapsuleAxis()); break;
    case Form::Mesh: shape = MakeMeshShape(); break;
    }
    // Children of a compound reach the world's pair test as bare shapes, and this leads back to
    // the volume.
    shape->setUserPointer(this);
    object.setCollisionShape(shape.get());
}

std::unique_ptr<btCollisionShape> Volume::MakeMeshShape() {
    const Mesh* mesh = collider.mesh.Get();
    if (!mesh || mesh->positions.empty()) return std::make_unique<btEmptyShape>();
    const bool isFinite = std::ranges::all_of(mesh->positions, [](const Vec3& corner) { return IsFinite(corner); });
    if (const std::string fault = isFinite ? mesh->Fault() : "a position is not a number"; !fault.empty()) {
        Log::Once("{}: nothing will hit the mesh {}: {}", collider.LogName(), mesh->name, fault);
        return std::make_unique<btEmptyShape>();
    }

    const auto corner = [&](std::size_t index) { return ToBullet(mesh->positions[index] * measures); };
    if (isHull) {
        auto hull = std::make_unique<btConvexHullShape>();
        // `false` puts off the box until all points are in; it is worked out below, after the
        // margin that it includes.
        for (std::size_t index = 0; index < mesh->positions.size(); ++index) hull->addPoint(corner(index), false);
        hull->setMargin(HullMargin);
        hull->recalcLocalAabb();
        return hull;
    }

    // A mirror would turn the triangles' fronts inward.
    const std::size_t swap = measures.x * measures.y * measures.z < 0 ? 1 : 0;
    triangles = std::make_unique<btTriangleMesh>();
    for (const Mesh::Triangles& indices : mesh->subMeshes) {
        for (std::size_t at = 0; at + 2 < indices.size(); at += 3) {
            // With a scale of (-1, 1, 1) the product is negative and corners 0, 1, 2 are added as
            // 0, 2, 1. Indices at the end that make no full triple are dropped.
            triangles->addTriangle(corner(indices[at]), corner(indices[at + 1 + swap]), corner(indices[at + 2 - swap]));
        }
    }
    if (triangles->getNumTriangles() == 0) return std::make_unique<btEmptyShape>();
    // The shape only refers to `triangles`, which must therefore live as long as it does.
    return std::make_unique<btBvhTriangleMeshShape>(triangles.get(), true);
}

void Volume::SetPlace(const btTransform& place) {
    object.setWorldTransform(place);
    shape->getAabb(place, bounds.tMins(), bounds.tMaxs());
    placedAtStep = World::Get().stepCount;
    btDbvt& tree = World::Get().tree;
    // A copy, because the tree widens the box it is given, and `bounds` must stay exact.
    btDbvtVolume room = bounds;
    if (leaf) {
        tree.update(leaf, room, LeafSlack);
    } else {
        leaf = tree.insert(room, this);
    }
}

void Volume::NoteMove() {
    // Set for parts as well; UpdateFixture clears it and acts on fixtures alone, which include a
    // kinematic body's solid colliders.
    hasMovedAsFixture = true;
    if (solid) return solid->NoteMoveOf(*this);
    // Until its first step it is still being put in its place.
    if (collider.trigger && enteredAtStep != World::Get().stepCount && !std::exchange(hasWarned, true)) {
        Log::Once("{}: a trigger that moves needs a Body", collider.LogName());
    }
}

void Volume::JoinSolver() {
    if (collider.trigger || shape->getShapeType() == EMPTY_SHAPE_PROXYTYPE) return;
    if (solid) solid->AddPart(*this);
    if (solid && solid->IsDynamic()) return;
    World& world = World::Get();
    // The mask admits dynamic bodies alone, so fixtures are not paired with each other.
    world.solver.addCollisionObject(&object, btBroadphaseProxy::StaticFilter, btBroadphaseProxy::DefaultFilter);
    world.WakeAround(*this, bounds);
}

void Volume::LeaveSolver() {
    World& world = World::Get();
    // Before the first SetPlace there is no leaf and the bounds mean nothing yet. Leave calls this
    // while it still has the leaf.
    if (leaf) world.WakeAround(*this, bounds);
    if (IsFixture()) world.solver.removeCollisionObject(&object);
    if (solid) std::exchange(solid, nullptr)->RemovePart(*this);
}

}  // namespace engine::bullet
