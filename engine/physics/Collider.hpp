#pragma once

#include <memory>
#include <vector>

#include "engine/drawing/Mesh.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

class Body;
namespace bullet {
class Volume;
}

/// A shape that casts hit and bodies bump into, or, as a trigger, one that only reports who is in it.
///
/// Its measures are in its object's own space and grow with the world scale; round shapes stay round and take the
/// largest scale across them. It belongs to the nearest active `Body` at or above its object.
class Collider : public Component {
public:
    enum class Form { Box, Sphere, Capsule, Mesh };

    Collider();
    ~Collider() override;

    Form GetForm() const { return form; }
    void SetBox(const Vec3& newSize);
    void SetSphere(float newRadius);
    /// The height includes both caps; the axis is 0 for x, 1 for y, 2 for z.
    void SetCapsule(float newRadius, float newHeight, int newAxis = 1);
    /// Its triangles as they are now; under a body that is not kinematic, their hull. None is hit by nothing.
    void SetMesh(Held<Mesh> newMesh);

    const Vec3& Size() const { return size; }
    float Radius() const { return radius; }
    float Height() const { return height; }
    int CapsuleAxis() const { return axis; }

    const Vec3& Centre() const { return centre; }
    void SetCentre(const Vec3& newCentre);

    bool IsTrigger() const { return trigger; }
    void SetTrigger(bool isTrigger);

    /// The body that it belongs to, or none.
    Ref<Body> GetBody() const;
    /// The box round it along the world's axes; of size 0 while it is not active.
    Mesh::Bounds WorldBounds() const;

    static void Describe(ClassList<Collider>& it);

private:
    void OnEnable() override;
    void OnDisable() override;
    void Ignore(Ref<Collider> other);
    void Changed();

    Form form = Form::Box;
    Vec3 centre;
    Vec3 size{1};
    float radius = 0.5f;
    float height = 2;
    int axis = 1;
    Held<Mesh> mesh;
    bool trigger = false;

    RecycledVector<Ref<Collider>> ignored;
    std::unique_ptr<bullet::Volume> volume;  ///< from its first `OnEnable` on

    friend class Physics;
    friend class bullet::Volume;
};

}  // namespace engine
