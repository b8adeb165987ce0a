/*
 * Records where the objects of enabled trails have been. StepAll walks the list that OnEnable and
 * OnDisable keep; Step ages the marks, drops those too old and appends the present place.
 */
#include "engine/drawing/Trail.hpp"

#include "engine/core/Clock.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

Static<StepList<Trail>> activeTrails;

}  // namespace

void Trail::Describe(ClassList<Trail>& it) { FIELDS(time, startWidth, endWidth, startColour, endColour); }

void Trail::OnEnable() {
    Drawable::OnEnable();
    activeTrails->Add(*this);
}

void Trail::OnDisable() {
    Drawable::OnDisable();
    activeTrails->Remove(*this);
    Clear();
}

void Trail::StepAll() {
    const float seconds = Clock::FrameTime();
    if (seconds > 0) activeTrails->Walk("trail", [seconds](Trail& trail) { trail.Step(seconds); });
}

void Trail::Step(float seconds) {
    for (Mark& mark : marks) mark.age += seconds;
    std::erase_if(marks, [this](const Mark& mark) { return mark.age >= time; });

    const Vec3 position = Object().Position();
    // An object at rest adds no second mark until its last one has aged away.
    if (time > 0 && (marks.empty() || marks.back().position != position)) marks.push_back({position});
}

}  // namespace engine
