#include "engine/view/Eye.hpp"

#include <algorithm>
#include <limits>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/assets/Image.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Light.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

/// How far before and behind the screen a model under the UI root may stand, in world units.
constexpr float UiDepth = 100;
constexpr Colour PlainGroundAmbient{0.2f, 0.19f, 0.19f};

Eye::Lamp SunFrom(const Vec3& way, const Vec3& colour) { return {Vec4(Normalised(way), 0), Vec4(colour, 0)}; }

Eye::Lamp LampOf(const Light& light) {
    const Vec3 colour = Vec3(light.colour.r, light.colour.g, light.colour.b) * light.strength;
    if (light.kind == Light::Kind::Sun) return SunFrom(-light.Object().Forward(), colour);
    return {Vec4(light.Object().Position(), light.range), Vec4(colour, 0)};
}

/// The lower, the more a light matters: suns first, then points by how far their reach ends from the viewer.
float RankOf(const Eye::Lamp& lamp, const Vec3& viewer) {
    if (lamp.colour == Vec4()) return std::numeric_limits<float>::max();
    return lamp.place.w == 0 ? std::numeric_limits<float>::lowest()
                             : glm::distance(Vec3(lamp.place), viewer) - lamp.place.w;
}

void AddLamps(Eye& eye) {
    bool hasSun = false;
    eye.lamps.front() = SunFrom({-0.4f, 0.8f, -0.6f}, {0.7f, 0.68f, 0.62f});
    Light::All().Walk("lighting", [&](const Light& light) {
        const bool isSun = light.kind == Light::Kind::Sun;
        if (!isSun && light.range <= 0) return;
        Eye::Lamp lamp = LampOf(light);
        if (isSun && !std::exchange(hasSun, true)) {
            eye.lamps.front() = lamp;
            eye.sunCastsShadows = light.castsShadows;
            return;
        }
        for (Eye::Lamp& held : std::span(eye.lamps).subspan(1)) {
            if (RankOf(lamp, eye.position) < RankOf(held, eye.position)) std::swap(lamp, held);
        }
    });
}

void TakeLook(Eye& eye, const SceneLook& look) {
    eye.ambient = look.ambient;
    eye.groundAmbient = look.groundAmbient;
    if (eye.isFlat) return;
    eye.floorHeight = look.floorHeight;
    eye.fogColour = look.fogColour;
    eye.sunHaze = look.sunHaze;
    eye.fogStart = look.fogStart;
    eye.fogDensity = look.hasFog ? look.fogDensity : 0;
    eye.vignette = look.vignette;
    eye.sky = look.sky.Get();
}

}  // namespace

Eye Eye::Of(const Camera& camera) {
    Eye eye{.worldToClip = camera.WorldToClip(),
            .position = camera.Object().Position(),
            .rotation = camera.Object().Rotation(),
            .isFlat = camera.isFlat,
            .ambient = SceneLook::PlainAmbient,
            .groundAmbient = PlainGroundAmbient};
    if (const Ref<SceneLook> look = SceneLook::Existing()) TakeLook(eye, *look);
    AddLamps(eye);
    return eye;
}

Eye Eye::OfUi() {
    const Vec3 corner = UiRoot::UnitsToWorld(UiRoot::Screen().high);
    return {.worldToClip = glm::ortho(-corner.x, corner.x, -corner.y, corner.y, -UiDepth, UiDepth),
            .position = Axis::Forward * -UiDepth,
            .ambient = {0.5f, 0.56f, 0.68f},
            .groundAmbient = PlainGroundAmbient,
            // Warm from the upper left, cool from the lower right.
            .lamps = {SunFrom({-0.35f, 0.75f, -0.6f}, {1.5f, 1.3f, 1.05f}),
                      SunFrom({0.7f, -0.5f, -0.15f}, {0.25f, 0.45f, 0.6f})}};
}

}  // namespace engine
