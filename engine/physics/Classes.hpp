#pragma once

namespace engine {

void ListPhysicsClasses();

}  // namespace engine
