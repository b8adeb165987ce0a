#pragma once

#include <cstdint>
#include <memory>

#include <BulletCollision/BroadphaseCollision/btDbvt.h>
#include <BulletCollision/CollisionDispatch/btCollisionObject.h>
#include <BulletCollision/CollisionShapes/btCollisionShape.h>
#include <BulletCollision/CollisionShapes/btTriangleMesh.h>

#include "engine/core/Recycling.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/bullet/Convert.hpp"

namespace engine::bullet {

class Solid;

/// A collider in world measures, as of the last `World::Refresh`. It is a leaf of the world's tree. To the solver a
/// solid one is either a part of its moving body or a fixture, which stands wherever the game puts it.
class Volume final : public PlaceWatcher, public Recycled {
public:
    Collider& collider;
    std::uint64_t life = 0;  ///< another number each time it enters the world; 0 outside
    int layer = 0;
    Solid* solid = nullptr;  ///< of its body
    btCollisionObject object;
    btDbvtVolume bounds;
    std::uint64_t placedAtStep = 0;  ///< the world's count when it last moved or took another shape
    /// Box: half its size. Sphere and capsule: the radius, and half the way between the caps' centres. Mesh: its scale.
    Vec3 measures;

    explicit Volume(Collider& owner);

    void Enter();
    void Leave();

    // Each only takes a note for the next `Refresh`.
    void OnMoved() override;
    /// Its body, or whom it meets, may have changed.
    void Rejoin();
    void Reshape();

    void Refresh();
    /// Before the solver runs: tells it where a fixture has moved.
    void UpdateFixture();

    /// Whether layers, bodies and ignored pairs let the two collide or set each other off.
    bool Meets(const Volume& other) const;
    /// The same, for collisions alone: bodies that a joint holds together pass through each other.
    bool Blocks(const Volume& other) const;
    bool IsFixture() const { return object.getBroadphaseHandle() != nullptr; }
    int CapsuleAxis() const;

private:
    Vec3 WorldMeasures() const;
    void MakeShape();
    std::unique_ptr<btCollisionShape> MakeMeshShape();
    void SetPlace(const btTransform& place);
    void NoteMove();
    void JoinSolver();
    void LeaveSolver();

    std::unique_ptr<btTriangleMesh> triangles;
    std::unique_ptr<btCollisionShape> shape;
    btDbvtNode* leaf = nullptr;
    std::uint64_t treeVersion = 0;  ///< of the scene, when it last looked for its body
    std::uint64_t enteredAtStep = 0;
    bool isStale = false;
    bool mustRejoin = true;
    bool mustReshape = true;
    bool isHull = false;
    bool hasMovedAsFixture = false;
    bool hasWarned = false;
};

}  // namespace engine::bullet
