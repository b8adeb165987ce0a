/*
 * Hands look-ups to the ground of the asked agent type, finding nothing without one, and
 * rebuilding to `Ground`.
 */
#include "engine/navigation/NavMesh.hpp"

#include "engine/navigation/Ground.hpp"

namespace engine {

std::optional<Vec3> NavMesh::Nearest(const Vec3& point, float distance, AgentType type, AreaMask areas) {
    const Ground* ground = Ground::Of(type);
    return ground ? ground->Nearest(point, distance, areas) : std::nullopt;
}

void NavMesh::BuildAnew() { Ground::BuildStale(); }

}  // namespace engine
