#pragma once

#include <cstdint>

#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"

namespace yard {

using namespace engine;

/// Lists the classes, lays the yard's files over the content and loads its scene, which starts in the next frame.
/// The working folder must be the project's root.
void OpenYard(std::uint64_t seed);

}  // namespace yard
