/*
 * Moves agents over the ground by way of a seat in its crowd. `GoTo` just notes the goal;
 * `StepAll` then updates the gates, lets the agents renew seats, search and hand in their speeds,
 * steps the crowds, and copies velocity and position back to the objects. A seat holds while type,
 * areas, gate changes and position match what was recorded; otherwise the agent takes a new one
 * and searches again.
 */
#include "engine/navigation/NavAgent.hpp"

#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Static.hpp"
#include "engine/navigation/Crowd.hpp"
#include "engine/navigation/Ground.hpp"
#include "engine/navigation/NavObstacle.hpp"
#include "engine/scene/StepList.hpp"

namespace engine {
namespace {

/// Below this share of its speed an agent only shuffles, and turning with that would make it spin.
constexpr float ShuffleShare = 0.1f;

Static<StepList<NavAgent>> activeAgents;

/// Turns about the vertical alone, so that a crawler stays upside down.
void TurnTowards(SceneObject& object, const Vec3& direction, float mostDegrees) {
    const Quat rotation = object.Rotation();
    const Vec3 forward = rotation * Axis::Forward;
    // The signed angle from forward to `direction`, whose length does not matter: from (0, 0, 1)
    // to (1, 0, 0) it is atan2(1, 0) = 90 degrees.
    const float missing = glm::degrees(std::atan2(forward.z * direction.x - forward.x * direction.z,
                                                  forward.x * direction.x + forward.z * direction.z));
    object.SetRotation(AroundAxis(std::clamp(missing, -mostDegrees, mostDegrees), Axis::Up) * rotation);
}

}  // namespace

void NavAgent::Describe(ClassList<NavAgent>& it) {
    FIELDS(type, areas, radius, height, speed, acceleration, turnSpeed, priority, stopped);
}

void NavAgent::OnEnable() { activeAgents->Add(*this); }

void NavAgent::OnDisable() {
    activeAgents->Remove(*this);
    LeaveSeat();
    ForgetWay();
}

void NavAgent::GoTo(const Vec3& point) {
    if (!IsActive()) return;
    // Asking every frame must not keep it searching for ever.
    if (goal == point && way != WayState::NoWay) return;
    goal = destination = point;
    way = WayState::Searching;
    needsSearch = true;
}

Vec3 NavAgent::Destination() const { return way == WayState::NoWay ? Object().Position() : destination; }

bool NavAgent::PlaceAt(const Vec3& point) {
    LeaveSeat();
    ForgetWay();
    Object().SetPosition(point);
    return IsOnMesh();
}

// Asking may change things: an active agent without a current seat tries to take one, which can
// shift its object onto the mesh.
bool NavAgent::IsOnMesh() {
    if (IsActive() && !IsSeatCurrent()) TakeSeat();
    return static_cast<bool>(crowd);
}

bool NavAgent::IsSeatCurrent() const {
    if (!crowd) return false;
    const Ground& ground = crowd->GetGround();
    return ground.Type() == type && ground.GateChanges() == seatGateChanges && areas == seatAreas &&
           Object().Position() == seatPosition;
}

void NavAgent::TakeSeat() {
    LeaveSeat();
    Ground* ground = Ground::Of(type);
    if (!ground) return;
    const std::optional<Vec3> place = ground->Nearest(Object().Position(), PlacingReach, areas);
    if (!place) return;
    const std::optional<int> taken = ground->GetCrowd().Join(*place, areas);
    if (!taken) return;

    Object().SetPosition(*place);
    crowd = ground->GetCrowd();
    seat = *taken;
    // Read back, not copied from `place`, because `IsSeatCurrent` compares it exactly with
    // `Position()`.
    seatPosition = Object().Position();
    seatAreas = areas;
    seatGateChanges = ground->GateChanges();
    // The old way belonged to the seat that was left, so a goal is searched for anew.
    needsSearch = goal.has_value();
}

void NavAgent::LeaveSeat() {
    if (crowd) crowd->Leave(seat);
    crowd = nullptr;
}

void NavAgent::ForgetWay() {
    goal.reset();
    way = WayState::NoWay;
    needsSearch = false;
    velocity = {};
}

void NavAgent::StepAll() {
    const float seconds = Clock::FrameTime();
    if (seconds <= 0) return;
    // Comes before `PrepareStep`, so that a gate that opens or closes makes the seats out of date
    // in this same step.
    Ground::ForEachBuilt([](Ground& ground) { ground.UpdateGates(); });
    if (activeAgents->IsEmpty()) return;

    activeAgents->Walk("navigation", [](NavAgent& agent) { agent.PrepareStep(); });
    Ground::ForEachBuilt([seconds](Ground& ground) {
        if (ground.GetCrowd().IsEmpty()) return;
        NavObstacle::PutAllInto(ground.GetCrowd());
        ground.GetCrowd().Step(seconds);
    });
    activeAgents->Walk("navigation", [seconds](NavAgent& agent) { agent.FollowCrowd(seconds); });
}

void NavAgent::PrepareStep() {
    if (!IsOnMesh()) {
        // The goal is kept, so the agent searches again once it finds a seat.
        way = WayState::NoWay;
        velocity = {};
        return;
    }
    if (std::exchange(needsSearch, false)) Search();
    crowd->Set(seat, {radius, height, SafeSpeed(), acceleration, priority, velocity});
}

/// The highest speed from which it can still stop at its destination.
float NavAgent::SafeSpeed() const {
    if (stopped || way == WayState::NoWay) return 0;
    // From v * v = 2 * a * d: with acceleration 8 and 1 unit to go, at most 4; with 0.25 to go, 2.
    return std::min(speed, std::sqrt(2 * std::max(acceleration, 0.f) * glm::distance(seatPosition, destination)));
}

void NavAgent::Search() {
    const Route route = crowd->Send(seat, *goal);
    way = route.state;
    destination = route.end;
}

void NavAgent::FollowCrowd(float seconds) {
    if (!crowd) return;
    velocity = crowd->Velocity(seat);
    if (turnSpeed > 0 && glm::length(velocity) > std::max(speed, 0.f) * ShuffleShare)
        TurnTowards(Object(), velocity, turnSpeed * seconds);

    const Vec3 position = crowd->Position(seat);
    if (position != seatPosition) Object().SetPosition(position);
    // Recorded so that the agent's own move is not taken for one from outside, which would cost it
    // its seat.
    seatPosition = Object().Position();
}

}  // namespace engine
