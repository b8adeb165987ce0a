#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Math.hpp"
#include "engine/core/Recycling.hpp"
#include "engine/core/Ref.hpp"

namespace engine {

/// Whose axes a movement or turn is given in.
enum class Space { Own, World };

/// Is told when a transform's world place has changed, so that it need not ask every frame.
class PlaceWatcher {
public:
    /// Comes once, inside the call that moved it, and not again until somebody has read the world place.
    /// It may only take a note.
    virtual void OnMoved() = 0;

protected:
    ~PlaceWatcher() = default;
};

/// The place of a scene object: position, rotation and scale, in its parent's space ("local") and in the world's.
/// Angles are degrees, as in `FromEuler`. A value that is not a number is refused and logged.
/// Scale 0 is a normal state: nothing here divides by it.
class Transform : public Tracked {
public:
    const Vec3& LocalPosition() const { return localPosition; }
    const Quat& LocalRotation() const { return localRotation; }
    const Vec3& LocalScale() const { return localScale; }
    /// A triple that was written reads back as written (brought into 0..360) until the rotation changes otherwise.
    Vec3 LocalEuler() const { return writtenEuler ? *writtenEuler : ToEuler(localRotation); }
    void SetLocalPosition(const Vec3& position);
    void SetLocalRotation(const Quat& rotation);
    void SetLocalScale(const Vec3& scale);
    void SetLocalScale(float scale) { SetLocalScale(Vec3(scale)); }
    void SetLocalEuler(const Vec3& degrees);

    /// For animation: sets both without the checks. The values must be finite and the rotation of length 1.
    void SetLocalPose(const Vec3& position, const Quat& rotation) {
        localPosition = position;
        localRotation = rotation;
        writtenEuler.reset();
        Moved();
    }

    Vec3 Position() const { return WorldMatrix()[3]; }
    Quat Rotation() const;
    Vec3 Euler() const { return above ? ToEuler(Rotation()) : LocalEuler(); }
    /// The product of the scales above it, per axis.
    Vec3 Scale() const;
    void SetPosition(const Vec3& position);
    void SetRotation(const Quat& rotation);
    void SetEuler(const Vec3& degrees);
    /// An axis along which the parent is flat keeps its local scale.
    void SetScale(const Vec3& scale);

    // Its axes in the world, of length 1. Setting one turns the object.
    Vec3 Forward() const { return Rotation() * Axis::Forward; }
    Vec3 Up() const { return Rotation() * Axis::Up; }
    Vec3 Right() const { return Rotation() * Axis::Right; }
    void SetForward(const Vec3& direction);
    void SetUp(const Vec3& direction) { SetRotation(TurnBetween(Axis::Up, direction)); }

    /// Points are scaled, directions only turned. Along an axis of scale 0, `ToLocal` gives 0.
    Vec3 ToWorld(const Vec3& point) const { return WorldMatrix() * Vec4(point, 1); }
    Vec3 ToLocal(const Vec3& point) const;
    Vec3 DirectionToWorld(const Vec3& direction) const { return Rotation() * direction; }
    Vec3 DirectionToLocal(const Vec3& direction) const { return glm::conjugate(Rotation()) * direction; }

    /// Moves by world units, whatever the scale.
    void Move(const Vec3& way, Space space = Space::Own);
    void Turn(const Vec3& degrees, Space space = Space::Own);
    /// Turns its forward to a world point; its own position changes nothing.
    void Face(const Vec3& point, const Vec3& up = Axis::Up);

    /// From its own space to the world's; kept until something at or above it changes.
    const Mat4& WorldMatrix() const {
        if (isStale) Refresh();
        return world;
    }

    /// Differs from its last reading whenever the world place may have changed.
    std::uint32_t PlaceVersion() const {
        if (isStale) Refresh();
        return version;
    }

    /// A watcher must leave before it goes.
    void Watch(PlaceWatcher& watcher);
    void Unwatch(PlaceWatcher& watcher);

protected:
    /// Notes that the world place of this transform and of all below it has to be worked out anew.
    void Moved() {
        if (!isStale) MarkStale();
    }
    void TakeLocalPlaceOf(const Transform& other);

    Transform* above = nullptr;
    RecycledVector<Transform*> below;

private:
    void MarkStale();
    void Refresh() const;
    bool Accepts(bool isFinite) const;

    Vec3 localPosition;
    Quat localRotation;
    Vec3 localScale{1};
    std::optional<Vec3> writtenEuler;

    // All below a stale transform are stale too, so marking stops at the first that is.
    mutable bool isStale = true;
    mutable std::uint32_t version = 0;
    mutable Mat4 world;
    RecycledVector<PlaceWatcher*> watchers;
};

}  // namespace engine
