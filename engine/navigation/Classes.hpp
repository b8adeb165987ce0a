#pragma once

namespace engine {

void ListNavigationClasses();

}  // namespace engine
