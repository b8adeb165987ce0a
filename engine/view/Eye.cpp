#include "engine/view/Eye.hpp"

#include <algorithm>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Light.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "engine/ui/UiRoot.hpp"

namespace engine {
namespace {

/// How far before and behind the screen a model under the UI root may stand, in world units.
constexpr float UiDepth = 100;
constexpr Vec3 WayToPlainSun{-0.4f, 0.8f, -0.6f};
constexpr Vec4 PlainSunColour{0.7f, 0.68f, 0.62f, 1};

void AddPlainSun(Eye& eye) {
    eye.lightPlaces.emplace_back(Normalised(WayToPlainSun), 0);
    eye.lightColours.push_back(PlainSunColour);
}

void AddLight(Eye& eye, const Light& light) {
    const bool isSun = light.kind == Light::Kind::Sun;
    eye.lightPlaces.push_back(isSun ? Vec4(-light.Object().Forward(), 0)
                                    : Vec4(light.Object().Position(), light.range));
    eye.lightColours.push_back(Vec4(light.colour.r, light.colour.g, light.colour.b, 0) * light.strength);
}

void AddLights(Eye& eye) {
    std::vector<const Light*> lights;
    Light::All().Walk("lighting", [&](const Light& light) {
        if (light.kind == Light::Kind::Sun || light.range > 0) lights.push_back(&light);
    });
    std::ranges::stable_sort(lights, {}, [&](const Light* light) {
        return light->kind == Light::Kind::Sun ? -1 : glm::distance(light->Object().Position(), eye.position);
    });

    if (lights.empty() || lights.front()->kind != Light::Kind::Sun) AddPlainSun(eye);
    for (const Light* light : lights) {
        if (eye.lightPlaces.size() < Eye::MostLights) AddLight(eye, *light);
    }
}

}  // namespace

Eye Eye::Of(const Camera& camera) {
    Eye eye{.worldToClip = camera.WorldToClip(),
            .position = camera.Object().Position(),
            .rotation = camera.Object().Rotation(),
            .isFlat = camera.isFlat,
            .ambient = SceneLook::PlainAmbient};
    if (const Ref<SceneLook> look = SceneLook::Existing()) {
        eye.ambient = look->ambient;
        eye.fogColour = look->fogColour;
        eye.fogDensity = look->hasFog ? look->fogDensity : 0;
    }
    AddLights(eye);
    return eye;
}

Eye Eye::OfUi() {
    const Vec3 corner = UiRoot::UnitsToWorld(UiRoot::Screen().high);
    Eye eye{.worldToClip = glm::ortho(-corner.x, corner.x, -corner.y, corner.y, -UiDepth, UiDepth),
            .position = Axis::Forward * -UiDepth,
            .ambient = SceneLook::PlainAmbient};
    AddPlainSun(eye);
    return eye;
}

}  // namespace engine
