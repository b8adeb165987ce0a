#include "engine/view/Triangles.hpp"

#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/Trail.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/view/Eye.hpp"

namespace engine {
namespace {

constexpr std::array<Vec2, 4> WholePicture{{{0, 0}, {1, 0}, {1, 1}, {0, 1}}};

/// A band keeps its width round a corner by reaching out, at most this many widths.
constexpr float LongestMitre = 2;
/// The last share of its life in which a particle fades.
constexpr float FadingShare = 0.5f;
/// A smaller particle may end at the floor in a straight line: nobody sees that.
constexpr float SmallRadius = 0.1f;
/// Over how much height one that lies on the floor fades toward it.
constexpr float LeastReach = 0.2f;

/// A particle round the eye would cover the view, and a burst of them flashes on all of it. So it shows in full
/// only from two radii on.
float ClearnessOf(const Vec3& centre, float radius, const Eye& eye) {
    return eye.isFlat ? 1 : Clamp01(glm::distance(centre, eye.position) / radius - 1);
}

/// What cuts leave of a quad; each adds a corner at most.
struct Face {
    std::array<Triangles::Vertex, 6> corners;
    std::size_t count = 0;
};

/// The part above a height, or with a `side` of -1 that below it.
Face Cut(const Face& face, float height, float side) {
    Face kept;
    for (std::size_t index = 0; index < face.count; ++index) {
        const Triangles::Vertex& from = face.corners[index];
        const Triangles::Vertex& to = face.corners[(index + 1) % face.count];
        const float fromOver = (from.position.y - height) * side, toOver = (to.position.y - height) * side;
        if (fromOver >= 0) kept.corners[kept.count++] = from;
        if (fromOver * toOver >= 0) continue;
        const float share = fromOver / (fromOver - toOver);
        kept.corners[kept.count++] = {glm::mix(from.position, to.position, share), glm::mix(from.uv, to.uv, share),
                                      from.colour};
    }
    return kept;
}

}  // namespace

void Triangles::AddCorners(const std::array<Vertex, 4>& corners) {
    vertices.insert(vertices.end(), {corners[0], corners[1], corners[2], corners[0], corners[2], corners[3]});
}

void Triangles::AddQuad(const std::array<Vec3, 4>& corners, const std::array<Vec2, 4>& texture, const Colour& colour) {
    AddCorners({{{corners[0], texture[0], colour},
                 {corners[1], texture[1], colour},
                 {corners[2], texture[2], colour},
                 {corners[3], texture[3], colour}}});
}

void Triangles::AddFadingToFloor(const std::array<Vec3, 4>& corners, const Colour& colour, float floor, float reach) {
    Face whole{.count = corners.size()};
    for (std::size_t index = 0; index < corners.size(); ++index)
        whole.corners[index] = {corners[index], WholePicture[index], colour};
    const Face shown = Cut(whole, floor, 1);
    for (const Face& part : {Cut(shown, floor + reach, -1), Cut(shown, floor + reach, 1)}) {
        for (std::size_t last = 2; last < part.count; ++last) {
            for (const std::size_t index : {std::size_t{0}, last - 1, last}) {
                Vertex& corner = vertices.emplace_back(part.corners[index]);
                corner.colour.a *= Clamp01((corner.position.y - floor) / reach);
            }
        }
    }
}

void Triangles::Add(const Line& line, const Eye& eye) {
    if (line.points.size() < 2) return;
    band.clear();
    const std::size_t steps = line.isClosed ? line.points.size() : line.points.size() - 1;
    for (std::size_t step = 0; step <= steps; ++step) {
        const float share = static_cast<float>(step) / static_cast<float>(steps);
        band.push_back({line.WorldPoint(step % line.points.size()), Lerp(line.startWidth, line.endWidth, share),
                        Tinted(Blend(line.startColour, line.endColour, share), line.colour), share});
    }
    AddBand(line.isClosed, eye);
}

void Triangles::Add(const Trail& trail, const Eye& eye) {
    if (trail.Marks().empty()) return;
    band.clear();
    const auto add = [&](const Trail::Mark& mark) {
        const float share = Clamp01(mark.age / trail.time);
        band.push_back({mark.position, Lerp(trail.startWidth, trail.endWidth, share),
                        Tinted(Blend(trail.startColour, trail.endColour, share), trail.colour), share});
    };
    for (const Trail::Mark& mark : trail.Marks()) add(mark);
    // The object may have moved after the trail's step.
    if (trail.Object().Position() != band.back().position) add({trail.Object().Position()});
    AddBand(false, eye);
}

void Triangles::AddBand(bool isClosed, const Eye& eye) {
    Vec3 fromSide = HalfWidthAt(0, isClosed, eye);
    for (std::size_t index = 1; index < band.size(); ++index) {
        const BandPoint& from = band[index - 1];
        const BandPoint& to = band[index];
        const Vec3 toSide = HalfWidthAt(index, isClosed, eye);
        AddCorners({{{from.position - fromSide, {from.share, 0}, from.colour},
                     {to.position - toSide, {to.share, 0}, to.colour},
                     {to.position + toSide, {to.share, 1}, to.colour},
                     {from.position + fromSide, {from.share, 1}, from.colour}}});
        fromSide = toSide;
    }
}

// A closed band's last point is its first again.
Vec3 Triangles::HalfWidthAt(std::size_t index, bool isClosed, const Eye& eye) const {
    const std::size_t last = band.size() - 1;
    const Vec3& here = band[index].position;
    const Vec3& before = band[index > 0 ? index - 1 : isClosed ? last - 1 : 0].position;
    const Vec3& after = band[index < last ? index + 1 : isClosed ? 1 : last].position;

    const Vec3 sideBefore = Normalised(glm::cross(here - before, eye.SeenFrom(here)));
    const Vec3 sideAfter = Normalised(glm::cross(after - here, eye.SeenFrom(here)));
    const Vec3 side = Normalised(sideBefore + sideAfter);
    const float narrowing = std::max({glm::dot(side, sideBefore), glm::dot(side, sideAfter), 1 / LongestMitre});
    return side * (band[index].width / 2 / narrowing);
}

void Triangles::Add(const Particles& system, const Eye& eye) {
    const bool isOwn = system.space == Space::Own;
    const Vec3 origin = isOwn ? system.Object().Position() : Vec3();
    const Quat turn = isOwn ? system.Object().Rotation() : Quat();
    for (const Particle& particle : system.Live()) {
        const float spent = Clamp01(particle.age / (particle.age + particle.life));
        const float radius = particle.size * Lerp(1, system.growth, spent) / 2;
        const Vec3 place = origin + turn * particle.position;
        const Vec3 centre = system.nearer > 0 ? place + Normalised(eye.SeenFrom(place)) * system.nearer : place;

        const Quat facing = eye.rotation * AroundAxis(-particle.rotation, Axis::Forward);
        Vec3 right = facing * Axis::Right * radius;
        Vec3 up = facing * Axis::Up * radius;
        if (system.stretch > 0 && particle.velocity != Vec3()) {
            right = Normalised(turn * particle.velocity) * (radius * system.stretch);
            up = Normalised(glm::cross(right, eye.SeenFrom(centre))) * radius;
        }
        const float strength = system.fades ? Clamp01((1 - spent) / FadingShare) : 1;
        const float clearness = ClearnessOf(centre, radius, eye);
        const Colour shade = particle.colour.WithAlpha(particle.colour.a * strength * clearness);
        const std::array<Vec3, 4> corners{centre - right - up, centre + right - up, centre + right + up,
                                          centre - right + up};
        const float height = centre.y - eye.floorHeight;
        const bool isInFloor = height >= 0 && height < std::abs(right.y) + std::abs(up.y);
        if (isInFloor && radius > SmallRadius) {
            AddFadingToFloor(corners, shade, eye.floorHeight, std::min(std::max(height, LeastReach), radius / 2));
        } else {
            AddQuad(corners, WholePicture, shade);
        }
    }
}

}  // namespace engine
