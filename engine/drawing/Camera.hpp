#pragma once

#include <span>

#include "engine/scene/Component.hpp"

namespace engine {

/// What is done to a camera's finished picture. All are off at rest.
struct CameraFilters {
    float grey = 0;  ///< 1 takes all colour out
    Vec2 fishEye;    ///< how far the picture bulges, across and up; 0.05 is slight
    float blur = 0;  ///< smears it from the centre outward, by this share of the way

    bool operator==(const CameraFilters&) const = default;
    static void Describe(ClassList<CameraFilters>& it);
};

/// Looks along its object's forward, whatever the scale. Its arithmetic works without a window too.
/// What stands under the UI root needs no camera, and is drawn by none.
class Camera : public Component {
public:
    /// From this order on a camera is drawn over the widgets.
    static constexpr int OverUi = 100;

    float fieldOfView = 60;  ///< from bottom to top, in degrees
    float nearPlane = 0.1f;
    float farPlane = 1000;
    bool isFlat = false;            ///< without perspective
    float flatHeight = 2;           ///< the world units from bottom to top when flat; 2 matches the UI root
    Colour background{0, 0, 0, 0};  ///< at alpha 0, what earlier cameras drew shows through
    LayerMask layers = Layer::All;
    int order = 0;  ///< lower is drawn earlier
    CameraFilters filters;

    /// The active camera tagged "MainCamera", else the oldest that is not flat; may be none.
    static Ref<Camera> Primary();
    /// The active ones, oldest first. The span is void after a call into the game.
    static std::span<const Ref<Camera>> All();

    bool Sees(int layer) const { return (layers & Layer::Mask(layer)) != 0; }
    /// The world units from the bottom to the top of the picture at this depth.
    float HeightAt(float depth) const;

    /// x and y in pixels from the lower left; z is the depth in world units, below 0 behind the camera.
    Vec3 ToScreen(const Vec3& worldPoint) const;
    /// The same with x and y from 0 to 1.
    Vec3 ToViewport(const Vec3& worldPoint) const;
    /// The reverse of `ToScreen`.
    Vec3 ToWorld(const Vec3& screenPoint) const;
    /// The reverse of `ToViewport`.
    Vec3 ViewportToWorld(const Vec3& viewportPoint) const;

    /// From the world to the cube of -1 to 1 that is drawn.
    Mat4 WorldToClip() const;

    static void Describe(ClassList<Camera>& it);

private:
    void OnEnable() override;
    void OnDisable() override;

    Vec2 SizeAt(float depth) const;
};

}  // namespace engine
