#include "engine/navigation/Classes.hpp"

#include "engine/navigation/NavAgent.hpp"
#include "engine/navigation/NavObstacle.hpp"
#include "engine/navigation/NavSurface.hpp"

namespace engine {

void ListNavigationClasses() { Class::List<NavSurface, NavObstacle, NavAgent>(); }

}  // namespace engine
