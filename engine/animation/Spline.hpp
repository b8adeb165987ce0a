#pragma once

#include <vector>

#include "engine/core/Math.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

/// A smooth way through points. A *share* is a place on it: 0 to 1 of its length, and held to that.
/// Without nodes it is its object's position.
class Spline : public Component {
public:
    /// In its object's space.
    const std::vector<Vec3>& Nodes() const { return nodes; }
    void SetNodes(std::vector<Vec3> newNodes);
    /// Throws for an index past the end.
    void SetNode(std::size_t index, const Vec3& node);

    /// Whether it leads from the last node back to the first.
    void SetClosed(bool closed);

    /// In its object's space.
    float Length() const { return Distances().back(); }
    Vec3 LocalPositionAt(float share) const { return PointAt(NodeNumberAt(share)); }

    Vec3 PositionAt(float share) const { return Object().ToWorld(LocalPositionAt(share)); }
    /// In the world: forward along the way, and up as near its object's as can be.
    Quat OrientationAt(float share) const;

    static void Describe(ClassList<Spline>& it);

private:
    int SpanCount() const;
    const Vec3& Node(int index) const;
    // A node number of 1.5 lies halfway between the nodes 1 and 2.
    Vec3 PointAt(float nodeNumber) const;
    float NodeNumberAt(float share) const;
    const std::vector<float>& Distances() const;

    std::vector<Vec3> nodes;
    bool isClosed = false;
    mutable std::vector<float> distances;  ///< from the start, at even steps of the node number; empty when stale
};

}  // namespace engine
