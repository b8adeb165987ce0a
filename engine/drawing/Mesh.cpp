#include "engine/drawing/Mesh.hpp"

#include <algorithm>

#include "engine/assets/ContentNode.hpp"
#include "engine/core/Error.hpp"
#include "engine/drawing/Shape.hpp"
#include "engine/drawing/model/ModelBuilder.hpp"

namespace engine {
namespace {

template <class Visit>
void ForEachTriangle(const Mesh& mesh, Visit visit) {
    for (const Mesh::Triangles& corners : mesh.subMeshes) {
        for (std::size_t at = 0; at + 2 < corners.size(); at += 3) visit(corners[at], corners[at + 1], corners[at + 2]);
    }
}

}  // namespace

void Mesh::Skin::Describe(ClassList<Skin>& it) { FIELDS(bones, weights); }

void Mesh::Describe(ClassList<Mesh>& it) { FIELDS(positions, normals, uvs, colours, skins, subMeshes, boneNames); }

void Mesh::Read(const ContentFile& file) {
    if (file.Path().ends_with(".model")) return ReadModel(*this, file);

    const ContentNode root = file.Json();
    root.ReadFields(*this, {"parts", "bindPoses"});
    for (const ContentNode& entry : root["parts"].Entries()) {
        if (ShapePart part; entry.Read(part)) AddPart(*this, part);
    }
    for (const ContentNode& entry : root["bindPoses"].Entries()) {
        std::array<Vec4, 4> columns;
        if (!entry.Read(columns)) Fail("a bind pose is damaged");
        bindPoses.emplace_back(columns[0], columns[1], columns[2], columns[3]);
    }
    if (const std::string fault = Fault(); !fault.empty()) Fail("{}", fault);
    if (normals.empty()) RecomputeNormals();
}

Held<Mesh> Mesh::Copy() const {
    const auto copy = Held<Mesh>::Make(*this);
    copy->coarse = nullptr;
    return copy;
}

void Mesh::Changed() {
    ++version;
    bounds.reset();
}

void Mesh::RecomputeNormals() {
    normals.assign(positions.size(), {});
    ForEachTriangle(*this, [this](std::uint32_t a, std::uint32_t b, std::uint32_t c) {
        // Left at its length, so that a large triangle counts for more.
        const Vec3 normal = glm::cross(positions.at(b) - positions.at(a), positions.at(c) - positions.at(a));
        for (const std::uint32_t corner : {a, b, c}) normals[corner] += normal;
    });
    for (Vec3& normal : normals) normal = Normalised(normal);
    Changed();
}

void Mesh::RecomputeTangents() {
    tangents.clear();
    Changed();
    if (normals.size() != positions.size() || uvs.size() != positions.size()) return;

    std::vector<Vec3> rights(positions.size());
    std::vector<Vec3> ups(positions.size());
    ForEachTriangle(*this, [&](std::uint32_t a, std::uint32_t b, std::uint32_t c) {
        const Vec3 toB = positions.at(b) - positions.at(a);
        const Vec3 toC = positions.at(c) - positions.at(a);
        const Vec2 uvToB = uvs[b] - uvs[a];
        const Vec2 uvToC = uvs[c] - uvs[a];
        const float sense = glm::sign(uvToB.x * uvToC.y - uvToC.x * uvToB.y);
        for (const std::uint32_t corner : {a, b, c}) {
            rights[corner] += (toB * uvToC.y - toC * uvToB.y) * sense;
            ups[corner] += (toC * uvToB.x - toB * uvToC.x) * sense;
        }
    });
    for (std::size_t vertex = 0; vertex < positions.size(); ++vertex) {
        const Vec3& normal = normals[vertex];
        const Vec3 right = Normalised(rights[vertex] - normal * glm::dot(normal, rights[vertex]));
        tangents.emplace_back(right, glm::dot(glm::cross(right, normal), ups[vertex]) < 0 ? -1.f : 1.f);
    }
}

const Mesh::Bounds& Mesh::GetBounds() const {
    if (!bounds) bounds = BoundsAfter(Quat());
    return *bounds;
}

Mesh::Bounds Mesh::BoundsAfter(const Quat& turn) const {
    const glm::mat3 turning = glm::mat3_cast(turn);
    Vec3 lowest = positions.empty() ? Vec3() : turning * positions.front();
    Vec3 highest = lowest;
    for (const Vec3& position : positions) {
        const Vec3 turned = turning * position;
        lowest = glm::min(lowest, turned);
        highest = glm::max(highest, turned);
    }
    return {(lowest + highest) / 2.f, highest - lowest};
}

std::string Mesh::Fault() const {
    const std::pair<const char*, std::size_t> lists[] = {{"normals", normals.size()}, {"tangents", tangents.size()},
                                                         {"uvs", uvs.size()},         {"colours", colours.size()},
                                                         {"shines", shines.size()},   {"skins", skins.size()}};
    for (const auto& [list, length] : lists) {
        if (length != 0 && length != positions.size())
            return fmt::format("{} {} for {} positions", length, list, positions.size());
    }
    if (!std::ranges::all_of(positions, [](const Vec3& position) { return IsFinite(position); }))
        return "a position is not a number";
    if (boneNames.size() > MostBones) return fmt::format("more than {} bones", MostBones);

    for (std::size_t index = 0; index < subMeshes.size(); ++index) {
        const Triangles& corners = subMeshes[index];
        if (corners.size() % 3 != 0) return fmt::format("sub-mesh {} ends within a triangle", index);
        if (!corners.empty() && std::ranges::max(corners) >= positions.size())
            return fmt::format("sub-mesh {} names a vertex that is not there", index);
    }
    return {};
}

}  // namespace engine
