#include "engine/navigation/Crowd.hpp"

#include <algorithm>

#include <glm/gtc/type_ptr.hpp>
#include <recastnavigation/DetourCommon.h>
#include <recastnavigation/DetourCrowd.h>

#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/navigation/GroundBuilder.hpp"

namespace engine {
namespace {

/// Sizes the library's grid of neighbours; larger agents work too.
constexpr float UsualLargestRadius = 1;
/// The library divides by the radius, and walks every cell of its grid that an agent covers.
constexpr float SmallestRadius = 0.01f, LargestRadius = 10;
constexpr float LargestValue = 10'000;
/// How much room an agent keeps an eye on between itself and others or walls, and how far it looks for short cuts.
/// Whoever sees farther weighs more neighbours, which costs a dense crowd dear and makes it walk no better.
constexpr float LookAround = 1, LookAhead = 15;

constexpr std::uint8_t Steering = DT_CROWD_ANTICIPATE_TURNS | DT_CROWD_OPTIMIZE_VIS | DT_CROWD_OPTIMIZE_TOPO;

/// How finely an agent weighs its ways round others. The library's usual fineness costs three times as much and, among
/// dozens of agents, makes no way better.
dtObstacleAvoidanceParams Dodging(dtObstacleAvoidanceParams usual) {
    usual.adaptiveDivs = 5;
    usual.adaptiveRings = 2;
    usual.adaptiveDepth = 2;
    return usual;
}

float InRange(float value) { return value > 0 ? std::min(value, LargestValue) : 0; }

float RadiusInRange(float radius) { return std::clamp(InRange(radius), SmallestRadius, LargestRadius); }

Vec3 AtMost(const Vec3& velocity, float speed) {
    const float length = glm::length(velocity);
    if (!std::isfinite(length)) return {};
    return length > speed ? velocity * (speed / length) : velocity;
}

}  // namespace

Crowd::Crowd(Ground& walkedOn) : ground(walkedOn), library(std::make_unique<dtCrowd>()) {
    if (!library->init(SeatCount, UsualLargestRadius, &ground.LibraryMesh())) Fail("no memory for the crowd");
    const dtObstacleAvoidanceParams dodging = Dodging(*library->getObstacleAvoidanceParams(0));
    library->setObstacleAvoidanceParams(0, &dodging);
    members.reserve(SeatCount);
    posts.reserve(SeatCount);
}

Crowd::~Crowd() = default;

std::optional<int> Crowd::Join(const Vec3& position, AreaMask areas) {
    const std::optional<std::uint8_t> filter = FilterOf(areas);
    const dtCrowdAgentParams settings{.pathOptimizationRange = LookAhead, .queryFilterType = filter.value_or(0)};
    const Vec3 place = Upright(position, ground.Type());
    const int seat = filter ? library->addAgent(&place.x, &settings) : -1;
    if (seat < 0) {
        Log::Once("Navigation: more than {} agents or {} sets of areas; the rest stand still", SeatCount,
                  DT_CROWD_MAX_QUERY_FILTER_TYPE);
        return std::nullopt;
    }
    members.push_back(seat);
    return seat;
}

std::optional<std::uint8_t> Crowd::FilterOf(AreaMask areas) {
    const auto index = static_cast<std::uint8_t>(std::ranges::find(filters, areas) - filters.begin());
    if (index == DT_CROWD_MAX_QUERY_FILTER_TYPE) return std::nullopt;
    if (index == filters.size()) {
        filters.push_back(areas);
        library->getEditableFilter(index)->setIncludeFlags(areas);
    }
    return index;
}

void Crowd::Leave(int seat) {
    library->removeAgent(seat);
    std::erase(members, seat);
}

void Crowd::Set(int seat, const Gait& gait) {
    dtCrowdAgent& agent = *library->getEditableAgent(seat);
    dtCrowdAgentParams& settings = agent.params;
    settings.radius = RadiusInRange(gait.radius);
    settings.height = InRange(gait.height);
    settings.maxSpeed = InRange(gait.speed);
    settings.maxAcceleration = InRange(gait.acceleration);
    // Dodging is most of the cost, and its sampling makes a lone agent waver.
    const bool dodges = agent.nneis > 0 && settings.maxSpeed > 0;
    settings.updateFlags = dodges ? Steering | DT_CROWD_OBSTACLE_AVOIDANCE : Steering;

    const Vec3 velocity = AtMost(Upright(gait.velocity, ground.Type()), settings.maxSpeed);
    dtVset(agent.vel, velocity.x, 0, velocity.z);
    priorities.at(static_cast<std::size_t>(seat)) = gait.priority;
}

// The library's own queue would answer after some frames, and never tell where a short way ends.
Route Crowd::Send(int seat, const Vec3& goal) {
    dtCrowdAgent& agent = *library->getEditableAgent(seat);
    const AreaMask areas = filters[agent.params.queryFilterType];
    const Route route = ground.FindRoute(agent.corridor.getFirstPoly(), Position(seat), goal, areas);
    if (route.state == WayState::NoWay) {
        library->resetMoveTarget(seat);
        return route;
    }
    const Vec3 end = Upright(route.end, ground.Type());
    library->requestMoveTarget(seat, route.polygons.back(), &end.x);
    agent.corridor.setCorridor(&end.x, route.polygons.data(), static_cast<int>(route.polygons.size()));
    agent.targetState = DT_CROWDAGENT_TARGET_VALID;
    return route;
}

Vec3 Crowd::Position(int seat) const { return Upright(glm::make_vec3(library->getAgent(seat)->npos), ground.Type()); }

Vec3 Crowd::Velocity(int seat) const { return Upright(glm::make_vec3(library->getAgent(seat)->vel), ground.Type()); }

// An agent in the state "invalid" is seen by its neighbours but never moved, and need not stand on the mesh.
void Crowd::PutPost(const Vec3& foot, float radius, float height) {
    if (!(glm::length(foot) < LargestValue)) return;
    int seat = posts.empty() ? SeatCount - 1 : posts.back() - 1;
    while (seat >= 0 && library->getAgent(seat)->active) --seat;
    if (seat < 0) return Log::Once("Navigation: no room for more obstacles; the rest are not dodged");

    dtCrowdAgent& post = *library->getEditableAgent(seat);
    post.active = true;
    post.state = DT_CROWDAGENT_STATE_INVALID;
    post.params = {.radius = RadiusInRange(radius), .height = InRange(height)};
    const Vec3 place = Upright(foot, ground.Type());
    dtVcopy(post.npos, &place.x);
    dtVset(post.vel, 0, 0, 0);
    library->resetMoveTarget(seat);
    posts.push_back(seat);
}

// The library knows no priorities, so it is run once for each, the lowest number first. Those who have had their turn
// are posts to the rest; those still to come are hidden.
void Crowd::Step(float seconds) {
    const auto priorityOf = [this](int seat) { return priorities[static_cast<std::size_t>(seat)]; };
    const auto agentAt = [this](int seat) -> dtCrowdAgent& { return *library->getEditableAgent(seat); };

    // The library measures from middle to middle, so beside a giant all have to look farther.
    float widest = 0;
    for (const std::vector<int>* seats : {&members, &posts})
        for (const int seat : *seats) widest = std::max(widest, agentAt(seat).params.radius);
    for (const int seat : members) {
        dtCrowdAgentParams& settings = agentAt(seat).params;
        settings.collisionQueryRange = settings.radius + widest + LookAround;
    }

    std::ranges::sort(members, {}, priorityOf);
    for (const int seat : members) agentAt(seat).active = false;
    for (auto first = members.begin(); first != members.end();) {
        const std::span turn(first, std::ranges::upper_bound(members, priorityOf(*first), {}, priorityOf));
        for (const int seat : turn) {
            agentAt(seat).active = true;
            agentAt(seat).state = DT_CROWDAGENT_STATE_WALKING;
        }
        library->update(seconds, nullptr);
        for (const int seat : turn) agentAt(seat).state = DT_CROWDAGENT_STATE_INVALID;
        first += std::ssize(turn);
    }

    for (const int seat : posts) library->removeAgent(seat);
    posts.clear();
}

}  // namespace engine
