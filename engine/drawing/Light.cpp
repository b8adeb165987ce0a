#include "engine/drawing/Light.hpp"

#include "engine/core/Static.hpp"

namespace engine {
namespace {

Static<StepList<Light>> activeLights;

}  // namespace

void Light::Describe(ClassList<Light>& it) { FIELDS(kind, colour, strength, range, castsShadows); }

StepList<Light>& Light::All() { return *activeLights; }

}  // namespace engine
