#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Math.hpp"

namespace engine {

/// Each type has a mesh of its own: walkers go on top of their surfaces, crawlers hang under theirs.
enum class AgentType { Walker, Crawler };

/// A set of areas, one bit each. All ground is area 0 unless its surface or gate names another.
using AreaMask = std::uint16_t;
inline constexpr int AreaCount = 16;
inline constexpr AreaMask AllAreas = 0xffff;

/// How the search for a way stands.
enum class WayState {
    NoWay,      ///< nothing was asked for, or the agent or the point is off the mesh
    Searching,  ///< until the next navigation update
    Whole,
    Short,  ///< ends before the first closed gate on the way, else at the nearest point that can be reached
};

/// The ground that agents can stand on, built from the active `NavSurface`s.
class NavMesh {
public:
    /// The mesh keeps this far from walls, ledges and closed gates, whatever an agent's radius.
    static constexpr float Clearance = 0.45f;

    /// The point of the mesh that is nearest to `point`, if it is at most `distance` away; height counts too.
    static std::optional<Vec3> Nearest(const Vec3& point, float distance, AgentType type = AgentType::Walker,
                                       AreaMask areas = AllAreas);

    /// Builds the meshes again if a surface has come or gone since they were built. That takes as long as a small
    /// load, so it is for a loading screen.
    static void BuildAnew();
};

}  // namespace engine
