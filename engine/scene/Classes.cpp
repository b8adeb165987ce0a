/*
 * Lists `Component`, `ObjectPool` and `Asset` in one call to `Class::List`.
 */
#include "engine/scene/Classes.hpp"

#include "engine/scene/ObjectPool.hpp"

namespace engine {

void ListSceneClasses() { Class::List<Component, ObjectPool, Asset>(); }

}  // namespace engine
