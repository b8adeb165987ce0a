/*
 * Keeps the enabled cameras sorted by age and converts points between world, viewport, screen and
 * clip space. HeightAt gives the height of the picture at a depth, SizeAt adds the width, and both
 * the point conversions and the clip matrix build on that, so they agree on the lens.
 */
#include "engine/drawing/Camera.hpp"

#include <algorithm>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/Static.hpp"
#include "engine/input/Device.hpp"

namespace engine {
namespace {

/// Stands in for a size or depth of 0, which nothing may be divided by.
constexpr float Tiny = 1e-6f;

Static<std::vector<Ref<Camera>>> activeCameras;

// At least one pixel each way, as both sides serve as divisors.
Vec2 ScreenSize() { return glm::max(Device::ScreenSize(), 1.f); }

}  // namespace

void CameraFilters::Describe(ClassList<CameraFilters>& it) { FIELDS(grey, fishEye, blur); }

void Camera::Describe(ClassList<Camera>& it) {
    FIELDS(fieldOfView, nearPlane, farPlane, isFlat, flatHeight, background, layers, order, filters);
}

void Camera::OnEnable() {
    const auto age = [](Ref<Camera> camera) { return camera->CreationOrder(); };
    // Inserting by creation order puts a camera that is enabled again back in its old place, which
    // Primary relies on to find the oldest.
    activeCameras->emplace(std::ranges::upper_bound(*activeCameras, CreationOrder(), {}, age), this);
}

void Camera::OnDisable() { std::erase(*activeCameras, this); }

std::span<const Ref<Camera>> Camera::All() { return *activeCameras; }

Ref<Camera> Camera::Primary() {
    Ref<Camera> oldest;
    for (const Ref<Camera> camera : All()) {
        if (camera->Object().HasTag("MainCamera")) return camera;
        // Only remembered, since a tagged camera may still follow.
        if (!oldest && !camera->isFlat) oldest = camera;
    }
    return oldest;
}

float Camera::HeightAt(float depth) const {
    if (isFlat) return flatHeight;
    // At 60 degrees and depth 10 this is 2 * 10 * tan(30°), about 11.55. The clamp keeps the
    // tangent from blowing up near 180.
    return 2 * depth * std::tan(glm::radians(std::clamp(fieldOfView, 0.01f, 179.f)) / 2);
}

Vec2 Camera::SizeAt(float depth) const {
    const Vec2 screen = ScreenSize();
    const float height = HeightAt(depth);
    return Vec2(screen.x / screen.y, 1) * (std::abs(height) < Tiny ? Tiny : height);
}

Vec3 Camera::ToViewport(const Vec3& worldPoint) const {
    const Vec3 seen = Object().DirectionToLocal(worldPoint - Object().Position());
    // Adding 0.5 moves the origin from the centre to the lower left.
    return {Vec2(seen) / SizeAt(seen.z) + 0.5f, seen.z};
}

Vec3 Camera::ViewportToWorld(const Vec3& viewportPoint) const {
    const Vec3 seen((Vec2(viewportPoint) - 0.5f) * SizeAt(viewportPoint.z), viewportPoint.z);
    return Object().Position() + Object().DirectionToWorld(seen);
}

Vec3 Camera::ToScreen(const Vec3& worldPoint) const { return ToViewport(worldPoint) * Vec3(ScreenSize(), 1); }

Vec3 Camera::ToWorld(const Vec3& screenPoint) const { return ViewportToWorld(screenPoint / Vec3(ScreenSize(), 1)); }

Mat4 Camera::WorldToClip() const {
    // A perspective lens cannot start at depth 0; a flat one can.
    const float nearest = isFlat ? nearPlane : std::max(nearPlane, 0.001f);
    const float farthest = std::max(farPlane, nearest + 0.001f);
    const Vec2 half = SizeAt(nearest) / 2.f;
    const Mat4 lens = isFlat ? glm::ortho(-half.x, half.x, -half.y, half.y, nearest, farthest)
                             : glm::frustum(-half.x, half.x, -half.y, half.y, nearest, farthest);
    // Read from the right: move the camera to the origin, undo its rotation, then apply the lens.
    // Scale is left out.
    return glm::translate(lens * glm::mat4_cast(glm::conjugate(Object().Rotation())), -Object().Position());
}

}  // namespace engine
