#pragma once

#include <array>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "engine/core/Ref.hpp"
#include "engine/navigation/Footprint.hpp"
#include "engine/navigation/NavMesh.hpp"

class dtNavMesh;
class dtNavMeshQuery;

namespace engine {

class Crowd;

/// The library's number for a polygon of the mesh; 0 is none.
using PolygonId = unsigned int;

/// The answer to a search for a way.
struct Route {
    WayState state = WayState::NoWay;
    Vec3 end;
    std::span<const PolygonId> polygons;  ///< from the start to the end; void after the next search
};

/// The mesh of one agent type, with its gates and its crowd. All points are the world's.
class Ground {
public:
    /// A box obstacle for which polygons were set apart.
    struct Gate {
        Ref<NavObstacle> obstacle;
        Footprint home;  ///< where it stood then
        AreaMask area = 0;
        bool isClosed = true;
    };

    /// Builds it if need be. Null when the type has nowhere to stand, or a surface is damaged, which is logged.
    static Ground* Of(AgentType type);
    /// For when the scene ends.
    static void ForgetAll();
    /// A ground that stands is kept until `BuildStale`; a type that had none gets another try at its next use.
    static void NoteSurfaceChange();
    static void BuildStale();
    template <class Visit>
    static void ForEachBuilt(Visit visit) {
        for (const AgentType type : {AgentType::Walker, AgentType::Crawler}) {
            if (Ground* ground = Built(type)) visit(*ground);
        }
    }

    Ground(AgentType builtFor, std::unique_ptr<dtNavMesh> builtMesh, std::vector<Gate> markedGates);
    ~Ground();

    AgentType Type() const { return type; }
    Crowd& GetCrowd() { return *crowd; }
    dtNavMesh& LibraryMesh() { return *mesh; }

    std::optional<Vec3> Nearest(const Vec3& point, float distance, AreaMask areas) const;
    Route FindRoute(PolygonId start, const Vec3& from, const Vec3& to, AreaMask areas);

    /// Opens and closes the gates as their obstacles stand now.
    void UpdateGates();
    /// Rises whenever one opens or closes.
    int GateChanges() const { return gateChanges; }
    bool IsClosedBy(const NavObstacle& obstacle) const;

private:
    /// A point of the mesh, in the mesh's space.
    struct Spot {
        PolygonId polygon = 0;
        Vec3 point;
    };

    static Ground* Built(AgentType type);

    std::optional<Spot> NearestSpot(const Vec3& point, float distance, AreaMask areas) const;
    /// Among the polygons that the last search came to.
    std::optional<Spot> NearestSearched(const Vec3& point) const;
    std::span<const PolygonId> Search(const Spot& from, const Spot& to, AreaMask areas);
    /// The way to `to`; when that cannot be reached, the way to where one comes nearest to `aim`.
    std::span<const PolygonId> SearchTowards(const Spot& from, const Spot& to, const Vec3& aim, AreaMask areas);
    /// Where the way to `end` would meet the first closed gate, were it to pass all gates that open.
    std::optional<Vec3> FirstGateOnWay(const Spot& origin, const Spot& end, AreaMask areas);
    void LetSearchesThroughGates(bool through);
    void SetAreasOfMark(int mark, AreaMask areas);

    AgentType type;
    std::unique_ptr<dtNavMesh> mesh;
    std::unique_ptr<dtNavMeshQuery> query;
    std::unique_ptr<Crowd> crowd;
    std::vector<Gate> gates;
    int gateChanges = 0;
    std::array<PolygonId, 255> found{};  ///< as many as the crowd keeps for an agent
};

}  // namespace engine
