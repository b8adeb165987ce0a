#pragma once

#include <optional>

#include "engine/navigation/NavMesh.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

class Crowd;

/// Walks its object over the navigation mesh and turns it, about the vertical, the way it goes.
///
/// Fields may change at any time and count from the next navigation update on. If somebody else moves the object, the
/// agent goes on from there. Everything is harmless on an agent that is off or off the mesh: it just stands.
class NavAgent : public Component {
public:
    /// An agent that is at most this far from the mesh is put onto it.
    static constexpr float PlacingReach = 1.5f;

    AgentType type = AgentType::Walker;
    AreaMask areas = AllAreas;  ///< where it may go
    float radius = 0.5f;        ///< kept free of other agents and of obstacles
    float height = 2;
    float speed = 3.5f;      ///< at most, in units a second
    float acceleration = 8;  ///< units a second, each second; it brakes at the same rate, in time to stop at its goal
    float turnSpeed = 120;   ///< degrees a second; 0 leaves the rotation alone
    int priority = 50;       ///< it makes way for equal and lower numbers only: bosses have 0
    bool stopped = false;    ///< halts it at once and keeps the destination; others can still push it aside
    Vec3 velocity;           ///< written by each update; may be set

    /// Sets out for a point, or as far towards it as it can get. The way is searched in the next update, and
    /// again whenever a gate opens or closes. Switching the agent off forgets the point.
    void GoTo(const Vec3& point);
    WayState Way() const { return way; }
    /// Where the walk will end: while searching, the point asked for; without a way, where the agent stands.
    /// So whoever waits to come near it neither arrives early nor waits for ever.
    Vec3 Destination() const;

    /// Puts the object at a point at once, on the mesh if that is in reach, and forgets the way. Answers `IsOnMesh`.
    bool PlaceAt(const Vec3& point);
    /// False while it is off.
    bool IsOnMesh();

    static void Describe(ClassList<NavAgent>& it);

    /// The frame's navigation update: gates, ways, then one step of every agent.
    static void StepAll();

private:
    void OnEnable() override;
    void OnDisable() override;

    bool IsSeatCurrent() const;
    void TakeSeat();
    void LeaveSeat();
    void ForgetWay();
    void Search();
    void PrepareStep();
    float SafeSpeed() const;
    void FollowCrowd(float seconds);

    std::optional<Vec3> goal;  ///< the point asked for
    Vec3 destination;
    WayState way = WayState::NoWay;
    bool needsSearch = false;

    Ref<Crowd> crowd;  ///< none while it is off the mesh, and once that mesh is gone
    int seat = 0;
    // What the seat was taken for: when one of these differs, the agent needs a new one.
    Vec3 seatPosition;
    AreaMask seatAreas = AllAreas;
    int seatGateChanges = 0;
};

}  // namespace engine
