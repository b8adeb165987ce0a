/*
 * Keeps a navigation mesh per agent type and answers where an agent can stand and how it gets to a
 * point. `Ground::Of` builds the mesh at first use from the active surfaces, with box obstacles
 * set apart as gates. A gate opens or closes through the flags of its polygons, which the search
 * filters read, so `UpdateGates` must run before a moved obstacle can affect a route. Searches
 * share one result buffer and the query's state, so their order matters.
 */
#include "engine/navigation/Ground.hpp"

#include <algorithm>

#include <recastnavigation/DetourNavMeshQuery.h>

#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"
#include "engine/navigation/Crowd.hpp"
#include "engine/navigation/GroundBuilder.hpp"
#include "engine/navigation/NavObstacle.hpp"
#include "engine/navigation/NavSurface.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {
namespace {

constexpr int MostSearchNodes = 4096;
/// There is no way to a point that is farther than this from the mesh.
constexpr float GoalReach = 5;
/// A way is whole if it ends this near the point asked for, seen from above: the point may lie close to a wall.
constexpr float WholeWayGap = 2 * NavMesh::Clearance;
/// A gate may shake this far and stay closed; a door that swings open goes farther.
constexpr float GatePlay = 0.3f;
/// The library's box search holds its bounds in whole cells, which an endless box would overflow.
constexpr float WidestSearch = 10'000;

struct Slot {
    bool isCurrent = false;  ///< also after a build that gave nothing
    std::unique_ptr<Ground> ground;
    bool isStale = false;  ///< a surface has come or gone since
};

Static<std::array<Slot, 2>> slots;

Slot& SlotOf(AgentType type) { return slots->at(static_cast<std::size_t>(type)); }

// A polygon passes if its flags share a bit with `areas`. A closed gate's flags are 0, so no mask
// lets it through.
dtQueryFilter FilterFor(AreaMask areas) {
    dtQueryFilter filter;
    filter.setIncludeFlags(areas);
    return filter;
}

const dtMeshTile& OnlyTile(const dtNavMesh& mesh) { return *mesh.getTile(0); }

// Gate i of the list gets mark `FirstGateMark` + i, so list and builder must be filled together
// and in the same order. With 16 areas the third gate has mark 19.
std::vector<Ground::Gate> MarkGates(GroundBuilder& builder) {
    std::vector<Ground::Gate> gates;
    for (const Ref<NavObstacle> obstacle : Scenes::All<NavObstacle>(Which::Active)) {
        if (obstacle->form != NavObstacle::Form::Box) continue;
        const Footprint footprint = Footprint::Of(*obstacle);
        // The sum is finite only if both parts are, so one test covers centre and size. One bad
        // obstacle fails the whole build, not just its own gate.
        if (!IsFinite(footprint.centre + footprint.halfSize) || obstacle->area < 0 || obstacle->area >= AreaCount)
            Fail("{}: its box or area is out of range", obstacle->Object().Path());
        // Detour keeps a polygon's area in six bits; this limit holds the last mark at 62.
        if (gates.size() == GroundBuilder::MostGates) {
            Log::Once("Navigation: more than {} gates; the rest are only dodged", GroundBuilder::MostGates);
            break;
        }
        builder.AddGate(footprint);
        gates.push_back({obstacle, footprint, static_cast<AreaMask>(1 << obstacle->area)});
    }
    return gates;
}

// An `Error` from a surface, a gate, the mesh or the `Ground` constructor ends here as null, and
// `Of` keeps that answer rather than trying again at once.
std::unique_ptr<Ground> BuildGround(AgentType type) try {
    GroundBuilder builder(type);
    for (const Ref<NavSurface> surface : Scenes::All<NavSurface>(Which::Active)) {
        if (surface->IsOn() && std::ranges::count(surface->types, type) > 0) builder.AddSurface(*surface);
    }
    std::vector<Ground::Gate> gates = MarkGates(builder);
    std::unique_ptr<dtNavMesh> mesh = builder.Build();
    return mesh ? std::make_unique<Ground>(type, std::move(mesh), std::move(gates)) : nullptr;
} catch (const Error& error) {
    // Without a damaged wall, agents would walk through it: better that they stand.
    Log::Once("No navigation mesh: {}", error.what());
    return nullptr;
}

bool StandsInItsPlace(const Ground::Gate& gate) {
    if (!gate.obstacle || !gate.obstacle->Blocks()) return false;
    // A door 1 wide, hinged at its edge, moves its centre by 0.71 in a quarter turn, well past
    // `GatePlay`, so it counts as open.
    return glm::distance(gate.obstacle->Object().ToWorld(gate.obstacle->centre), gate.home.centre) <= GatePlay;
}

/// The point of a gate that is nearest to `point`, but far enough from the gate's ends for an agent to stand before it.
Vec3 PointOfGateNear(const Footprint& gate, const Vec3& point) {
    // Where the gate is narrower than twice the clearance the reach is 0, which leaves its middle
    // on that axis and keeps the bounds of the clamp in order.
    const Vec3 reach = glm::max(gate.halfSize - NavMesh::Clearance, Vec3(0));
    return gate.centre + gate.heading * glm::clamp(glm::conjugate(gate.heading) * (point - gate.centre), -reach, reach);
}

}  // namespace

