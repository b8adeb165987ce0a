/*
 * Builds plain physics scenery for tests: a named box collider, a floor and a crate made from such
 * boxes, and a loop that advances the physics by hand.
 */
#pragma once

#include <limits>

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/Scenes.hpp"
#include "tests/support/Testing.hpp"

namespace engine {

inline constexpr float NotANumber = std::numeric_limits<float>::quiet_NaN();

inline Ref<Collider> MakeBox(const std::string& name, const Vec3& place, const Vec3& size = Vec3(1)) {
    const Ref<Collider> box = Scenes::Make(name)->Add<Collider>();
    box->Object().SetPosition(place);
    box->SetBox(size);
    return box;
}

/// Its top is at height 0.
inline Ref<Collider> MakeFloor() { return MakeBox("Floor", {0, -0.5f, 0}, {100, 1, 100}); }

// The body joins the object that already holds the collider. With the default size of 1, a crate
// at height 0.5 just touches the floor.
inline Ref<Body> MakeCrate(const std::string& name, const Vec3& place) {
    return MakeBox(name, place)->Object().Add<Body>();
}

// A count of zero or less does nothing.
inline void RunSteps(int count = 1) {
    for (int step = 0; step < count; ++step) Physics::Step();
}

}  // namespace engine
