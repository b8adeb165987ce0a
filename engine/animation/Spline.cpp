/*
 * Runs a smooth curve through nodes and finds places on it by share of length. `Distances`
 * measures the curve in small steps and keeps the table; `NodeNumberAt` searches it to turn a
 * share into a node number, and `PointAt` turns that into a point. Whatever changes the nodes or
 * closes the curve must clear the table, or shares would follow the old shape.
 */
#include "engine/animation/Spline.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"

namespace engine {
namespace {

constexpr int StepsPerSpan = 16;

/// The curve from `from` to `to` that passes each of them in the direction from its one neighbour to the other.
Vec3 CatmullRom(const Vec3& before, const Vec3& from, const Vec3& to, const Vec3& after, float share) {
    const Vec3 linear = to - before;
    const Vec3 square = 2.f * before - 5.f * from + 4.f * to - after;
    const Vec3 cubic = 3.f * (from - to) + after - before;
    return from + 0.5f * share * (linear + share * (square + share * cubic));
}

}  // namespace

void Spline::Describe(ClassList<Spline>& it) { FIELDS(nodes, isClosed); }

void Spline::SetNodes(std::vector<Vec3> newNodes) {
    nodes = std::move(newNodes);
    distances.clear();
}

void Spline::SetNode(std::size_t index, const Vec3& node) {
    nodes.at(index) = node;
    distances.clear();
}

void Spline::SetClosed(bool closed) {
    isClosed = closed;
    distances.clear();
}

Quat Spline::OrientationAt(float share) const {
    constexpr float Reach = 0.01f;
    const float here = NodeNumberAt(share);
    // The direction comes from two points a hundredth of a span to each side. An open curve stops
    // at its ends, a closed one runs on across the seam.
    const Vec3 behind = PointAt(isClosed ? here - Reach : std::max(here - Reach, 0.f));
    const Vec3 ahead = PointAt(isClosed ? here + Reach : std::min(here + Reach, static_cast<float>(SpanCount())));
    return Facing(Normalised(Object().ToWorld(ahead) - Object().ToWorld(behind)), Object().Up());
}

int Spline::SpanCount() const {
    const int count = static_cast<int>(nodes.size());
    // Four nodes make three spans, or four when the last leads back to the first.
    return isClosed ? count : std::max(count - 1, 0);
}

const Vec3& Spline::Node(int index) const {
    const int count = static_cast<int>(nodes.size());
    // On a closed curve of 4 nodes, index -1 becomes 3. The second remainder is needed because the
    // first keeps the minus sign. An open curve repeats its end node instead.
    return nodes[static_cast<std::size_t>(isClosed ? (index % count + count) % count
                                                   : std::clamp(index, 0, count - 1))];
}

Vec3 Spline::PointAt(float nodeNumber) const {
    if (nodes.empty()) return {};
    const int span = Whole<int>(std::floor(nodeNumber));
    return CatmullRom(Node(span - 1), Node(span), Node(span + 1), Node(span + 2), glm::fract(nodeNumber));
}

float Spline::NodeNumberAt(float share) const {
    // `Length` also fills the table that is searched below, so it has to be called first.
    const float wanted = std::min(share, 1.f) * Length();
    if (!(wanted > 0)) return 0;
    const auto reached = std::lower_bound(distances.begin(), distances.end(), wanted);
    // The table starts at 0 and ends at the length, so a wanted distance above 0 has an entry
    // before it and one at or past it. With entries 0, 2 and 4, a distance of 3 is half a step
    // short of entry 2, which gives 1.5 / 16.
    const float stepsShort = (*reached - wanted) / (*reached - reached[-1]);
    return (static_cast<float>(reached - distances.begin()) - stepsShort) / StepsPerSpan;
}

const std::vector<float>& Spline::Distances() const {
    if (!distances.empty()) return distances;
    // Stays the only entry when there are no spans, so the length is then 0.
    distances.push_back(0);
    Vec3 last = PointAt(0);
    for (int step = 1; step <= SpanCount() * StepsPerSpan; ++step) {
        const Vec3 point = PointAt(static_cast<float>(step) / StepsPerSpan);
        distances.push_back(distances.back() + glm::distance(last, point));
        last = point;
    }
    return distances;
}

}  // namespace engine
