#include "engine/drawing/SceneLook.hpp"

#include "engine/assets/Image.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {
namespace {

Static<Ref<SceneLook>> current;

}  // namespace

void SceneLook::Describe(ClassList<SceneLook>& it) {
    FIELDS(ambient, groundAmbient, floorHeight, hasFog, fogColour, sunHaze, fogStart, fogDensity, vignette, sky,
           lightMaps);
}

void SceneLook::OnEnable() { *current = this; }

Ref<SceneLook> SceneLook::Existing() { return *current; }

Ref<SceneLook> SceneLook::Current() { return *current ? *current : Scenes::Single<SceneLook>(); }

}  // namespace engine
