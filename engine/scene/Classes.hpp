#pragma once

namespace engine {

void ListSceneClasses();

}  // namespace engine
