/*
 * Keeps each object's local place and works out its world place only when somebody reads it.
 * Setters store local values and mark the transform and all below it stale; world setters first
 * convert through the parent. A read of the matrix then refreshes the chain from the top down.
 * Rotation and scale are instead multiplied up the parents at each call, without the cached
 * matrix.
 */
#include "engine/scene/Transform.hpp"

#include "engine/core/Log.hpp"

namespace engine {
namespace {

/// `dividend / divisor` per axis; `fallback` along an axis where that has no answer.
Vec3 Divided(const Vec3& dividend, const Vec3& divisor, Vec3 fallback) {
    for (int axis = 0; axis < 3; ++axis) {
        if (std::abs(divisor[axis]) > 1e-20f) fallback[axis] = dividend[axis] / divisor[axis];
    }
    return fallback;
}

}  // namespace

void Transform::SetLocalPosition(const Vec3& position) {
    // An unchanged value returns early, so no watcher is told and the cached matrix stays good.
    // NaN equals nothing, so it still reaches the check.
    if (position == localPosition || !Accepts(IsFinite(position))) return;
    localPosition = position;
    Moved();
}

void Transform::SetLocalRotation(const Quat& rotation) {
    if (Accepts(IsFinite(rotation))) SetLocalPose(localPosition, Normalised(rotation));
}

void Transform::SetLocalScale(const Vec3& scale) {
    if (scale == localScale || !Accepts(IsFinite(scale))) return;
    localScale = scale;
    Moved();
}

void Transform::SetLocalEuler(const Vec3& degrees) {
    if (!Accepts(IsFinite(degrees))) return;
    SetLocalRotation(FromEuler(degrees));
    // Must follow SetLocalRotation, which clears the written triple. Writing 370 reads back as 10.
    writtenEuler = Vec3(WrapAngle(degrees.x), WrapAngle(degrees.y), WrapAngle(degrees.z));
}

Quat Transform::Rotation() const { return above ? above->Rotation() * localRotation : localRotation; }

Vec3 Transform::Scale() const { return above ? above->Scale() * localScale : localScale; }

void Transform::SetPosition(const Vec3& position) { SetLocalPosition(above ? above->ToLocal(position) : position); }

void Transform::SetRotation(const Quat& rotation) {
    if (!Accepts(IsFinite(rotation))) return;
    SetLocalRotation(above ? glm::conjugate(above->Rotation()) * Normalised(rotation) : rotation);
}

void Transform::SetEuler(const Vec3& degrees) {
    if (!above) return SetLocalEuler(degrees);
    if (Accepts(IsFinite(degrees))) SetRotation(FromEuler(degrees));
}

void Transform::SetScale(const Vec3& scale) {
    // Under a parent of scale (2, 0, 1), asking for (6, 5, 3) gives a local (3, old y, 3).
    SetLocalScale(above ? Divided(scale, above->Scale(), localScale) : scale);
}

void Transform::SetForward(const Vec3& direction) {
    if (Normalised(direction) != Vec3()) SetRotation(Facing(direction));
}

Vec3 Transform::ToLocal(const Vec3& point) const {
    const Vec3 inParent = above ? above->ToLocal(point) : point;
    // Undoes the steps of Refresh in reverse: the parents' place, then position, rotation and
    // scale. At position 1 with scale 2 and no turn, a point at 5 becomes 2.
    return Divided(glm::conjugate(localRotation) * (inParent - localPosition), localScale, Vec3());
}

void Transform::Move(const Vec3& way, Space space) {
    SetPosition(Position() + (space == Space::Own ? DirectionToWorld(way) : way));
}

void Transform::Turn(const Vec3& degrees, Space space) {
    // Multiplying on the right turns about the object's own axes, on the left about the world's.
    if (space == Space::Own) return SetLocalRotation(localRotation * FromEuler(degrees));
    SetRotation(FromEuler(degrees) * Rotation());
}

void Transform::Face(const Vec3& point, const Vec3& up) {
    const Vec3 direction = Normalised(point - Position());
    if (direction != Vec3()) SetRotation(Facing(direction, up));
}

void Transform::Watch(PlaceWatcher& watcher) { watchers.push_back(&watcher); }

void Transform::Unwatch(PlaceWatcher& watcher) { std::erase(watchers, &watcher); }

void Transform::TakeLocalPlaceOf(const Transform& other) {
    SetLocalPose(other.localPosition, other.localRotation);
    // Needs no Moved() of its own: SetLocalPose has just left this stale. It also cleared the
    // written angles, so those are copied after it.
    localScale = other.localScale;
    writtenEuler = other.writtenEuler;
}

void Transform::MarkStale() {
    // A refresh brings the parents up to date first, so nothing fresh can lie below something
    // stale. Moved() relies on this when it stops at a stale child.
    isStale = true;
    for (PlaceWatcher* watcher : watchers) watcher->OnMoved();
    for (Transform* child : below) child->Moved();
}

void Transform::Refresh() const {
    static constexpr Mat4 Origin(1);
    const Mat4& outer = above ? above->WorldMatrix() : Origin;
    const glm::mat3 axes = glm::mat3_cast(localRotation);
    // Leaves out the outer position, which must shift only the last column. With a parent at 10 of
    // scale 2, a local position of 3 lands at 6 + 10 = 16.
    const auto turned = [&outer](const Vec3& v) { return outer[0] * v.x + outer[1] * v.y + outer[2] * v.z; };
    world[0] = turned(axes[0]) * localScale.x;
    world[1] = turned(axes[1]) * localScale.y;
    world[2] = turned(axes[2]) * localScale.z;
    world[3] = turned(localPosition) + outer[3];
    isStale = false;
    ++version;
}

bool Transform::Accepts(bool isFinite) const {
    if (!isFinite) Log::Once("{}: a place that is not a number was refused", LogName());
    return isFinite;
}

}  // namespace engine
