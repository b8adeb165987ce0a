#include "engine/drawing/SceneLook.hpp"

#include "engine/assets/Image.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {
namespace {

Static<std::vector<Ref<SceneLook>>> activeLooks;  ///< the one switched on last comes last

}  // namespace

void SceneLook::Describe(ClassList<SceneLook>& it) {
    FIELDS(ambient, groundAmbient, floorHeight, hasFog, fogColour, sunHaze, fogStart, fogDensity, vignette, sky,
           lightMaps);
}

void SceneLook::OnEnable() { activeLooks->push_back(this); }

void SceneLook::OnDisable() { std::erase(*activeLooks, this); }

Ref<SceneLook> SceneLook::Existing() { return activeLooks->empty() ? nullptr : activeLooks->back(); }

Ref<SceneLook> SceneLook::Current() {
    if (activeLooks->empty() && !Scenes::IsClosing()) Scenes::Make("[@SceneLook]")->Add<SceneLook>();
    return Existing();
}

}  // namespace engine
