/*
 * Builds simple meshes in code, once per shape, and puts larger meshes together from copies of
 * them. MeshOf looks in a shared map and has Build fill an entry that is still empty; Build lays
 * squares for the flat shapes and spins an outline about y for the round ones. AddPart copies such
 * a mesh, scaled, turned and moved, to the end of the caller's mesh, and keeps its colours, and
 * its skins if it has them, as long as its positions.
 */
#include "engine/drawing/Shape.hpp"

#include <algorithm>
#include <map>
#include <span>

#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

constexpr std::uint32_t StepsRound = 24;
constexpr int StepsFromPole = 6;

Static<std::map<Shape, Held<Mesh>>> sharedMeshes;

std::uint32_t VertexCount(const Mesh& mesh) { return static_cast<std::uint32_t>(mesh.positions.size()); }

void AddVertex(Mesh& mesh, const Vec3& position, const Vec3& normal, const Vec2& uv) {
    mesh.positions.push_back(position);
    mesh.normals.push_back(normal);
    mesh.uvs.push_back(uv);
}

/// Corners as seen from the front.
void JoinCorners(Mesh& mesh, std::uint32_t lowLeft, std::uint32_t lowRight, std::uint32_t highLeft,
                 std::uint32_t highRight) {
    Mesh::Triangles& triangles = mesh.subMeshes.front();
    triangles.insert(triangles.end(), {lowLeft, highLeft, highRight, lowLeft, highRight, lowRight});
}

void AddSquare(Mesh& mesh, const Vec3& centre, const Vec3& normal) {
    // Up is parallel to a normal along y, and their cross product would be zero.
    const Vec3 up = normal.y == 0 ? Axis::Up : Axis::Forward;
    const Vec3 right = glm::cross(normal, up);
    const std::uint32_t first = VertexCount(mesh);
    for (const Vec2& uv : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)})
        AddVertex(mesh, centre + right * (uv.x - 0.5f) + up * (uv.y - 0.5f), normal, uv);
    JoinCorners(mesh, first, first + 1, first + 2, first + 3);
}

/// A point of an outline that is spun about y: x is the distance from that axis.
struct OutlinePoint {
    Vec2 place;
    Vec2 normal;
};

/// The outline runs from the bottom up.
void AddSpun(Mesh& mesh, std::span<const OutlinePoint> outline) {
    const float bottom = outline.front().place.y;
    const float height = outline.back().place.y - bottom;
    for (const auto& [place, normal] : outline) {
        // Only the first ring finds the mesh empty, so nothing may be added to it before the
        // outline.
        const bool joinsRingBelow = VertexCount(mesh) > 0;
        // A ring has 25 vertices: the last lies on the first but has u = 1 instead of 0, so that
        // the picture closes.
        for (std::uint32_t step = 0; step <= StepsRound; ++step) {
            const float share = static_cast<float>(step) / StepsRound;
            const Vec3 outward(std::cos(2 * Pi * share), 0, std::sin(2 * Pi * share));
            const std::uint32_t added = VertexCount(mesh);
            AddVertex(mesh, outward * place.x + Axis::Up * place.y, outward * normal.x + Axis::Up * normal.y,
                      {share, (place.y - bottom) / height});
            // Rings are 25 vertices apart. At step 1 of the second ring `added` is 26, and the
            // corners are 0 and 1 below, 25 and 26 above.
            if (joinsRingBelow && step > 0)
                JoinCorners(mesh, added - StepsRound - 2, added - StepsRound - 1, added - 1, added);
        }
    }
}

/// Two half spheres, `gap` apart.
std::vector<OutlinePoint> RoundedOutline(float gap) {
    std::vector<OutlinePoint> outline;
    for (const int half : {0, 1}) {
        for (int step = 0; step <= StepsFromPole; ++step) {
            // Runs from 0 at the bottom pole to Pi at the top. Both halves contain the equator, so
            // that `gap` can part them: a gap of 1 gives a height of 0.5 + 1 + 0.5 = 2.
            const float angle = Pi / 2 * static_cast<float>(half * StepsFromPole + step) / StepsFromPole;
            const Vec2 normal(std::sin(angle), -std::cos(angle));
            outline.push_back({normal / 2.f + Vec2(0, half == 0 ? -gap / 2 : gap / 2), normal});
        }
    }
    return outline;
}

