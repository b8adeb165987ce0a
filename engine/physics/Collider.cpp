/*
 * Keeps a collider's measures and passes each change on to its Bullet volume, which exists from
 * the first `OnEnable` on. Until then the setters only store.
 */
#include "engine/physics/Collider.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/bullet/World.hpp"

namespace engine {

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::Describe(ClassList<Collider>& it) { FIELDS(form, centre, size, radius, height, axis, mesh, trigger); }

void Collider::SetBox(const Vec3& newSize) {
    form = Form::Box;
    size = newSize;
    Changed();
}

void Collider::SetSphere(float newRadius) {
    form = Form::Sphere;
    radius = newRadius;
    Changed();
}

void Collider::SetCapsule(float newRadius, float newHeight, int newAxis) {
    form = Form::Capsule;
    radius = newRadius;
    height = newHeight;
    axis = newAxis;
    Changed();
}

void Collider::SetMesh(Held<Mesh> newMesh) {
    form = Form::Mesh;
    mesh = std::move(newMesh);
    Changed();
}

void Collider::SetCentre(const Vec3& newCentre) {
    centre = newCentre;
    Changed();
}

void Collider::SetTrigger(bool isTrigger) {
    // A trigger flag set to the value it already has costs no reshaping.
    if (std::exchange(trigger, isTrigger) != isTrigger) Changed();
}

Ref<Body> Collider::GetBody() const {
    for (Ref<SceneObject> object = Object(); object; object = object->Parent()) {
        // A body that is not active is passed over, so the collider goes to the next active one
        // further up.
        if (const Ref<Body> body = object->Get<Body>(); body && body->IsActive()) return body;
    }
    return {};
}

Mesh::Bounds Collider::WorldBounds() const {
    if (!IsActive()) return {Object().ToWorld(centre), Vec3()};
    bullet::World::Get().Refresh();
    return {bullet::ToVec3(volume->bounds.Center()), bullet::ToVec3(volume->bounds.Lengths())};
}

void Collider::OnEnable() {
    if (!volume) volume = std::make_unique<bullet::Volume>(*this);
    volume->Enter();
}

void Collider::OnDisable() {
    // Ignoring is kept in both lists, so this collider must take itself out of the others' before
    // it clears its own.
    for (const Ref<Collider> other : ignored)
        if (other) std::erase(other->ignored, Ref(this));
    ignored.clear();
    volume->Leave();
}

void Collider::Ignore(Ref<Collider> other) {
    // Drops colliders that are gone and an earlier entry for `other`, so repeated calls leave a
    // single one.
    std::erase_if(ignored, [other](Ref<Collider> entry) { return !entry || entry == other; });
    ignored.push_back(other);
    if (volume) volume->Rejoin();
}

void Collider::Changed() {
    if (volume) volume->Reshape();
}

}  // namespace engine
