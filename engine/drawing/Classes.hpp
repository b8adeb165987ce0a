#pragma once

namespace engine {

void ListDrawingClasses();

}  // namespace engine