// Each rim stands twice, once with the normal of the cap and once with that of the side, which
// keeps the edge sharp.
constexpr OutlinePoint CylinderOutline[] = {{{0, -0.5f}, {0, -1}},  {{0.5f, -0.5f}, {0, -1}}, {{0.5f, -0.5f}, {1, 0}},
                                            {{0.5f, 0.5f}, {1, 0}}, {{0.5f, 0.5f}, {0, 1}},   {{0, 0.5f}, {0, 1}}};

void AddBox(Mesh& mesh) {
    for (const Vec3& axis : {Axis::Right, Axis::Up, Axis::Forward}) {
        AddSquare(mesh, axis / 2.f, axis);
        AddSquare(mesh, -axis / 2.f, -axis);
    }
}

Held<Mesh> Build(Shape shape) {
    const auto mesh = Held<Mesh>::Make();
    mesh->name = NameOf(shape);
    // JoinCorners writes to the front sub mesh, so it must exist before a shape is added.
    mesh->subMeshes.resize(1);
    switch (shape) {
    case Shape::None: break;
    case Shape::Box: AddBox(*mesh); break;
    case Shape::Sphere: AddSpun(*mesh, RoundedOutline(0)); break;
    case Shape::Capsule: AddSpun(*mesh, RoundedOutline(1)); break;
    case Shape::Cylinder: AddSpun(*mesh, CylinderOutline); break;
    case Shape::Quad: AddSquare(*mesh, {}, -Axis::Forward); break;
    }
    return mesh;
}

/// Gives the vertices before `end` that follow no bone yet to this one.
void SkinUpTo(Mesh& mesh, std::size_t end, const std::string& bone) {
    if (mesh.skins.size() >= end) return;
    const auto index = std::ranges::find(mesh.boneNames, bone) - mesh.boneNames.begin();
    // An index equal to the count means that the name was not found; appending it gives it just
    // that index.
    if (index == std::ssize(mesh.boneNames)) mesh.boneNames.push_back(bone);
    mesh.skins.resize(end, {.bones = {Saturated<std::uint8_t>(index)}});
}

}  // namespace

void ShapePart::Describe(ClassList<ShapePart>& it) { FIELDS(shape, centre, rotation, scale, colour, subMesh, bone); }

Held<Mesh> MeshOf(Shape shape) {
    if (shape == Shape::None) return nullptr;
    // An entry that is new in the map holds nothing yet. Callers share the mesh, so a change to it
    // would show in every use of the shape.
    Held<Mesh>& mesh = (*sharedMeshes)[shape];
    if (!mesh) mesh = Build(shape);
    return mesh;
}

void AddPart(Mesh& mesh, const ShapePart& part) {
    const Held<Mesh> source = MeshOf(part.shape);
    if (!source) return;

    if (mesh.subMeshes.size() <= part.subMesh) mesh.subMeshes.resize(part.subMesh + 1u);
    const std::uint32_t first = VertexCount(mesh);
    for (const std::uint32_t corner : source->subMeshes.front()) mesh.subMeshes[part.subMesh].push_back(first + corner);

    // Normals scale by the inverse; this is its multiple, which a flat part has too.
    const Vec3 normalScale(part.scale.y * part.scale.z, part.scale.x * part.scale.z, part.scale.x * part.scale.y);
    for (std::size_t vertex = 0; vertex < source->positions.size(); ++vertex) {
        AddVertex(mesh, part.centre + part.rotation * (source->positions[vertex] * part.scale),
                  part.rotation * Normalised(source->normals[vertex] * normalScale), source->uvs[vertex]);
    }
    // Only the vertices just added get this colour; the earlier ones keep theirs.
    mesh.colours.resize(mesh.positions.size(), part.colour);
    // Skins begin with the first part that names a bone. After a box of 24 vertices without one, a
    // box on "arm" gives vertices 0 to 23 the empty name at index 0, and 24 to 47 "arm" at index
    // 1.
    if (!part.bone.empty() || !mesh.skins.empty()) {
        SkinUpTo(mesh, first, "");
        SkinUpTo(mesh, mesh.positions.size(), part.bone);
    }
    mesh.Changed();
}

}  // namespace engine
