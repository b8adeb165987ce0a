/*
 * Turns surfaces and gates into a Detour mesh for one agent type. `AddSurface` breaks a surface
 * into triangles in the mesh's space, with a mark that says which area they belong to; `Build`
 * samples them into cells with Recast, trims the edges, stamps the gates' marks over the floor,
 * cuts it into polygons and packs these into bytes. The marks survive that path and become the
 * polygons' areas and flags. The builder's contents are also the key under which finished bytes
 * are stored, so whatever shapes the mesh must be a member or a constant.
 */
#include "engine/navigation/GroundBuilder.hpp"

#include <algorithm>
#include <span>

#include <recastnavigation/DetourAlloc.h>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>

#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/navigation/NavSurface.hpp"

namespace engine {
namespace {

// What agents can do, in world units.
constexpr float Headroom = 1.8f;
constexpr float HighestStep = 0.4f;
// The cosine of about 45.6 degrees; steeper faces are solid, but nobody can stand on them.
constexpr float SteepestSlopeCosine = 0.7f;

// The grid in which surfaces are sampled. Wide ground gets wider cells, so that a load stays short.
constexpr float FinestCell = 0.15f;
constexpr float CellHeight = 0.05f;
constexpr float SideInset = 0.002f;
constexpr float MostCells = 1e6f;
constexpr Vec3 LargestWorld{2000, 400, 2000};

// How the outlines are simplified, in cells.
constexpr int SmallestIsland = 8 * 8;
constexpr int SmallestRegion = 20 * 20;
constexpr int LongestEdge = 80;
constexpr float OutlineError = 1.3f;
constexpr float HeightSampleGap = 6;

// The added half rounds to the nearest cell: 1.8 / 0.05 may come out just below 36, which a bare
// cast would cut to 35.
constexpr int HeadroomCells = static_cast<int>(Headroom / CellHeight + 0.5f);
constexpr int StepCells = static_cast<int>(HighestStep / CellHeight + 0.5f);

template <class T>
using Owned = std::unique_ptr<T, void (*)(T*)>;

void Require(bool succeeded, std::string_view step) {
    if (!succeeded) Fail("the surfaces are too intricate for {}", step);
}

struct Grid {
    Vec3 low, high;
    float cell = FinestCell;
};

// Needs at least one point; `MeshData` returns early when there is no triangle.
Grid GridRound(std::span<const Vec3> points) {
    Grid grid{points.front(), points.front()};
    for (const Vec3& point : points) {
        grid.low = glm::min(grid.low, point);
        grid.high = glm::max(grid.high, point);
    }
    const Vec3 size = grid.high - grid.low;
    if (glm::any(glm::greaterThan(size, LargestWorld))) Fail("the surfaces lie too far apart");

    // Up to 150 by 150 units the finest cell holds; 300 by 300 gives sqrt(90000 / 1e6) = 0.3.
    grid.cell = std::max(FinestCell, std::sqrt(size.x * size.z / MostCells));
    // Heights are rounded up to the grid. With its lines a hair above round numbers, a floor keeps its height.
    grid.low.y = (std::floor(grid.low.y / CellHeight) - 0.98f) * CellHeight;
    // The extra cell leaves the grid at least one cell wide even where the points share one x or
    // z.
    grid.high += Vec3(grid.cell, Headroom, grid.cell);
    return grid;
}

/// The cells on which an agent can stand.
Owned<rcCompactHeightfield> FindFloor(rcContext& context, std::span<const Vec3> corners,
                                      std::span<const std::uint8_t> marks) {
    const Grid grid = GridRound(corners);
    int width = 0, depth = 0;
    rcCalcGridSize(&grid.low.x, &grid.high.x, grid.cell, &width, &depth);

    const Owned<rcHeightfield> solid(rcAllocHeightfield(), rcFreeHeightField);
    Require(rcCreateHeightfield(&context, *solid, width, depth, &grid.low.x, &grid.high.x, grid.cell, CellHeight) &&
                rcRasterizeTriangles(&context, &corners[0].x, marks.data(), static_cast<int>(marks.size()), *solid),
            "sampling");
    rcFilterLowHangingWalkableObstacles(&context, StepCells, *solid);
    rcFilterLedgeSpans(&context, HeadroomCells, StepCells, *solid);
    rcFilterWalkableLowHeightSpans(&context, HeadroomCells, *solid);

    Owned<rcCompactHeightfield> floor(rcAllocCompactHeightfield(), rcFreeCompactHeightfield);
    // Erosion takes the clearance off the floor's edges, so the mesh covers the places for an
    // agent's centre and not for its rim.
    Require(rcBuildCompactHeightfield(&context, HeadroomCells, StepCells, *solid, *floor) &&
                rcErodeWalkableArea(&context, Whole<int>(std::round(NavMesh::Clearance / grid.cell)), *floor),
            "finding the floor");
    return floor;
}

// The outline is widened by the clearance because the mesh holds agents' centres. Only ground that
// is still walkable takes the mark, and where gates overlap the later one wins.
void MarkGate(rcContext& context, rcCompactHeightfield& floor, const Footprint& gate, int mark, AgentType type) {
    std::array<Vec3, 4> outline = gate.Corners(NavMesh::Clearance);
    for (Vec3& corner : outline) corner = Upright(corner, type);
    // A bar that hangs in the air still closes the ground beneath it.
    const float bottom = outline[0].y - gate.halfSize.y - Headroom;
    const float top = outline[0].y + gate.halfSize.y;
    rcMarkConvexPolyArea(&context, &outline[0].x, 4, bottom, top, static_cast<std::uint8_t>(mark), floor);
}

Owned<rcPolyMesh> CutIntoPolygons(rcContext& context, rcCompactHeightfield& floor) {
    const Owned<rcContourSet> outlines(rcAllocContourSet(), rcFreeContourSet);
    Owned<rcPolyMesh> polygons(rcAllocPolyMesh(), rcFreePolyMesh);
    Require(rcBuildDistanceField(&context, floor) &&
                rcBuildRegions(&context, floor, 0, SmallestIsland, SmallestRegion) &&
                rcBuildContours(&context, floor, OutlineError, LongestEdge, *outlines) &&
                rcBuildPolyMesh(&context, *outlines, DT_VERTS_PER_POLYGON, *polygons),
            "cutting into polygons");

    for (int polygon = 0; polygon < polygons->npolys; ++polygon) {
        const int mark = polygons->areas[polygon];
        // Area 2 has mark 3 and so flag 1 << 2 = 4, the bit that stands for it in an `AreaMask`.
        // Gates get 0, so they start closed.
        polygons->flags[polygon] = static_cast<AreaMask>(mark < GroundBuilder::FirstGateMark ? 1 << (mark - 1) : 0);
    }
    return polygons;
}

std::vector<std::uint8_t> Pack(const rcPolyMesh& polygons, const rcPolyMeshDetail& heights) {
    dtNavMeshCreateParams parts{.verts = polygons.verts,
                                .vertCount = polygons.nverts,
                                .polys = polygons.polys,
                                .polyFlags = polygons.flags,
                                .polyAreas = polygons.areas,
                                .polyCount = polygons.npolys,
                                .nvp = polygons.nvp,
                                .detailMeshes = heights.meshes,
                                .detailVerts = heights.verts,
                                .detailVertsCount = heights.nverts,
                                .detailTris = heights.tris,
                                .detailTriCount = heights.ntris,
                                .walkableHeight = Headroom,
                                .walkableRadius = NavMesh::Clearance,
                                .walkableClimb = HighestStep,
                                .cs = polygons.cs,
                                .ch = polygons.ch,
                                .buildBvTree = true};
    rcVcopy(parts.bmin, polygons.bmin);
    rcVcopy(parts.bmax, polygons.bmax);

    unsigned char* bytes = nullptr;
    int byteCount = 0;
    Require(dtCreateNavMeshData(&parts, &bytes, &byteCount), "packing");
    const std::unique_ptr<unsigned char, void (*)(void*)> owner(bytes, dtFree);
    return {bytes, bytes + byteCount};
}

/// The mesh writes into its bytes, so it gets a copy of its own.
std::unique_ptr<dtNavMesh> Open(std::span<const std::uint8_t> data) {
    auto* bytes = static_cast<unsigned char*>(dtAlloc(data.size(), DT_ALLOC_PERM));
    std::ranges::copy(data, bytes);
    auto mesh = std::make_unique<dtNavMesh>();
    const bool tookBytes = dtStatusSucceed(mesh->init(bytes, static_cast<int>(data.size()), DT_TILE_FREE_DATA));
    // The mesh takes over the bytes only if `init` succeeds; otherwise they are freed here, before
    // `Require` throws.
    if (!tookBytes) dtFree(bytes);
    Require(tookBytes, "opening");
    return mesh;
}

struct BuiltMesh {
    GroundBuilder plan;
    std::vector<std::uint8_t> data;
};

/// The latest comes last. The same plan always gives the same mesh, so `App::Reset` does not concern them.
std::vector<BuiltMesh> latestMeshes;
constexpr std::size_t MostMeshes = 24;

}  // namespace

void GroundBuilder::AddSurface(const NavSurface& surface) {
    std::string fault = surface.mesh ? surface.mesh->Fault() : "";
    if (!surface.mesh && !IsFinite(surface.centre + surface.size)) fault = "its box is not a number";
    if (surface.area < 0 || surface.area >= AreaCount) fault = fmt::format("there is no area {}", surface.area);
    // Comes before the first triangle is added. `AddTriangle` can still throw halfway through a
    // surface, so a builder that has failed must be dropped, as `BuildGround` does.
    if (!fault.empty()) Fail("{}: {}", surface.Object().Path(), fault);

    if (surface.mesh) {
        AddMesh(surface);
    } else {
        AddBox(surface);
    }
}

void GroundBuilder::AddMesh(const NavSurface& surface) {
    const std::vector<Vec3>& at = surface.mesh->positions;
    for (const Mesh::Triangles& indices : surface.mesh->subMeshes) {
        for (std::size_t first = 0; first < indices.size(); first += 3)
            AddTriangle(surface, {at[indices[first]], at[indices[first + 1]], at[indices[first + 2]]},
                        surface.walkable);
    }
}

// Only faces are sampled, so a hollow box would have a floor inside. Slices between the faces leave no headroom there.
void GroundBuilder::AddBox(const NavSurface& surface) {
    const Vec3 low = surface.centre - surface.size / 2.f;
    for (int axis = 0; axis < 3; ++axis) {
        // `along` runs from slice to slice, while `side` and `otherSide` span a slice. For axis 0
        // that is x, then y and z.
        Vec3 along, side, otherSide;
        along[axis] = surface.size[axis];
        side[(axis + 1) % 3] = surface.size[(axis + 1) % 3];
        otherSide[(axis + 2) % 3] = surface.size[(axis + 2) % 3];

        const Vec3 edge = surface.Object().WorldMatrix() * Vec4(along, 0);
        const float rise = std::abs(edge.y);
        // A kerb's side that lay on a line of the grid would fill the cells beside its top, as a wall does.
        const bool isSideOfFloor = surface.walkable && rise < SideInset && glm::length(edge) > 2 * SideInset;
        const float inset = isSideOfFloor ? SideInset / glm::length(edge) : 0;
        // A box that rises 2 gets 1 + 2 = 3 gaps of 0.67, less than half the headroom. The cap
        // bounds the count; a taller box is refused by `GridRound`.
        const int gaps = 1 + Whole<int>(std::min(rise, LargestWorld.y) / (Headroom / 2));
        for (int slice = 0; slice <= gaps; ++slice) {
            const float share = std::clamp(static_cast<float>(slice) / static_cast<float>(gaps), inset, 1 - inset);
            const Vec3 from = low + along * share;
            const bool isWalkable = surface.walkable && (slice == 0 || slice == gaps);
            AddTriangle(surface, {from, from + side, from + side + otherSide}, isWalkable);
            AddTriangle(surface, {from, from + side + otherSide, from + otherSide}, isWalkable);
        }
    }
}

void GroundBuilder::AddTriangle(const NavSurface& surface, std::array<Vec3, 3> local, bool isWalkable) {
    for (Vec3& corner : local) {
        corner = Upright(surface.Object().ToWorld(corner), type);
        if (!IsFinite(corner)) Fail("{}: it is too large", surface.Object().Path());
        corners.push_back(corner);
    }
    const Vec3 normal = Normalised(glm::cross(local[1] - local[0], local[2] - local[0]));
    const bool canStand = isWalkable && std::abs(normal.y) >= SteepestSlopeCosine;
    // Steep or unwalkable triangles still go in, as solid matter. The sign of the normal is
    // dropped, so winding does not matter. The mark is the area plus one because 0 means that
    // nobody can stand there.
    marks.push_back(canStand ? static_cast<std::uint8_t>(surface.area + 1) : RC_NULL_AREA);
}

std::unique_ptr<dtNavMesh> GroundBuilder::Build() const {
    // The whole plan is compared, so the same surfaces or gates in another order count as a
    // different one.
    auto built = std::ranges::find(latestMeshes, *this, &BuiltMesh::plan);
    if (built == latestMeshes.end()) {
        // Made before the oldest is dropped, so a failed build leaves the store as it was. A hit
        // does not move its entry, so the one built first goes first. Empty results are kept too.
        BuiltMesh made{*this, MeshData()};
        if (latestMeshes.size() == MostMeshes) latestMeshes.erase(latestMeshes.begin());
        built = latestMeshes.insert(latestMeshes.end(), std::move(made));
    }
    return built->data.empty() ? nullptr : Open(built->data);
}

/// Empty where nothing is walkable.
std::vector<std::uint8_t> GroundBuilder::MeshData() const {
    if (marks.empty()) return {};
    rcContext context(false);
    const Owned<rcCompactHeightfield> floor = FindFloor(context, corners, marks);
    for (int mark = FirstGateMark; const Footprint& gate : gates) MarkGate(context, *floor, gate, mark++, type);

    const Owned<rcPolyMesh> polygons = CutIntoPolygons(context, *floor);
    if (polygons->npolys == 0) return {};
    const Owned<rcPolyMeshDetail> heights(rcAllocPolyMeshDetail(), rcFreePolyMeshDetail);
    // At the finest cell, heights are sampled every 0.9 units and may be off by about 0.1.
    Require(rcBuildPolyMeshDetail(&context, *polygons, *floor, floor->cs * HeightSampleGap, CellHeight * 2, *heights),
            "measuring heights");
    return Pack(*polygons, *heights);
}

}  // namespace engine
