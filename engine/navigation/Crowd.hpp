#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/core/Ref.hpp"
#include "engine/navigation/Ground.hpp"

class dtCrowd;

namespace engine {

/// Steers the agents of one ground along their ways and round each other. All points are the world's.
class Crowd : public Tracked {
public:
    /// Agents and posts together.
    static constexpr int SeatCount = 256;

    /// How an agent moves in the next step. What is negative or not a number counts as 0.
    struct Gait {
        float radius, height, speed, acceleration;
        int priority;
        Vec3 velocity;
    };

    explicit Crowd(Ground& walkedOn);
    ~Crowd() override;

    Ground& GetGround() const { return ground; }
    bool IsEmpty() const { return members.empty(); }

    /// A seat for an agent at a point of the mesh; none, with a log line, when there is no room.
    std::optional<int> Join(const Vec3& position, AreaMask areas);
    void Leave(int seat);
    void Set(int seat, const Gait& gait);
    /// Searches a way, which the agent follows from then on.
    Route Send(int seat, const Vec3& goal);
    Vec3 Position(int seat) const;
    Vec3 Velocity(int seat) const;

    /// Something that all make way for and nobody can push, for the next step only.
    void PutPost(const Vec3& foot, float radius, float height);
    void Step(float seconds);

private:
    std::optional<std::uint8_t> FilterOf(AreaMask areas);

    Ground& ground;
    std::unique_ptr<dtCrowd> library;
    std::vector<AreaMask> filters;  ///< the areas of each of the library's filters that is in use
    std::vector<int> members;       ///< the seats of agents
    std::vector<int> posts;         ///< the seats of posts, falling
    std::array<int, SeatCount> priorities{};
};

}  // namespace engine
