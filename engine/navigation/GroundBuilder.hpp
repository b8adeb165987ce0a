#pragma once

#include <memory>
#include <vector>

#include "engine/navigation/Footprint.hpp"
#include "engine/navigation/NavMesh.hpp"

class dtNavMesh;

namespace engine {

class NavSurface;

/// Between the world and the space of a type's mesh, either way. The libraries know only ground that faces up, so the
/// crawlers' world is rolled over.
inline Vec3 Upright(const Vec3& v, AgentType type) { return type == AgentType::Crawler ? Vec3(-v.x, -v.y, v.z) : v; }

/// Makes the mesh of one agent type. What cannot be built throws an `Error` that says why.
class GroundBuilder {
public:
    /// Each polygon has a mark: 1 to 16 for the areas of open ground, and from here on one for each gate.
    static constexpr int FirstGateMark = AreaCount + 1;
    static constexpr std::size_t MostGates = 63 - FirstGateMark;

    explicit GroundBuilder(AgentType builtFor) : type(builtFor) {}

    void AddSurface(const NavSurface& surface);
    void AddGate(const Footprint& gate) { gates.push_back(gate); }

    /// Null where nothing is walkable. The ground of gates is closed. A place that is built again, with the same gates,
    /// costs next to nothing.
    std::unique_ptr<dtNavMesh> Build() const;

    /// Whether the same mesh comes of it.
    bool operator==(const GroundBuilder&) const = default;

private:
    std::vector<std::uint8_t> MeshData() const;
    void AddMesh(const NavSurface& surface);
    void AddBox(const NavSurface& surface);
    void AddTriangle(const NavSurface& surface, std::array<Vec3, 3> local, bool isWalkable);

    AgentType type;
    std::vector<Vec3> corners;        ///< three for each triangle, in the mesh's space
    std::vector<std::uint8_t> marks;  ///< one for each triangle; 0 where nobody can stand
    std::vector<Footprint> gates;
};

}  // namespace engine
