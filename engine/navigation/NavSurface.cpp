#include "engine/navigation/NavSurface.hpp"

#include "engine/navigation/Ground.hpp"

namespace engine {

void NavSurface::Describe(ClassList<NavSurface>& it) { FIELDS(types, mesh, centre, size, walkable, area); }

void NavSurface::OnEnable() { Ground::ForgetAll(); }

void NavSurface::OnDisable() { Ground::ForgetAll(); }

// Builds with the load, so that the first zombie does not pay for it.
void NavSurface::OnStart() {
    for (const AgentType type : types) Ground::Of(type);
}

}  // namespace engine
