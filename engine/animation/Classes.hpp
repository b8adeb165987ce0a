#pragma once

namespace engine {

void ListAnimationClasses();

}  // namespace engine
