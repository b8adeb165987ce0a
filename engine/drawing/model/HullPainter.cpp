/*
 * Turns the rings and lids of a hull into triangles with flat shades. Paint goes through the bands
 * and then both ends; a face gets its colour from Shaded, on a band perhaps changed by
 * MaybeStained, and AddFace writes it. AddFace fills the vertex lists in step, because one index
 * serves them all. The shades are drawn from `chance` in the order of painting, so another order
 * changes the look.
 */
#include "engine/drawing/model/HullPainter.hpp"

#include <algorithm>

namespace engine {
namespace {

/// Two triangles whose normals agree this well are one face, and share their corners.
constexpr float SamePlane = 0.9999f;

Vec3 FaceNormal(const Vec3& a, const Vec3& b, const Vec3& c) {
    const Vec3 normal = glm::cross(b - a, c - a);
    const float length = glm::length(normal);
    // A triangle without area gives zero instead of a division by zero, and AddFace leaves it out.
    return length > 0 ? normal / length : Vec3();
}

Vec2 PlaceInPicture(const Vec3& corner, const Vec3& normal) {
    const Vec3 share = glm::abs(normal);
    // Drops the axis that the normal follows most: a floor, with normal (0, 1, 0), takes its place
    // from x and z.
    if (share.y > share.x && share.y > share.z) return {corner.x, corner.z};
    return share.x > share.z ? Vec2(corner.z, corner.y) : Vec2(corner.x, corner.y);
}

}  // namespace

void HullPainter::Paint(const Hull& hull) {
    for (std::size_t band = 0; band + 1 < hull.rings.size(); ++band) PaintBand(hull, band);

    const Hull::Ring &first = hull.rings.front(), &last = hull.rings.back();
    // Drawn once for each end, so that all triangles of a lid have the same shade.
    const ModelPaint firstPaint = Shaded(bands.front(), 1);
    const ModelPaint lastPaint = Shaded(bands.back(), 1);
    for (const auto& [a, b, c] : hull.lid) {
        AddFace({first[c], first[b], first[a]}, firstPaint);
        AddFace({last[a], last[b], last[c]}, lastPaint);
    }
}

void HullPainter::PaintBand(const Hull& hull, std::size_t band) {
    const Hull::Ring &from = hull.rings[band], &to = hull.rings[band + 1];
    // A bevelled hull has four rings and so three bands, of which 0 and 2 are the bevels.
    const bool isBevel = hull.isBevelled && band != 1;
    for (std::size_t at = 0; at < from.size(); ++at) {
        const std::size_t next = (at + 1) % from.size();
        const Vec3 &a = from[at], &b = from[next], &c = to[next], &d = to[at];
        // The last paint serves the bands beyond the list: two paints on four bands give 0, 1, 1,
        // 1.
        const ModelPaint paint = Shaded(bands[std::min(band, bands.size() - 1)], isBevel ? wear : 1);
        // A possible stain splits the face, so that each half is stained by its own chance. A half
        // without area has a zero normal, which fails this test too.
        if (stain <= 0 && glm::dot(FaceNormal(a, b, c), FaceNormal(a, c, d)) > SamePlane) {
            AddFace({a, b, c, d}, paint);
            continue;
        }
        AddFace({a, b, c}, MaybeStained(paint));
        AddFace({a, c, d}, MaybeStained(paint));
    }
}

ModelPaint HullPainter::Shaded(ModelPaint paint, float brightness) {
    const float factor = brightness * (1 + chance.Real(-mottle, mottle));
    paint.colour = {paint.colour.r * factor, paint.colour.g * factor, paint.colour.b * factor, paint.colour.a};
    return paint;
}

ModelPaint HullPainter::MaybeStained(ModelPaint paint) {
    if (chance.Unit() < stain) paint.colour = Blend(paint.colour, blood, chance.Real(0.45f, 0.95f));
    return paint;
}

void HullPainter::AddFace(std::initializer_list<Vec3> corners, const ModelPaint& paint) {
    const Vec3 normal = FaceNormal(corners.begin()[0], corners.begin()[1], corners.begin()[2]);
    if (normal == Vec3()) return;

    const auto first = static_cast<std::uint32_t>(mesh.positions.size());
    for (const Vec3& corner : corners) {
        mesh.positions.push_back(corner);
        mesh.normals.push_back(normal);
        mesh.uvs.push_back(PlaceInPicture(corner, normal));
        mesh.colours.push_back(paint.colour);
        mesh.shines.push_back(paint.shines ? 1 : 0);
        mesh.skins.push_back({.bones = {bone}});
    }
    Mesh::Triangles& triangles = mesh.subMeshes[subMesh];
    // A fan from the first corner: four corners give 0, 1, 2 and 0, 2, 3.
    for (std::uint32_t corner = 1; corner + 1 < corners.size(); ++corner)
        triangles.insert(triangles.end(), {first, first + corner, first + corner + 1});
}

}  // namespace engine
