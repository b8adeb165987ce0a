#include "engine/navigation/NavSurface.hpp"

#include "engine/navigation/Ground.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {

void NavSurface::Describe(ClassList<NavSurface>& it) { FIELDS(types, mesh, centre, size, walkable, area); }

void NavSurface::OnEnable() { Ground::NoteSurfaceChange(); }

void NavSurface::OnDisable() { Ground::NoteSurfaceChange(); }

void NavSurface::OnDestroy() {
    if (Scenes::IsClosing()) Ground::ForgetAll();
}

// Builds with the load, so that the first zombie does not pay for it.
void NavSurface::OnStart() {
    for (const AgentType type : types) Ground::Of(type);
}

}  // namespace engine