Ground* Ground::Of(AgentType type) {
    Slot& slot = SlotOf(type);
    // Assigning the whole slot also clears `isStale`. The pointer returned stays good until
    // `BuildStale` or `ForgetAll` drops the slot. While scenes close nothing is built, so the
    // answer may be null.
    if (!slot.isCurrent && !Scenes::IsClosing()) slot = {true, BuildGround(type)};
    return slot.ground.get();
}

Ground* Ground::Built(AgentType type) { return SlotOf(type).ground.get(); }

void Ground::ForgetAll() { *slots = {}; }

void Ground::NoteSurfaceChange() {
    for (Slot& slot : *slots) {
        slot.isStale = true;
        if (!slot.ground) slot.isCurrent = false;
    }
}

void Ground::BuildStale() {
    for (const AgentType type : {AgentType::Walker, AgentType::Crawler}) {
        if (SlotOf(type).isStale) SlotOf(type) = {};
        Of(type);
    }
}

// Members are made in the order of their declaration: when `Crowd` gets this ground, the mesh is
// there, but the query is not yet ready and `gates` is not yet made, so its constructor must use
// neither.
Ground::Ground(AgentType builtFor, std::unique_ptr<dtNavMesh> builtMesh, std::vector<Gate> markedGates)
    : type(builtFor),
      mesh(std::move(builtMesh)),
      query(std::make_unique<dtNavMeshQuery>()),
      crowd(std::make_unique<Crowd>(*this)),
      gates(std::move(markedGates)) {
    if (dtStatusFailed(query->init(mesh.get(), MostSearchNodes))) Fail("no memory for searches");
    // Gate polygons leave the builder with flags 0 and gates start closed, so the two agree; this
    // opens those whose obstacle does not block.
    UpdateGates();
}

Ground::~Ground() = default;

std::optional<Vec3> Ground::Nearest(const Vec3& point, float distance, AreaMask areas) const {
    const std::optional<Spot> spot = NearestSpot(Upright(point, type), distance, areas);
    return spot ? std::optional(Upright(spot->point, type)) : std::nullopt;
}

std::optional<Ground::Spot> Ground::NearestSpot(const Vec3& point, float distance, AreaMask areas) const {
    if (!IsFinite(point) || !(distance >= 0)) return std::nullopt;
    const dtQueryFilter filter = FilterFor(areas);
    const Vec3 halfBox(std::min(distance, WidestSearch));
    Spot spot;
    query->findNearestPoly(&point.x, &halfBox.x, &filter, &spot.polygon, &spot.point.x);
    // The library takes any polygon whose bounds touch the box.
    if (spot.polygon == 0 || glm::distance(spot.point, point) > distance) return std::nullopt;
    return spot;
}

Route Ground::FindRoute(PolygonId start, const Vec3& from, const Vec3& to, AreaMask areas) {
    const Spot origin{start, Upright(from, type)};
    const Vec3 goal = Upright(to, type);
    std::optional<Spot> end = NearestSpot(goal, GoalReach, areas);
    if (!end) return {};
    std::span<const PolygonId> polygons = Search(origin, *end, areas);
    if (polygons.empty()) return {};

    // Settled here because `polygons` views `found`, which the searches below overwrite. A way of
    // more than 255 polygons is cut short and counts as not reached.
    const bool isReached = polygons.back() == end->polygon;
    if (!isReached) {
        const Vec3 aim = FirstGateOnWay(origin, *end, areas).value_or(goal);
        polygons = SearchTowards(origin, *end, aim, areas);
        if (polygons.empty()) return {};
        query->closestPointOnPoly(polygons.back(), &aim.x, &end->point.x, nullptr);
    }
    // Reaching the polygon is not enough: it may be the nearest ground to a goal well off the
    // mesh, and then the way is short. Height does not count.
    const bool isWhole = isReached && std::hypot(end->point.x - goal.x, end->point.z - goal.z) <= WholeWayGap;
    return {isWhole ? WayState::Whole : WayState::Short, Upright(end->point, type), polygons};
}

