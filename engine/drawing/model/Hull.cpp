#include "engine/drawing/model/Hull.hpp"

#include <algorithm>
#include <numeric>

#include "engine/core/Random.hpp"

namespace engine {
namespace {

using Outline = std::vector<Vec2>;

constexpr int FewestCoarseSides = 4;
/// The heights of a ball's rings, as angles in radians, and how much wider than a true sphere makes it look as large.
constexpr float BallLatitudes[] = {-1.25f, -0.45f, 0.45f, 1.25f};
constexpr float BallBulge = 1.1f;

/// Above 0 when the way from `a` through `b` to `c` bends to the left.
float Bend(const Vec2& a, const Vec2& b, const Vec2& c) {
    return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

Outline Anticlockwise(Outline outline) {
    float area = 0;
    for (std::size_t at = 0; at < outline.size(); ++at)
        area += Bend({}, outline[at], outline[(at + 1) % outline.size()]);
    if (area < 0) std::ranges::reverse(outline);
    return outline;
}

/// Whether the triangle bends outward and holds no other point that is left.
bool IsEar(const Outline& outline, const Hull::Triangle& corners, const std::vector<std::size_t>& left) {
    const Vec2 &a = outline[corners[0]], &b = outline[corners[1]], &c = outline[corners[2]];
    return Bend(a, b, c) >= 0 && std::ranges::none_of(left, [&](std::size_t other) {
               const Vec2& point = outline[other];
               return point != a && point != b && point != c && Bend(a, b, point) >= 0 && Bend(b, c, point) >= 0 &&
                      Bend(c, a, point) >= 0;
           });
}

/// Cuts off one ear after the other. An outline that crosses itself runs out of ears, and keeps a hole.
std::vector<Hull::Triangle> LidOf(const Outline& outline) {
    std::vector<std::size_t> left(outline.size());
    std::iota(left.begin(), left.end(), 0);
    std::vector<Hull::Triangle> lid;
    for (std::size_t misses = 0; left.size() > 2 && misses < left.size();) {
        const Hull::Triangle corners{left[0], left[1], left[2]};
        if (IsEar(outline, corners, left)) {
            lid.push_back(corners);
            left.erase(left.begin() + 1);
            misses = 0;
        } else {
            std::rotate(left.begin(), left.begin() + 1, left.end());
            ++misses;
        }
    }
    return lid;
}

/// The outline, whose points are (z, y), at one x and drawn in by `inset`.
Hull::Ring RingOf(const Outline& outline, float x, float inset) {
    Hull::Ring ring;
    const std::size_t count = outline.size();
    for (std::size_t at = 0; at < count; ++at) {
        const Vec2 before = Normalised(outline[at] - outline[(at + count - 1) % count]);
        const Vec2 after = Normalised(outline[(at + 1) % count] - outline[at]);
        // Held short at a sharp corner, where a true mitre would shoot far out.
        const Vec2 mitre = (before + after) / std::max(1 + glm::dot(before, after), 0.5f);
        const Vec2 point = outline[at] + Vec2(-mitre.y, mitre.x) * inset;
        ring.emplace_back(x, point.y, point.x);
    }
    return ring;
}

Hull Extruded(const Outline& given, float width, float bevel) {
    const Outline outline = Anticlockwise(given);
    const float side = width / 2;
    Hull hull{.rings = {RingOf(outline, -side, bevel), RingOf(outline, side, bevel)},
              .lid = LidOf(outline),
              .isBevelled = bevel > 0};
    if (hull.isBevelled)
        hull.rings.insert(hull.rings.begin() + 1, {RingOf(outline, bevel - side, 0), RingOf(outline, side - bevel, 0)});
    return hull;
}

/// Narrows the hull toward its top, along the axes that are 1 in `axes`.
Hull Tapered(Hull hull, float taper, const Vec3& axes) {
    const auto [lowest, highest] = std::ranges::minmax(hull.rings[1], {}, &Vec3::y);
    if (taper == 1 || lowest.y == highest.y) return hull;
    for (Hull::Ring& ring : hull.rings) {
        for (Vec3& corner : ring) corner *= 1.f + axes * (taper - 1) * (corner.y - lowest.y) / (highest.y - lowest.y);
    }
    return hull;
}

Hull BoxHull(const ModelSolid& box, float wantedBevel) {
    const Vec3 half = glm::abs(box.size) / 2.f;
    const float cut = std::min({wantedBevel, half.x, half.y, half.z});
    const float y = half.y;
    const float z = half.z;
    const Outline outline = cut > 0 ? Outline{{cut - z, -y}, {z - cut, -y}, {z, cut - y},  {z, y - cut},
                                              {z - cut, y},  {cut - z, y},  {-z, y - cut}, {-z, cut - y}}
                                    : Outline{{-z, -y}, {z, -y}, {z, y}, {-z, y}};
    return Tapered(Extruded(outline, 2 * half.x, cut), box.taper, {1, 0, 1});
}

Hull SlabHull(const ModelSolid& slab, float wantedBevel) {
    const float width = std::abs(slab.size.x);
    const Outline outline(slab.points.begin(), slab.points.end());
    return Tapered(Extruded(outline, width, std::min(wantedBevel, width / 2)), slab.taper, Axis::Right);
}

/// Collects the rings of a round solid.
class RoundHull {
public:
    explicit RoundHull(int sideCount) : sides(static_cast<std::size_t>(sideCount)) {
        for (std::size_t corner = 1; corner + 1 < sides; ++corner) hull.lid.push_back({0, corner, corner + 1});
    }

    /// An ellipse by its centre and two radii.
    void Add(const Vec3& centre, const Vec3& across, const Vec3& along) {
        Hull::Ring& ring = hull.rings.emplace_back();
        for (std::size_t corner = 0; corner < sides; ++corner) {
            const float angle = 2 * Pi * (static_cast<float>(corner) + 0.5f) / static_cast<float>(sides);
            ring.push_back(centre + across * std::sin(angle) + along * std::cos(angle));
        }
    }

    Hull hull;

private:
    std::size_t sides;
};

Hull LoftHull(const ModelSolid& loft, int sides) {
    RoundHull round(sides);
    for (const Vec4& ring : loft.points) round.Add({0, ring.x, ring.w}, Axis::Right * ring.y, Axis::Forward * ring.z);
    return std::move(round.hull);
}

Hull BallHull(const ModelSolid& ball, int sides) {
    RoundHull round(sides);
    const Vec3 radii = ball.size / 2.f;
    for (const float latitude : BallLatitudes) {
        const Vec3 reach = radii * std::cos(latitude) * BallBulge;
        round.Add(Axis::Up * radii * std::sin(latitude), Axis::Right * reach, Axis::Forward * reach);
    }
    return std::move(round.hull);
}

Hull PipeHull(const ModelSolid& pipe, int sides) {
    RoundHull round(sides);
    const std::vector<Vec4>& path = pipe.points;
    // Carried from ring to ring, so that the pipe does not twist; a little askew, so that no path runs along it.
    Vec3 across(1, 0.013f, 0.021f);
    for (std::size_t at = 0; at < path.size(); ++at) {
        const Vec3 way = Normalised(Vec3(path[std::min(at + 1, path.size() - 1)] - path[at == 0 ? 0 : at - 1]));
        across = Normalised(across - way * glm::dot(across, way));
        round.Add(path[at], across * path[at].w, glm::cross(way, across) * path[at].w);
    }
    return std::move(round.hull);
}

/// Six times the volume, below 0 for a hull whose faces look inward.
float SignedVolume(const Hull& hull) {
    const Vec3 origin = hull.rings.front().front();
    const auto under = [&](const Vec3& a, const Vec3& b, const Vec3& c) {
        return glm::dot(a - origin, glm::cross(b - origin, c - origin));
    };
    float volume = 0;
    for (std::size_t band = 0; band + 1 < hull.rings.size(); ++band) {
        const Hull::Ring &from = hull.rings[band], &to = hull.rings[band + 1];
        for (std::size_t at = 0; at < from.size(); ++at) {
            const std::size_t next = (at + 1) % from.size();
            volume += under(from[at], from[next], to[next]) + under(from[at], to[next], to[at]);
        }
    }
    const Hull::Ring &first = hull.rings.front(), &last = hull.rings.back();
    for (const auto& [a, b, c] : hull.lid)
        volume += under(first[c], first[b], first[a]) + under(last[a], last[b], last[c]);
    return volume;
}

}  // namespace

Hull Hull::Of(const ModelSolid& solid, bool isCoarse) {
    const float bevel = isCoarse ? 0 : std::max(solid.bevel, 0.f);
    const int sides = isCoarse ? std::max(solid.sides * 2 / 3, std::min(solid.sides, FewestCoarseSides)) : solid.sides;
    switch (solid.kind) {
    case ModelSolid::Kind::Box: return BoxHull(solid, bevel);
    case ModelSolid::Kind::Slab: return SlabHull(solid, bevel);
    case ModelSolid::Kind::Loft: return LoftHull(solid, sides);
    case ModelSolid::Kind::Pipe: return PipeHull(solid, sides);
    case ModelSolid::Kind::Ball: break;
    }
    return BallHull(solid, sides);
}

void Hull::Roughen(const ModelSolid& solid, Random& chance) {
    bool isTooth = false;
    for (Vec3& corner : rings.back()) {
        corner.y -= solid.rag * (isTooth ? chance.Real(0.5f, 1.5f) : chance.Real(-0.3f, 0));
        isTooth = !isTooth;
    }
    if (solid.rough == 0) return;
    for (Ring& ring : rings) {
        for (Vec3& corner : ring) {
            for (int axis = 0; axis < 3; ++axis) corner[axis] += chance.Real(-solid.rough, solid.rough);
        }
    }
}

void Hull::Place(const Mat4& place) {
    for (Ring& ring : rings) {
        for (Vec3& corner : ring) corner = place * Vec4(corner, 1);
    }
    if (SignedVolume(*this) >= 0) return;
    for (Ring& ring : rings) std::ranges::reverse(ring);
    const std::size_t last = rings.front().size() - 1;
    for (Triangle& corners : lid) corners = {last - corners[2], last - corners[1], last - corners[0]};
}

}  // namespace engine
