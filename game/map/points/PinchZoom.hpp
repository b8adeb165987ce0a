#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Tween;
struct Finger;
}  // namespace engine

namespace game {

class ControlMap2D;

/// Zooms the world map with two fingers, unless a tutorial runs. A pinch may go as far as the super limits; when the
/// fingers lift, the zoom springs back between `minZoom` and `maxZoom`.
class PinchZoom : public Component {
public:
    static constexpr float minZoom = 0.8f;
    static constexpr float minSuperZoom = 0.76f;

    Ref<ControlMap2D> bigmap;
    float zoomFactor = 1;  ///< a larger one shows more of the map
    float maxZoom = 1;
    float maxSuperZoom = 1;  ///< the map just fills the screen

    void ZoomAfterTutorial() { tweenerMax = SpringTo(maxZoom); }

    static void Describe(ClassList<PinchZoom>& it);

private:
    void OnCreate() override;
    void OnFrame() override;

    /// A window can be resized. A map that nobody has zoomed shows as much as the new shape allows.
    void FollowScreen();
    void FitLimitsToScreen();
    void Zoom(const Finger& first, const Finger& second);
    Ref<Tween> SpringTo(float zoom);
    void UpdateZoomTween(float zoom);

    Ref<Tween> tweenerMin, tweenerMax;
};

}  // namespace game