std::optional<Vec3> Ground::FirstGateOnWay(const Spot& origin, const Spot& end, AreaMask areas) {
    // Changes the flags alone; `isClosed` stays true, which is how the loop below still knows a
    // gate that was let through. The flags must be put back before the next real search.
    LetSearchesThroughGates(true);
    const std::span<const PolygonId> way = SearchTowards(origin, end, end.point, areas);
    LetSearchesThroughGates(false);

    for (const PolygonId polygon : way) {
        unsigned char mark = 0;
        mesh->getPolyArea(polygon, &mark);
        if (mark < GroundBuilder::FirstGateMark) continue;
        const Gate& gate = gates.at(mark - std::size_t{GroundBuilder::FirstGateMark});
        if (gate.isClosed) return Upright(PointOfGateNear(gate.home, Upright(origin.point, type)), type);
    }
    return std::nullopt;
}

void Ground::LetSearchesThroughGates(bool through) {
    for (int mark = GroundBuilder::FirstGateMark; const Gate& gate : gates) {
        if (gate.isClosed && gate.obstacle && gate.obstacle->opens) SetAreasOfMark(mark, through ? gate.area : 0);
        // Counts on for skipped gates too, or later gates would get a neighbour's mark.
        ++mark;
    }
}

std::span<const PolygonId> Ground::Search(const Spot& from, const Spot& to, AreaMask areas) {
    const dtQueryFilter filter = FilterFor(areas);
    int count = 0;
    query->findPath(from.polygon, to.polygon, &from.point.x, &to.point.x, &filter, found.data(), &count,
                    static_cast<int>(found.size()));
    return std::span(found).first(static_cast<std::size_t>(count));
}

std::span<const PolygonId> Ground::SearchTowards(const Spot& from, const Spot& to, const Vec3& aim, AreaMask areas) {
    const std::span<const PolygonId> way = Search(from, to, areas);
    if (way.empty() || way.back() == to.polygon) return way;
    // A search that fails comes to every polygon that can be reached. The library judges them by the middle of an edge,
    // which may be far from their nearest point.
    return Search(from, NearestSearched(aim).value_or(from), areas);
}

std::optional<Ground::Spot> Ground::NearestSearched(const Vec3& point) const {
    const dtMeshTile& tile = OnlyTile(*mesh);
    std::optional<Spot> nearest;
    for (int index = 0; index < tile.header->polyCount; ++index) {
        Spot spot{mesh->getPolyRefBase(&tile) | static_cast<PolygonId>(index)};
        // Reads the closed list that the last search left in the query, so `SearchTowards` must
        // call this before it searches again.
        if (!query->isInClosedList(spot.polygon)) continue;
        query->closestPointOnPoly(spot.polygon, &point.x, &spot.point.x, nullptr);
        if (!nearest || glm::distance(spot.point, point) < glm::distance(nearest->point, point)) nearest = spot;
    }
    return nearest;
}

void Ground::UpdateGates() {
    for (int mark = GroundBuilder::FirstGateMark; Gate & gate : gates) {
        // Flags are written only on a change, so a call in each frame costs little while the gates
        // stand still. A gate whose obstacle is gone counts as open.
        if (StandsInItsPlace(gate) != gate.isClosed) {
            gate.isClosed = !gate.isClosed;
            SetAreasOfMark(mark, gate.isClosed ? 0 : gate.area);
            ++gateChanges;
        }
        ++mark;
    }
}

void Ground::SetAreasOfMark(int mark, AreaMask areas) {
    const dtMeshTile& tile = OnlyTile(*mesh);
    for (dtPoly& polygon : std::span(tile.polys, static_cast<std::size_t>(tile.header->polyCount))) {
        if (polygon.getArea() == mark) polygon.flags = areas;
    }
}

bool Ground::IsClosedBy(const NavObstacle& obstacle) const {
    return std::ranges::any_of(gates,
                               [&](const Gate& gate) { return gate.isClosed && gate.obstacle.Get() == &obstacle; });
}

}  // namespace engine
